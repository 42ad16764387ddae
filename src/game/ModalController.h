// Dialogs, as the career asks for them. Each shows one question or notice and returns at once; what the
// person answers arrives at the given action. How a dialog is made: ModalStack.h
#pragma once

#include "game/FixtureRef.h"

#include <functional>
#include <string>
#include <vector>

enum class AwardType;
enum class BoostType;
enum class SaveKind;

namespace ModalController {
void CloseModal(); // the top one, unless it waits for an answer from the server
void CloseAllModals();
bool IsModalDisplayed();

// A question. The actions close the dialog themselves when it should go. Without texts the buttons say
// "confirm" and "cancel"; without an action the second one just closes it.
void ShowConfirmModal(const std::string& title, const std::string& text, std::function<void()> onConfirm);
void ShowConfirmModal(const std::string& title, const std::string& text, const std::string& confirmButton,
                      std::function<void()> onConfirm, const std::string& cancelButton = "",
                      std::function<void()> onCancel = CloseModal);
// Whatever costs credits asks first; the dialog closes by itself. `later` names what has to be paid then.
void AskForCredits(const std::string& whatFor, int credits, const std::string& confirmButton,
                   std::function<void()> buy, const std::string& later = "");
// The same with one button, and nothing else leads out of it.
void ShowOnlyConfirmModal(const std::string& title, const std::string& text, const std::string& confirmButton,
                          std::function<void()> onConfirm);
void ShowTextModal(const std::string& title, const std::string& text);
void ShowGameStopperModal(const std::string& fault); // the career has gone wrong: it can only be reported

// What the person has to tell the makers of the game
void ShowAutomatedErrorModal(std::function<void(const std::string& description)> onConfirm,
                             std::function<void()> onCancel);
// For those who try the game out for its makers, with what the game knows of a fault. Who tries it out can't
// leave a career that has gone wrong.
void ShowSubmitBetaBugModal(const std::string& defaultErrorMessage, bool isGameHealthCheckError);
void showSubmitBugModal();
void ShowFeedbackModal();

void ShowSackedModal();
void ShowChallengeModal();               // what the running one asks for
void ShowLevelUpModal(int managerLevel); // what it brings flies home when he goes on
void showJobOffersModal();
bool AskForNewJob(); // again, as long as he has been sacked
void ShowSquadNumberModal(
    int selectedPlayer, std::vector<int> lineup = {}, // 0: nobody is selected
    std::function<void()> whenGiven = [] {});
void ShowSquadNumberModalForNextMatch();
void ShowSquadModal(short clubID, int playerID); // a club's players, one of them chosen
void ShowPlayerProfileModal(int playerID);
void ShowOppositionClubModal(short clubID); // another club's profile
void ShowSigningModal(int playerID);        // whom credits have brought
void ShowPlayerContract(int playerID);      // his profile, opened at the contract
void ShowBoostConfirmModal(int playerID, BoostType boost, std::function<void()> whenGiven);
void ShowPlayerRestModal(int playerID);        // days without training
void ShowTrainingMonthModal();                 // a forecast for the workshop: no run applies its drills
void ShowPreMatchPlayerBoostModal();           // what Game::matchdayBoost offers
void ShowMatchReportModal(FixtureRef fixture); // of a match that was played
void ShowFormationsModal();
void ShowSavedTacticsModal();
void ShowNextMatchPreviewModal(short oppID, FixtureRef fix);
void ShowClubPickerToSelectOpponent(int continentID, std::vector<short> omittedClubs,
                                    std::function<void(short)> onPick);

// Awards
void ShowTeamOfMonth(int month, int leagueID, const std::string& seasonID);
void ShowTeamOfYear(int leagueID);
void ShowContinentalTeamOfYear(int competitionID);
void ShowAwardNominationsModal(AwardType award, const std::vector<int>& nominees); // the winner first
void ShowTop50Modal(AwardType list);                                               // Zava50 or ZaDoU19

// Who plays for the first time
void ShowTermsModal(); // leads on to the next
void ShowUsernameChangeModal();
void ChangeTermsAcceptedFromSettings(bool accepted);
void ShowPrivacyPolicy();
void ShowTermsOfUse();

void ShowUserManagerProfileModal(); // who he is in every career
void ShowCreditPacksModal();        // the shop of the main menu
bool HasTutorial(int screenID);
void ShowTutorial(int screenID); // what the screen is for
void ShowHelpModal();            // the handbook, and the way to the support desk
void ShowBugReport(const std::string& about = "");
void ShowDailyLoginModal();
void ShowReleaseRewardModal();

// Does he like the game? What follows depends on the answer.
void ShowEnjoymentModal();
void ShowImproveModal();
void ShowRateAppModal();

// Other names for the world
void ShowDataPackModal(bool canClose = true);
void ShowDataPackOutOfDateModal();
void ShowCreateDataPackModal();
void showNewsFeedModal();
void ShowSettingsModal();
void ShowLanguageModal();
void ShowCurrencySelectModal();
void ShowMusicTracksModal();
void ShowCreditsModal();
void ShowSettingsNameChangeModal();
void ShowGenericLoginModal();
void ShowSaveLoadModal(SaveKind kind); // the saved careers, or challenges
// Where a new one is kept. Nobody is asked who owns no slots, unless a saved one has to give way.
void ChooseSaveSlot(SaveKind kind, std::function<void()> startNew);
void ShowSaveSlotSelectForRepairedSaves(SaveKind kind, std::function<void(int slot)> putThere);
void ConfirmBackToMainMenu();
void ConfirmCloseApp();
} // namespace ModalController
