#include "online/Promotions.h"

#include "core/Dictionary.h"
#include "core/Translation.h"
#include "online/CustomerDataController.h"
#include "online/ServerSettings.h"
#include "persistence/SaveGame.h"
#include "platform/PlayerPrefsSerializer.h"
#include "shop/AdsController.h"

#include <algorithm>
#include <random>
#include <string>

namespace {

enum When { AtStart = 2, WithCareer = 4 };

struct Interaction {
    int viewCount = 0;
    bool DoNotShowAgain = false;
    FIELDS(viewCount, DoNotShowAgain)
};
struct Interactions {
    Dictionary<std::string, Interaction> promoAdvertInteractions; // by promotion
    FIELDS(promoAdvertInteractions)
};
constexpr const char* Key = "prefpromoadverts";

Interaction Past(std::int64_t id) {
    const auto all = PlayerPrefsSerializer::Load<Interactions>(Key).value_or(Interactions());
    const Interaction* past = all.promoAdvertInteractions.find(std::to_string(id));
    return past ? *past : Interaction();
}

void Remember(std::int64_t id, const Interaction& interaction) {
    auto all = PlayerPrefsSerializer::Load<Interactions>(Key).value_or(Interactions());
    all.promoAdvertInteractions[std::to_string(id)] = interaction;
    PlayerPrefsSerializer::Save(Key, all);
}

std::vector<Promotion> Active() {
    std::vector<Promotion> promotions = ServerSettings::Get().PromoAdData;
    std::erase_if(promotions, [](const Promotion& one) { return Past(one.PromoId).DoNotShowAgain; });
    return promotions;
}

// Whatever stands in braces is the game's name.
std::string Resolve(const std::string& text, const std::string& key, const std::string& game) {
    std::string words = !text.empty() || key.empty() ? text
                        : key == "#GameName#"        ? game
                                                     : Translation::GetText(key);
    for (std::size_t open = 0; (open = words.find('{', open)) != std::string::npos; open += game.size()) {
        const std::size_t close = words.find('}', open);
        if (close == std::string::npos) break;
        words.replace(open, close + 1 - open, game);
    }
    return words;
}

void present(const Promotion& promotion) {
    Interaction past = Past(promotion.PromoId);
    ++past.viewCount;
    Remember(promotion.PromoId, past);
    ShowPromotionModal(promotion);
}

} // namespace

std::string Promotion::Title() const {
    return Resolve(TitleText, TitleTextId, GameName);
}
std::string Promotion::Body() const {
    return Resolve(BodyText, BodyTextId, GameName);
}
std::string Promotion::Disclaimer() const {
    return Resolve(DisclaimerText, DisclaimerTextId, GameName);
}

std::optional<Promotion> Promotions::Due(bool isMenu) {
    const std::vector<Promotion> active = Active();
    const bool isTheTime = ServerSettings::Get().PromoAdValue == (isMenu ? AtStart : WithCareer);
    if (!isTheTime || SaveGame::GetRecentSave() < 0) return std::nullopt; // nobody on his first day
    std::vector<double> weights;
    for (const Promotion& one : active)
        weights.push_back(std::max(0.0, static_cast<double>(one.UsageWeight)));
    if (std::ranges::none_of(weights, [](double weight) { return weight > 0; })) return std::nullopt;
    static std::mt19937 chance{std::random_device{}()};
    return active[std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(chance)];
}

// Like everything else that is sold, only where there are adverts
void Promotions::ShowIfDue(bool isMenu) {
    if (!AdsController::HasNetwork()) return;
    if (const auto promotion = Due(isMenu)) present(*promotion);
}

bool Promotions::Show(std::int64_t id) {
    const std::vector<Promotion>& all = ServerSettings::Get().PromoAdData;
    const auto found = std::ranges::find(all, id, &Promotion::PromoId);
    if (found == all.end()) return false;
    present(*found);
    return true;
}

bool Promotions::CanRefuse(const Promotion& promotion) {
    return CustomerDataController::HasVip()
           || (promotion.Limit >= 0 && promotion.Limit < Past(promotion.PromoId).viewCount);
}

void Promotions::Refuse(std::int64_t id) {
    Interaction past = Past(id);
    past.DoNotShowAgain = true;
    Remember(id, past);
}
