// Other games, as the server recommends them: one at the start, and one in place of careers that are closed.
// Who has seen one often enough can be spared it.
#pragma once

#include "platform/Fields.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

struct Promotion {
    std::int64_t PromoId = 0;
    std::string GameName;
    std::string TitleTextId, BodyTextId, DisclaimerTextId; // keys of texts, unless the text itself is there
    std::string TitleText, BodyText, DisclaimerText;
    std::string LogoImage, BackgroundImage, StoreButtonImage; // addresses
    std::string LinkUrl;
    std::int64_t UsageWeight = 0; // against the others
    std::int64_t Limit = -1;      // views after which one may refuse it; -1: never
    FIELDS(PromoId, GameName, TitleTextId, BodyTextId, DisclaimerTextId, TitleText, BodyText, DisclaimerText,
           LogoImage, BackgroundImage, StoreButtonImage, LinkUrl, UsageWeight, Limit)

    std::string Title() const;
    std::string Body() const;
    std::string Disclaimer() const;
};

namespace Promotions {
std::optional<Promotion> Due(bool isMenu); // by chance, those of more weight more often; else a career begins
void ShowIfDue(bool isMenu);
bool Show(std::int64_t id); // also one that he has refused; false: there is none
bool CanRefuse(const Promotion& promotion);
void Refuse(std::int64_t id);
} // namespace Promotions

void ShowPromotionModal(const Promotion& promotion);
