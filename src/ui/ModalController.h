// Dialogs, as the career asks for them. Each shows one question or notice and returns at once; what the
// person answers arrives at the given action.
#pragma once

#include <functional>
#include <string>

namespace ModalController {
void ShowConfirm(const std::string& title, const std::string& text, std::function<void()> onConfirm);
void ShowConfirm(const std::string& title, const std::string& text, const std::string& confirmButton,
                 std::function<void()> onConfirm);
void ShowNotice(const std::string& title, const std::string& text);
void ShowSackedModal();
void showJobOffersModal();
void ShowSquadNumberModalForNextMatch();
void ShowSquadModal(short clubID, int playerID); // a club's players, one of them chosen
void ShowPlayerContract(int playerID);           // his profile, opened at the contract
void CloseTopModal();
void CloseAllModals();
} // namespace ModalController
