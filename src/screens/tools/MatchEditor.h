// A whole match to wind back and forth, from above or in 3D: tap a man to see what he could have done, what
// each option was worth to him and where it led. Change whatever you like, and the match goes on from there.
#pragma once

#include "core/Numbers.h"
#include "game/FixtureRef.h"
#include "platform/Routine.h"
#include "screens/tools/PanelRows.h"
#include "screens/tools/PitchDrawing.h"
#include "tools/ClubMatch.h"
#include "tools/MatchStudy.h"

#include <memory>
#include <optional>
#include <set>

class LiveMatch;
class MatchFilm;

class MatchEditor {
  public:
    explicit MatchEditor(ui::Element& dialog);
    ~MatchEditor();

  private:
    enum Page { Options, Man, SideOrders, Play, View, Changes, Fixture, NumPages };
    enum Shown { HomeRuns, AwayRuns, BallWay, Shape, Zone, Fitness, NumShown };
    enum Camera { FollowsBall, FollowsMan, Free };
    struct Person {
        int side = 0, number = 9;
        bool operator==(const Person&) const = default;
    };

    ui::Element& dialog;
    std::shared_ptr<const MatchStudy> match = std::make_shared<MatchStudy>(); // as it was last played
    MatchStudy wanted;                                                        // as it is to be played next
    ClubMatch clubs;
    std::unique_ptr<MatchFilm> film;  // from the first time that somebody wants to see it
    bool wantsFilm = false;           // as soon as the match is played
    std::array<int, 2> firstResult{}; // without any change

    float time = 0; // seconds since the line-up
    int speed = 2;  // a place in the list of speeds
    bool isRunning = false, isPlaying = false, follows = true;
    int requests = 0; // to play the match again

    bool isLive = false; // the match that waits behind the editor

    Page page = Options;
    Person chosen;
    int pickedOption = -1, pickedReceiver = -1; // by type and by number
    std::set<int> shown;                        // of Shown
    Camera camera = FollowsBall;
    float zoom = 34, tilt = 35, turn = 0, fieldOfView = 35; // metres and degrees
    std::optional<ui::Point> hand;                          // where the last gesture stood

    // What is being looked for on the page of the clubs
    int pickedSide = 0, pickedCountry = -1, pickedLeague = -1;
    std::array<short, 2> clubIDs{};

    // --- MatchEditor.cpp: the match and its time
    void wire();
    void edit(const std::function<void(MatchStudy&)>& change);
    void playAgain();
    Routine playSoon();
    void takeOver(std::shared_ptr<const MatchStudy> played);
    bool studyLiveMatch();
    void changeLiveMatch(LiveMatch& live) const;
    cInstructions orders() const; // of the chosen man's side, now
    void meet(short home, short away);
    void nextMatch(int by);

    float length() const;
    void showTime(float at);
    void step(int by);
    void setRunning(bool runs);
    Routine run();
    void drawHead(const MatchStudy::Frame& frame, const MatchStudy::State& state);
    void drawEvents();
    void choose(Person person);
    const MatchStudy::Decision* decision() const {
        return match->DecisionOf(time, chosen.side, chosen.number);
    }

    // --- MatchEditorPicture.cpp: what is seen
    void wireCamera();
    void gesture(const ui::Drag& drag, bool turns);
    void showFilm(bool isFilm);
    void drawPicture(const MatchStudy::Frame& frame, const MatchStudy::State& state, float seconds);
    void aimCamera(const MatchStudy::Frame& frame);
    std::optional<ui::Point> placeOf(const PitchDrawing::Spot& spot) const;
    void drawMen(const MatchStudy::Frame& frame, const MatchStudy::State& state);
    void drawRun(PitchDrawing& drawing, Person person) const;
    void drawBallWay(PitchDrawing& drawing) const;
    void drawShape(PitchDrawing& drawing, int side) const;
    void drawDecision(PitchDrawing& drawing, const MatchStudy::Frame& frame) const;
    void drawCrossing(PitchDrawing& drawing, const MatchStudy::Man& man, float line) const;

    // --- MatchEditorPages.cpp: what is told, and changed
    void drawPage();
    std::vector<PanelRow> optionRows();
    void addOption(std::vector<PanelRow>& rows, const MatchStudy::Decision& made, int place);
    void addReceivers(std::vector<PanelRow>& rows, const MatchStudy::Option& option);
    void addSequence(std::vector<PanelRow>& rows);
    std::vector<PanelRow> manRows();
    void addSkills(std::vector<PanelRow>& rows, std::span<const std::string_view> skills, int indent);
    std::vector<PanelRow> sideRows();
    std::vector<PanelRow> playRows();
    std::vector<PanelRow> viewRows();
    std::vector<PanelRow> changeRows();
    std::vector<PanelRow> fixtureRows();
    PanelRow orderRow(const std::string& name, const std::string& value,
                      std::function<void(cInstructions&, int by)> change);
    void changeSkill(std::string_view skill, int by);
    void changeInstructions(const std::function<void(cInstructions&)>& change);
    void overrule(float made, int type);
};
