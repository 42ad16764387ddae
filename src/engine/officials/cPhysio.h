// Who treats an injured player: the physio runs on, the medics come for the worst.
#pragma once

#include "engine/people/cPerson.h"
#include "engine/timeline/codes.h"

class cMatch;

struct cPhysioState {
    physioStates physioState = physioStates::NONE;
};
struct cMedicState {
    medicsStates medicState = medicsStates::NONE;
};

class cPhysio : public cPerson {
  public:
    cMatch& match;
    physioStates physioState = physioStates::NONE;

    explicit cPhysio(cMatch& match);

    void initState();
    cPhysioState saveState() const { return {physioState}; }
    void loadState(const cPhysioState& state) { physioState = state.physioState; }
    void update(float liveTime, const cPersonEvent& event) override;

    float physioRunState(); // sets the posture; tells when he thinks again
    bool physioInPlay() const;
    float runToFoulPos(const v3d& point);
};

class cMedic : public cPerson {
  public:
    cMatch& match;
    medicsStates medicState = medicsStates::NONE;

    explicit cMedic(cMatch& match);

    void initState();
    cMedicState saveState() const { return {medicState}; }
    void loadState(const cMedicState& state) { medicState = state.medicState; }
    void update(float liveTime, const cPersonEvent& event) override;
    float runState();
};
