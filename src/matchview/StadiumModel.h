// Puts the eight pieces of a stadium round the pitch and lights them.
#pragma once

#include "matchview/Light.h"
#include "matchview/Model.h"
#include "matchview/Shade.h"
#include "matchview/StadiumLayout.h"

#include <map>
#include <string>

namespace matchview {

// The models that the build made. Each is read once until the shelf is cleared.
class ModelShelf {
  public:
    explicit ModelShelf(std::filesystem::path folder) : folder(std::move(folder)) {}
    const Model& operator[](const std::string& name);
    void clear() { models.clear(); }

  private:
    std::filesystem::path folder;
    std::map<std::string, Model> models;
};

struct Dyes { // what the tints of a model stand for
    Colour seats, club;
    Season season;
};
// Turns the colours of a model into those that the screen shows in this light.
void lightUp(Mesh& mesh, const Light& light, const Shade& shade, const Dyes& dyes);

struct StadiumModel {
    Model model;                // all pieces; its crowd is empty
    Mesh cameraRoof;            // of the main stand: hidden while the match is filmed from there
    std::array<Mesh, 2> crowds; // home, away
    Shade shade;

    StadiumModel(ModelShelf& shelf, const StadiumLayout& layout, const Light& light, Season season = {});

    // Where a piece stands, and how it is turned
    static Vec3 anchor(int piece);
    static float turn(int piece) { return -90.0f * static_cast<float>(piece / 2); }
    static std::string nameOf(int piece, int level); // of its model
};

} // namespace matchview
