// A few words about one thing on a page, for whoever taps it.
#pragma once

#include <string>

struct ToolTipOpts {
    std::string tooltipTitle, tooltipText;
    bool isToolTipForced = false;      // only its button closes it
    bool containsHandBookLink = false; // leads on to the handbook
    bool needsConfirmation = false;    // has a button to say so
};

namespace ModalController {
void ShowToolTipModal(const ToolTipOpts& tip);
}
