// What the board and the fans think of the manager, what the board asks of him, and the clubs that need one.
#include "club/JobApplicationManager.h"
#include "club/ManagedClubProfile.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "ui/Screen.h"
#include "ui/parts/BoardPanels.h"
#include "world/Club.h"

#include <algorithm>

using Translation::GetText;

namespace {

class Board : public Screen {
    enum TabView { Objectives, JobOffers };

  public:
    Board(ui::Element& element, int number) : Screen(element, number) {
        screen["Tabs"].onChange([this] { changeView(); });
    }

    // Opened with 1 it shows the job offers.
    void Draw(const ScreenOptions& options) override {
        const int* view = options.get<int>();
        if (view || isElsewhere) screen["Tabs"].chosen(view ? *view : Objectives);
        isElsewhere = false;
        screen["Tabs"].options({GetText("board"), GetText("joboffers")});
        changeView();
        Game::instance->ManagedClubProfile->UpdateCurrentObjectiveProgress();
        Helpers::SetBoardPanels(screen["Board"], false);
        drawJobs();
    }
    void Leave() override { isElsewhere = true; }
    ScreenOptions AsItStands() const override { return screen["Tabs"].chosen(); }

  private:
    bool isElsewhere = true; // the person; the pages that one swipes to from here count, too

    void changeView() {
        screen["Board"].shown(screen["Tabs"].chosen() == Objectives);
        screen["Jobs"].shown(screen["Tabs"].chosen() == JobOffers);
    }

    // Those who have asked for him come first.
    void drawJobs() {
        const JobApplicationManager& jobs = *Game::instance->jobApplicationManager;
        const std::vector<short> offers = jobs.GetOffers();
        std::vector<short> clubs = offers;
        for (int club : jobs.currentClubs.keys()) {
            if (!std::ranges::count(offers, club)) clubs.push_back(static_cast<short>(club));
        }
        const bool isAnswered = FindScreenKind(Constants::INBOX_SCREEN); // the answer comes to the inbox
        screen["Jobs/None"].text(GetText("no-jobs")).shown(clubs.empty());
        screen["Jobs/Hint"]
            .text(GetText(isAnswered ? "jobs-better-clubs" : "jobs-without-inbox"))
            .shown(!jobs.currentClubs.empty());
        for (auto [row, club] : ui::rowsOf(screen["Jobs/Rows"], clubs)) {
            const bool wantsHim = std::ranges::count(offers, club) > 0;
            Helpers::SetClubOffer(row, club);
            row["View"].onClick([club] { ModalController::ShowOppositionClubModal(club); });
            row["Apply"]
                .text(GetText(wantsHim ? "msg-accept" : "apply"))
                .enabled(wantsHim || (isAnswered && !std::ranges::count(jobs.appliedClubs, club)))
                .onClick([this, wantsHim, club] {
                    wantsHim ? JobApplicationManager::ConfirmTakeJob(club) : apply(club);
                });
        }
    }

    void apply(short club) {
        ModalController::ShowConfirmModal(GetText("please-confirm"),
                                          GetText("apply-job-confirm", {{"Club Name", Club::GetName(club)}}),
                                          [this, club] {
                                              ModalController::CloseModal();
                                              Game::instance->jobApplicationManager->ApplyForJob(club);
                                              drawJobs();
                                          });
    }
};

const ScreenIs<Board> board(Constants::BOARD_SCREEN, "screens/Board", "board");

} // namespace
