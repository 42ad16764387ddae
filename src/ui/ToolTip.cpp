#include "ui/ToolTip.h"

#include "core/Translation.h"
#include "ui/ModalStack.h"

using Translation::GetText;

void ModalController::ShowToolTipModal(const ToolTipOpts& tip) {
    ui::Element& dialog = DisplayModal("dialogs/ToolTip", tip.tooltipTitle);
    if (tip.isToolTipForced) Unclosable(dialog);
    dialog["Text"].text(tip.tooltipText);
    dialog["Handbook"].text(GetText("manager-handbook")).shown(tip.containsHandBookLink).onClick([] {
        CloseModal();
        ShowHelpModal();
    });
    dialog["Confirm"]
        .text(GetText("confirm"))
        .shown(tip.needsConfirmation || tip.isToolTipForced)
        .onClick(CloseModal);
}
