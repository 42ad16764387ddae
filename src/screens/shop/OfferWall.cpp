#include "screens/shop/OfferWall.h"

#include "core/Translation.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/ServerRequest.h"
#include "platform/Json.h"
#include "ui/ModalStack.h"
#include "world/Sponsor.h"

#include <fmt/format.h>

using Translation::GetText;
using Json = ServerRequest::Json;

namespace {

class OfferWall {
  public:
    OfferWall(ui::Element& dialog, FilmPlayer play) : dialog(dialog), play(std::move(play)) {
        dialog["Text"].text(GetText("offer-wall-text"));
        load();
    }

  private:
    ui::Element& dialog;
    FilmPlayer play;

    void load() {
        ServerRequest::Post("ListOffers", Json::object(), [this, open = dialog.handle()](const Json& reply) {
            if (!open) return;
            if (ServerRequest::Succeeded(reply)) return draw(reply.at("offers"));
            ModalController::CloseModal();
            UI::ShowToast(GetText("reward-ad-failed-msg"));
        });
    }

    void draw(const Json& offers) {
        dialog["Offers"].rows(static_cast<int>(offers.size()));
        for (int i = 0; i < dialog["Offers"].count(); ++i) {
            ui::Element& row = dialog["Offers"].child(i);
            const int sponsor = i + 1;
            const bool isDone = offers[i].at("done");
            row["Logo"].picture(SponsorData::GetLogoFileName(sponsor));
            row["Task"].text(GetText("offer-wall-film", {{"Sponsor", SponsorData::GetName(sponsor)}}));
            row["Take"]
                .text(isDone ? GetText("offer-wall-tomorrow")
                             : fmt::format("+{}", offers[i].at("credits").get<int>()))
                .enabled(!isDone)
                .onClick([this, sponsor, offer = offers[i].at("offer").get<std::string>()] {
                    watch(sponsor, offer);
                });
        }
    }

    void watch(int sponsor, const std::string& offer) {
        play(sponsor, [this, offer, open = dialog.handle()](AdvertEnd end) {
            if (end == AdvertEnd::Rewarded && open) take(offer);
        });
    }

    void take(const std::string& offer) {
        ServerRequest::Post("TakeOffer", {{"productid", offer}},
                            [this, open = dialog.handle()](const Json& reply) {
                                if (!ServerRequest::Succeeded(reply)) return;
                                CustomerDataController::UpdateCustomerData(reply);
                                UI::UpdateTopBar();
                                UI::RefreshScreen();
                                UI::DrawCreditsFlying();
                                if (open) load();
                            });
    }
};

} // namespace

void ShowOfferWall(FilmPlayer play) {
    ModalController::DisplayModal<OfferWall>("dialogs/OfferWall", GetText("free-credits"), std::move(play));
}
