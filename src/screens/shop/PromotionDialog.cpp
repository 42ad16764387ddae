// Another game that the makers recommend
#include "core/Translation.h"
#include "online/Promotions.h"
#include "platform/Device.h"
#include "ui/ModalStack.h"

using Translation::GetText;

namespace {
// Badges of stores come in every language, by its two letters; Chinese has two.
std::string badgeOf(const Promotion& promotion) {
    const std::string language = Translation::GetSavedLanguage();
    const std::string code = language.starts_with("zh") ? language : language.substr(0, 2);
    return promotion.StoreButtonImage.empty() ? ""
                                              : promotion.StoreButtonImage + "-google-play_" + code + ".png";
}
} // namespace

void ShowPromotionModal(const Promotion& promotion) {
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Promotion", promotion.Title());
    dialog["Background"].picture(promotion.BackgroundImage);
    dialog["Logo"].picture(promotion.LogoImage);
    dialog["Text"].text(promotion.Body());
    dialog["Disclaimer"].text(promotion.Disclaimer());
    dialog["Store"]
        .text(GetText("play-now"))
        .picture(badgeOf(promotion))
        .shown(!promotion.LinkUrl.empty())
        .onClick([page = promotion.LinkUrl] { Device::OpenAddress(page); });
    dialog["Refuse"]
        .text(GetText("do-not-show-again"))
        .shown(Promotions::CanRefuse(promotion))
        .onClick([id = promotion.PromoId] {
            Promotions::Refuse(id);
            ModalController::CloseModal();
        });
}
