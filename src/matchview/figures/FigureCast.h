// Everybody who is drawn in the match: dresses them, poses them, and keeps it all in one texture of a row
// each, from which the graphics draw every person at once.
#pragma once

#include "matchview/ShownCamera.h"
#include "matchview/figures/Feet.h"
#include "matchview/figures/FigureAnimator.h"
#include "matchview/figures/FigureLook.h"
#include "matchview/figures/FigureMesh.h"
#include "matchview/figures/FigureState.h"
#include "matchview/figures/Front.h"

#include <vector>

namespace matchview {

class FigureCast {
  public:
    static constexpr int Rows = 64;

    // Texels of a row, four numbers each
    enum Texel {
        Bones = 0,            // three a bone: a 3 x 4 matrix from the modelled stance into the scene
        Skin = BoneCount * 3, // w: 1 long sleeves, 2 gloves too
        HairColour,           // w: how dense the hair is that is painted on the scalp
        Shirt,                // w: ClubKitStyle
        Pattern,              // w: number
        ShortsColour,
        SocksColour, // w: Outerwear
        BootsColour,
        Print, // w: his name's place in the prints
        FaceShape,
        FaceShape2,
        FaceShape3, // FigureCast.cpp tells what each number does
        FaceNow,    // mouth, smile, shut, frown
        Gaze,       // x to his left, y up, z share of the sun that reaches him, w his face's number
        Wears,      // hair part, beard part, whose badge: 0 home, 1 away, 2 nobody's, captain's armband
        Texels,
    };

    int add(const FigureLook& look); // the person's row
    void dress(int person, const FigureLook& look);
    int size() const { return int(people.size()); }

    FigureAnimator& animator(int person) { return people.at(person).animator; }
    const FigureLook& look(int person) const { return people.at(person).look; }

    // Poses him for this frame, after his animator has been updated; `seconds` of match time since the last
    // one, 0 while it pauses
    void pose(int person, const FigureState& state, float seconds);
    void show(int person, const Pose& pose,
              const FigureState& state); // exactly this pose, for whoever has made it himself
    void forget(int person);             // his steps, after a jump in time
    void hide(int person) { people.at(person).shown = false; }              // in this frame
    void shine(int person, float share) { texel(person, Gaze)[2] = share; } // 0 in the shadow of a stand

    const FigureState& asked(int person) const { return people.at(person).asked; } // of him, last
    bool isShown(int person) const { return people.at(person).shown; }
    Vec3 place(int person) const { return people.at(person).standing.position; }
    float facing(int person) const { return people.at(person).standing.facing; } // degrees
    const Pose& body(int person) const { return people.at(person).pose; }
    const Motion* deed(int person) const { return people.at(person).deed; } // none: he only runs
    Vec3 ballOfFoot(int person, int side) const;
    Vec3 head(int person) const; // between the eyes, in the scene: for others to look at
    std::optional<Vec3> ballInHands(int person) const; // where a ball that he holds is
    // A thing in his hand: where it is and how it is turned
    struct Grip {
        Vec3 at;
        Turn turn;
    };
    Grip grip(int person, int side) const;

    const std::vector<float>& texture() const { return texels; }

    // Who is drawn, and how finely; then the rows to draw of each part
    void see(const ShownCamera& camera);
    const std::vector<int>& drawn(int detail) const { return seen[detail]; }
    std::vector<int> wearers(int part, int detail) const;

  private:
    struct Person {
        FigureLook look;
        FigureAnimator animator;
        FigureState asked;
        Feet feet;
        Standing standing;
        Pose pose;
        bool stands = true;
        float settled = 1; // 0 to 1: his legs have come to rest
        float upright = 0; // 0 to 1: his trunk has followed them into the run
        float alert = 0;
        float phase = 0, seconds = 0, pace = 0, acceleration = 0, bank = 0, facing = 0;
        Front front;
        float twist = 0;                  // of his shoulders towards what he watches, degrees
        float headYaw = 0, headPitch = 0; // where his head has turned to, degrees
        Vec3 saved;                       // the ball that a diving keeper has, or will have, in his own frame
        Vec3 stretch;                     // how much farther than his motion he must reach for it
        Vec3 beside;       // how far he lies from where the match has him, metres in his own frame
        Vec3 lay;          // and how far he did when his dive began: for a rebound he may still lie
        int leads = Right; // the foot that touches the ball in full run
        const Motion* deed = nullptr;
        bool shown = false, holdsBall = false;
        // metres above the grass, m/s: after a jump, until he has landed
        float lift = 0, falls = 0;
        float holds = 0;         // 0 to 1: his arms have come together round the ball
        Vec3 taken;              // where they have taken it, in his own frame
        int hair = 0, beard = 0; // parts beyond the first

        // m/s: 0 when his legs are free for something else, and not already when he only turns back
        float goes() const {
            constexpr float steps = 0.3f;
            return std::max(pace, steps) * (1 - settled);
        }
    };

    std::vector<Person> people;
    std::vector<float> texels = std::vector<float>(Rows * Texels * 4);
    std::array<std::vector<int>, FigureDetails> seen;

    float* texel(int person, int which) { return &texels[(size_t(person) * Texels + which) * 4]; }
    void set(int person, int which, Colour colour, float w);
    void glide(Person& person, FigureState& state) const;
    void hold(Person& person, const FigureState& state, Pose& pose, float handling, float seconds) const;
    void keepStep(Person& person, const FigureState& state, const Stride& stride, float seconds) const;
    void setOffOrStop(Person& person, const Stride& stride, float seconds) const;
    Pose running(Person& person, const FigureState& state, float seconds) const;
    float act(Person& person, const FigureState& state, Pose& pose) const;
    void land(Person& person, Pose& pose, float seconds) const;
    void stand(Person& person, const FigureState& state, Pose& pose, float seconds) const;
    void save(Person& person, const FigureState& state, Pose& pose, float seconds) const;
    void lookAround(Person& person, const FigureState& state, Pose& pose, float seconds) const;
    void express(int row, const Person& person);
    void write(int row, const Person& person);
};

} // namespace matchview
