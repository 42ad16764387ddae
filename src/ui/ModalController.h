// Dialogs, as the career asks for them. Each shows one question or notice and returns at once; what the
// person answers arrives at the given action.
#pragma once

#include <functional>
#include <string>

namespace ModalController {
void ShowConfirm(const std::string& title, const std::string& text, std::function<void()> onConfirm);
void ShowNotice(const std::string& title, const std::string& text);
void ShowSackedModal();
void showJobOffersModal();
void ShowSquadNumberModalForNextMatch();
void CloseTopModal();
void CloseAllModals();
} // namespace ModalController
