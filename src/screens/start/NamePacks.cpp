// Other names for the players, clubs and competitions of the world: to choose one, and to tell of an own one.
#include "core/Text.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/DataPackController.h"
#include "platform/Device.h"
#include "platform/Http.h"
#include "ui/ModalStack.h"
#include "ui/SocialMedia.h"
#include "ui/parts/NameField.h"

#include <optional>

using DataPackController::Packs;
using Translation::GetText;

namespace {

Translation::Placeholders Names() {
    return {{"Data Pack", GetText("datapack-in-text")}, {"Dugmoor", "Dugmoor"}};
}

class DataPackModal {
  public:
    DataPackModal(ui::Element& dialog, bool canClose) : dialog(dialog) {
        if (!canClose) ModalController::Unclosable(dialog);
        dialog["Description"].text(GetText("data-pack-info2", Names()) + "\n"
                                   + GetText("data-pack-info3", Names()));
        const DataPackMetaData standard = {.DataPackID = DataPackController::DefaultPackID,
                                           .DataPackName = GetText("no-data-pack")};
        dialog["Standard"].text(standard.DataPackName).selected(DataPackController::IsSelected(standard));
        dialog["Standard/Hint"].text(GetText("no-data-pack-text"));
        dialog["RandomPack"].text(GetText("select")).onClick([this, standard] { select(standard); });
        dialog["CreateButton"]
            .text(GetText("create-datapack", Names()))
            .onClick(ModalController::ShowCreateDataPackModal);
        dialog["NoAnswer"].text(GetText("error-server"));
        dialog["RetryButton"].text(GetText("endgame-popup-button")).onClick([this] { load(); });
        dialog["searchtext"].text(GetText("search"));
        dialog["searchbtn"].onClick([this] { search(); });
        dialog["closebtn"].onClick([this] {
            this->dialog["searchtext"].input("");
            drawAll();
        });
        load();
    }

  private:
    ui::Element& dialog;
    std::optional<Packs> all; // once they have come

    void show(const char* part) {
        for (const char* each : {"WaitingForResponse", "NoAnswer", "Packs"})
            dialog[each].shown(each == std::string_view(part));
        dialog["RetryButton"].shown(part == std::string_view("NoAnswer"));
    }

    void load() {
        show("WaitingForResponse");
        DataPackController::GetNamePackList([this, open = dialog.handle()](const Packs* packs) {
            if (!open) return;
            if (!packs) return show("NoAnswer");
            all = *packs;
            draw(*all);
        });
    }

    void drawAll() { all ? draw(*all) : load(); }

    void search() {
        const std::string name = TypedName(dialog["searchtext"]);
        constexpr int shortest = DataPackController::DataPackNameSearchMinLength;
        if (CountLetters(name) < shortest)
            return UI::ShowToast(GetText("search-too-short", {{"Number", std::to_string(shortest)}}));
        show("WaitingForResponse");
        DataPackController::SearchDataPack(name, [this, open = dialog.handle()](const Packs* packs) {
            if (!open) return;
            if (!packs) return drawAll();
            if (packs->empty()) UI::ShowToast(GetText("no-results"));
            draw(*packs);
        });
    }

    void draw(const Packs& packs) {
        show("Packs");
        for (auto [row, pack] : ui::rowsOf(dialog["Packs"], packs)) {
            row.selected(DataPackController::IsSelected(pack));
            row["Name"].text(pack.DataPackName);
            row["Stars"].value(pack.DataPackRating).shown(pack.DataPackRating > 0);
            row["Select"].text(GetText("select")).onClick([this, pack] { select(pack); });
            row["Report"].text(GetText("report-problem")).onClick([name = pack.DataPackName] {
                ModalController::ShowBugReport("DataPack " + name);
            });
        }
    }

    void select(const DataPackMetaData& pack) {
        Start(DataPackController::ChangeNamePack(pack, [](bool success) {
            if (!success) return UI::ShowToast(GetText("data-pack-failed"));
            ModalController::CloseAllModals();
            UI::RefreshScreen();
        }));
    }
};

// An address that others can reach, too
std::string whatIsWrong(const std::string& name, const std::string& address) {
    constexpr int shortest = DataPackController::DataPackNameMinLength;
    if (CountLetters(name) < shortest)
        return GetText("search-too-short", {{"Number", std::to_string(shortest)}});
    const bool isSecure = Http::IsHttps(address), isWeb = isSecure || ToLower(address).starts_with("http://");
    const bool isWhole = isWeb && address.find_first_of(" \t") == std::string::npos
                         && address.size() > std::string("https://a.b").size() - 1;
    if (!isWhole) return GetText("enter-valid-url");
    return isSecure ? "" : GetText("enter-valid-url") + " (HTTPS)";
}

} // namespace

void ModalController::ShowDataPackModal(bool canClose) {
    DisplayModal<DataPackModal>("dialogs/DataPack", GetText("choose-data-pack"), canClose);
}

void ModalController::ShowDataPackOutOfDateModal() {
    const auto choose = [] {
        CloseModal();
        ShowDataPackModal();
    };
    ShowConfirmModal(GetText("update-title"),
                     GetText("updated-squads") + "\n\n" + GetText("data-pack-out-of-date", Names()),
                     GetText("choose-data-pack"), choose, GetText("continue"));
}

void ModalController::ShowCreateDataPackModal() {
    ui::Element& dialog = DisplayModal("dialogs/CreateDataPack", GetText("create-datapack", Names()));
    dialog["Packname"].text(GetText("Squad-Name"));
    dialog["URL"].text("https://");
    dialog["Hint"].text(GetText("data-pack-folder"));
    ui::Element& isPublic = dialog["Public"].selected(true);
    isPublic["Text"].text(GetText("public"));
    const auto tellState = [&isPublic] { isPublic.text(GetText(isPublic.selected() ? "yes" : "no")); };
    isPublic.onChange(tellState);
    tellState();
    dialog["FooterText"]
        .text(GetText("data-pack-info-link",
                      {{"Click here", GetText("click-here")}, {"Data Packs", GetText("data-packs")}}))
        .shown(!UI::AddressOf("datapacks").empty())
        .onClick([] { Device::OpenAddress(UI::AddressOf("datapacks")); });
    dialog["Select"].text(GetText("submit")).onClick([&dialog, &isPublic] {
        const std::string name = TypedName(dialog["Packname"]), address = TypedName(dialog["URL"]);
        if (const std::string fault = whatIsWrong(name, address); !fault.empty()) return UI::ShowToast(fault);
        UI::ShowGenericLoading();
        DataPackController::SubmitDataPack(
            name, address, isPublic.selected(), [](bool success, const std::string& reason) {
                if (!success)
                    return UI::ShowToast(reason.empty() ? GetText("error-server")
                                                        : GetText("dialog-error") + " - " + reason);
                CloseAllModals();
                UI::ShowToast(GetText("complete"));
                ShowDataPackModal(!DataPackController::ShouldForceDataPackSelection());
            });
    });
}
