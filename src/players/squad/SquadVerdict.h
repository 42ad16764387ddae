// What the staff think of the user's squad: its figures, and what is good and weak about it.
#pragma once

#include <string>
#include <vector>

struct SquadVerdict {
    int FirstTeam = 0; // players, as the next
    int Reserves = 0;
    int AverageAge = 0; // these: of the first team
    int AverageRating = 0;
    double TotalValue = 0;
    std::vector<std::string> Good; // text keys
    std::vector<std::string> Weak;

    static SquadVerdict OfUsersClub();
    std::vector<int> GetBest(std::size_t number) const; // of the first team, the best first

  private:
    struct Member {
        int player;
        int rating; // as it is shown
        int age;
        int position; // one bit
    };
    std::vector<Member> team;
    int veteransInReserve = 0;

    void Count(short club);
    void JudgeAge();
    void JudgeSize();
    void JudgeLines(int comparison);
    void Say(bool isGood, int number); // "squad-report-<number>"
};
