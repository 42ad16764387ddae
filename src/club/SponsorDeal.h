// A deal between the user's club and a shirt sponsor.
#pragma once

struct Sponsor;

namespace SponsorDeal {
void SignDeal(const Sponsor& offer); // the first instalment comes at once
} // namespace SponsorDeal
