// The match itself, as a MatchStudy has it played: with whatever was changed, and written down state by
// state.
#pragma once

#include "engine/decisions/Weighing.h"
#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "tools/MatchStudy.h"

#include <map>

class StudyHost : public HeadlessHost {
  public:
    explicit StudyHost(const MatchStudy& study);

    std::span<const FormationPosData> GetFormation(int formationID) override;
    int GetCurrentInjuryCount(int clubID) override;
    int ChooseDecision(Side side, int number, float time, int chosen) override;
    void Weighed(const cPlayer& passer, eOnBallDecisions option, const Candidate& candidate) override;
    void MayCross(const cPlayer& player, float line) override;

    // To whom he thought of passing when he last made up his mind
    std::vector<MatchStudy::Receiver> ReceiversOf(const cPlayer& passer, int option, float decided) const;
    std::optional<float> CrossLineOf(const cPlayer& player, float decided) const;

  private:
    struct Thoughts {
        float time = 0;
        std::vector<MatchStudy::Receiver> receivers;
    };
    const MatchStudy& study;
    std::map<std::pair<const cPlayer*, int>, Thoughts> thoughts;  // by passer and option
    std::map<const cPlayer*, std::pair<float, float>> crossLines; // when, and where
};

// It is made ahead of the picture, and only then do the players still know what they have weighed.
class MatchUnderStudy : public cMatch {
  public:
    static SeFixtureInfoData InputOf(const MatchStudy& study);

    MatchUnderStudy(const MatchStudy& study, StudyHost& host, MatchStudy& notes);

    void generateState() override;

  private:
    const MatchStudy& study;
    const StudyHost& studyHost;
    MatchStudy& notes;
    std::array<std::array<float, 19>, 2>
        noted{}; // when each man made the decision that was written down last

    void applyChanges();
    void forgetFrom(float from);
    void noteState();
    void notePerson(const cPlayer& player, Side side);
    void noteDecision(MatchStudy::State& state, cPlayer& player, Side side);
    void noteFrame(float at);
    MatchStudy::Option describe(const cDecisionResult& result, cPlayer& player,
                                const cPlayerDecisions& all) const;
};

struct PlayedMatch {
    StudyHost host;
    MatchUnderStudy match;

    PlayedMatch(const MatchStudy& study, MatchStudy& notes) : host(study), match(study, host, notes) {}
};
