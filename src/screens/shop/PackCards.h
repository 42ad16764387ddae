// Packs that are paid with credits: a first tap opens a pack's question, a second one buys it.
#pragma once

#include "ui/Element.h"

#include <functional>
#include <string>
#include <vector>

struct PackCard {
    std::string amount; // what is in it; empty when the card tells it otherwise
    std::string price;
    std::string banner; // what makes it good; may be empty
    std::function<void()> buy;
    bool asksFirst = true; // else something else asks
};

void DrawPackCards(ui::Element& list, const std::vector<PackCard>& packs);

// "20% cheaper" than as much would be at the first pack's price; empty for nothing.
std::string SavingOf(double amount, double price, double firstAmount, double firstPrice);
