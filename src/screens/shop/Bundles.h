// What bundles look like wherever they are offered.
#pragma once

#include "screens/shop/Countdown.h"
#include "ui/Element.h"

#include <string>

std::string BundleTitle(const std::string& product);
std::string RegularProductOf(const std::string& offer); // what costs the usual price; empty for no offer
void DrawBundle(ui::Element& card, const std::string& product);
void CountDownOffer(Countdown& clock, ui::Element& text);
