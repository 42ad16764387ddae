// What all screens of the club's grounds share: the bar with the way back to the map, the place with its
// level, and what the club and the account own; and the grounds themselves behind it.
#pragma once

#include <functional>
#include <string>

constexpr int StadiumItself = -1;

// Whoever draws a page of the grounds turns to its place: the top bar names it, and it is seen behind the
// page. The facility is one of FacilityManager::Facility.
void TurnToGrounds(int facility);

void ShowInsufficientFunds(); // leads to where there is more money

// Before credits finish what is being built
void AskToFinishNow(const std::string& building, int credits, std::function<void()> finish);

// "12 weeks", and with less than eight days "5 days"
std::string GetBuildTimeText(int days);
