#include "screens/squad/ProfilePages.h"

#include "core/Translation.h"
#include "players/Player.h"
#include "ui/ModalStack.h"

using Translation::GetText;

void ShowPlayerPages(int playerID) {
    struct Page {
        const char* look;
        void (*draw)(ui::Element& page, int playerID);
    };
    constexpr Page pages[] = {{"screens/PlayerReport", DrawPlayerReport},
                              {"screens/PlayerHistory", DrawPlayerHistory},
                              {"screens/PlayerComparison", DrawPlayerComparison}};
    ui::Element& dialog =
        ModalController::DisplayModal("dialogs/PlayerPages", Player::GetShortName(playerID));
    ui::Element& panels = dialog["Panels"];
    for (const Page& page : pages) {
        const std::string name = std::string(page.look).substr(sizeof("screens/") - 1);
        page.draw(panels[name].look(page.look).shown(panels.count() == 1), playerID);
    }
    dialog["Tabs"]
        .options({GetText("scout-report"), GetText("history"), GetText("compare-player")})
        .chosen(0)
        .onChange([&dialog, &panels] {
            for (int i = 0; i < panels.count(); ++i) panels.child(i).shown(i == dialog["Tabs"].chosen());
        });
}
