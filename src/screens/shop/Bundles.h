// What bundles look like wherever they are offered.
#pragma once

#include "ui/Element.h"

#include <string>

std::string BundleTitle(const std::string& product);
std::string RegularProductOf(const std::string& offer); // what costs the usual price; empty for no offer
void DrawBundle(ui::Element& card, const std::string& product);
void CountDownOffer(ui::Element& text); // with the time that is left; the template has a clock for it
