// What is said about a match: one line for each state of play that comes on screen. It reads the match as the
// picture stands, and throws dice of its own, so that nothing in the match changes.
//
//     cCommentary commentary(match, {kits.First(HOME), kits.First(AWAY)});
//     if (const auto line = commentary.updateCommentary()) show(*line); // after each frame
#pragma once

#include "commentary/cMakeCommentary.h"
#include "commentary/cSoundData.h"
#include "core/Colour.h"
#include "engine/timeline/cMatch.h"

#include <optional>

// What a line is worth: whoever reads something doesn't lose it for less.
enum class Weight {
    SmallTalk, // a pass, a run: nobody misses it
    Play,      // a shot, a restart
    News       // how it ended, and whatever stops the game
};

struct cCommentaryRes {
    std::string key;               // of the text
    std::string text;              // empty: nothing to say
    std::array<Colour, 2> colours; // of the bar and of its text
    bool flashing = false;         // a goal, or a penalty given
    Weight weight = Weight::SmallTalk;
};

class cCommentary {
  public:
    // What a line can ask for; the conditions of resources/match/commentary.tsv
    struct saveFlags {
        enum { Dive = 2, Catch = 4, Bar = 8, Post = 16, High = 32, Corner = 64 };
    };
    struct shotFlags {
        enum {
            Header = 2,
            LongRange = 4,
            ShortRange = 8,
            NarrowAngle = 16,
            FirstTouch = 64,
            GoalCorner = 128,
            GoalTop = 256,
            Penalty = 512
        };
    };
    struct missFlags {
        enum {
            OverBar = 2,
            Wide = 4,
            HitPost = 8,
            HitBar = 16,
            NearPost = 32,
            NearBar = 64,
            Dived = 128,
            Fast = 512
        };
    };
    struct foulFlags {
        enum { InArea = 2, BoxEdge = 4 };
    };
    struct passFlags {
        enum {
            high = 2,
            toWing = 4,
            header = 16,
            longPass = 64,
            forward = 128,
            backward = 256,
            square = 512,
            intoPenArea = 2048,
            infield = 8192,
            crossfield = 16384,
            onWing = 32768
        };
    };

    cCommentary(const cMatch& match, std::array<Colour, 2> kits); // the shirts of both sides

    std::optional<cCommentaryRes> updateCommentary(); // none: the last line stays
    void setSoundData(const cState& state);           // when the picture reaches it for the first time

    cSoundData soundData;

    // Situations.cpp: the conditions that the state on screen meets
    int getSaveFlags() const;
    int getShotFlags() const;
    int getMissFlags() const;
    int getPassFlags() const;
    int getFoulFlags() const;

    // A line of the group that fits, and that wasn't heard just now; each as likely. Empty when none fits.
    std::string getComment(int flags, CommentaryGroup group);

  private:
    struct Line;

    const cMatch& match;
    const std::array<std::array<Colour, 2>, 2> teamColours;
    float lastMatchTime = 0;
    cRand rand;                    // its own, so that the match stays as it is
    std::vector<std::string> said; // keys of the last lines, the newest first
    std::string lastTopic;         // key and player, before the choice of words

    // Lines.cpp: what there is to say
    Line choose();
    Line saySimple(std::string_view key) const;
    Line sayGoal();
    Line sayOffside();
    Line sayFoul();
    Line sayKickOffPrepare() const;
    Line sayIncident(std::string_view key) const;
    Line saySave();
    Line sayWoodwork() const;
    Line sayOutOfPlay();
    Line sayChange();
    Line sayShootout();
    Line sayShot();
    Line sayAction();
    Line sayPass();
    std::string runKey() const;
    std::string lineKey(std::string_view stem, std::string_view otherwise) const;
    std::string missKey(std::string_view wide) const;
    std::string pick(const std::vector<std::string>& keys);
    std::string variantOf(const std::string& key);

    v3d ballAt(float seconds) const; // after the start of the state
    v3d ballAtEnd() const { return ballAt(match.nextStateTime - match.time); }
    int directionOf(Side side) const { return match.teams[side]->goalDirection; }
    std::string getPlayerName(Side side, int number) const;
    std::string fill(const Line& line) const;
};
