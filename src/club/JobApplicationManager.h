// The clubs that look for a manager, where the user has applied, and what he takes over unasked.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <utility>
#include <vector>

class JobApplicationManager {
  public:
    static constexpr int DaysToAnswer = 21; // then a club looks elsewhere

    Dictionary<int, DateTime>
        prevClubs;                     // club id -> when it was a vacancy; kept out of new rounds for a while
    Dictionary<int, int> currentClubs; // the vacancies: club id -> association id
    std::vector<int> appliedClubs;
    DateTime nextVacancies;
    DateTime applicationLimit;
    bool midSeasonTakeover = false;
    std::vector<short> offers; // the clubs that have asked for him
    DateTime offeredAt;
    FIELDS(prevClubs, currentClubs, appliedClubs, nextVacancies, applicationLimit, midSeasonTakeover, offers,
           offeredAt)

    JobApplicationManager() = default;
    explicit JobApplicationManager(DateTime startDate);

    void ProcessVacancies();      // once a month: every few weeks other clubs look for a manager
    void ApplyForJob(int clubID); // once for each club; the answer comes to the inbox

    // Clubs that would have the user without being asked: about as good as he is, give or take a fraction.
    static std::vector<short> GetRandomOffer(float fraction);
    void AddRandomOffer(short clubID, DateTime date);
    static bool IsSoughtAfter();          // by what he has done this season, at the club that he has now
    std::vector<short> GetOffers() const; // those who still wait for his answer
    static bool NeedsJob(); // he has been sacked: until he takes another club he only looks around
    static void ConfirmTakeJob(short clubID);
    void TakeJob(short clubID);

    // For credits he has a club that hasn't asked for him: one that is played, and where he hasn't been yet.
    static bool CanTakeOver(short clubID);
    static void TakeOver(short clubID); // asks him first

  private:
    void CloseVacancies();
    void FindVacancies(int associationID);
    bool FindVacancy(const std::vector<std::pair<short, int>>& clubsByValue, int associationID);
};
