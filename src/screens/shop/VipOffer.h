// What membership brings: no adverts, more saved careers, and more.
#pragma once

#include "ui/Element.h"

#include <string>
#include <vector>

std::vector<std::string> VipLines(const std::string& product);
void DrawVipOffer(ui::Element& card, const std::string& product); // of either kind
void ShowVIPModal();                                              // both side by side
