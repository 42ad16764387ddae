// What stands on top of every screen of the club's grounds: the way back to the map, the place with its
// level, and what the club and the account own.
#pragma once

#include "ui/Element.h"

#include <functional>
#include <string>

constexpr int StadiumItself = -1;

// Fills the kit's GroundsBar. The facility is one of FacilityManager::Facility.
void FillGroundsBar(ui::Element& bar, int facility);

void ShowInsufficientFunds(); // leads to where there is more money

// Before credits finish what is being built
void AskToFinishNow(const std::string& building, int credits, std::function<void()> finish);

// "12 weeks", and with less than eight days "5 days"
std::string GetBuildTimeText(int days);
