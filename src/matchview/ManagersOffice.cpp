#include "matchview/ManagersOffice.h"

#include <array>
#include <initializer_list>

namespace matchview {

namespace {

constexpr float Back = -2.6f, High = 2.9f,
                Wide = 6.5f; // metres: the wall behind him, the ceiling, to either side
constexpr Vec3 Wall{0.17f, 0.21f, 0.29f}, Wood{0.36f, 0.24f, 0.15f}, DarkWood{0.20f, 0.13f, 0.09f},
    Frame{0.80f, 0.82f, 0.84f}, Gold{0.85f, 0.64f, 0.20f};

class Room {
  public:
    Mesh mesh;

    // Four corners in turn, each in its own colour
    void sheet(std::array<Vec3, 4> corners, std::array<Vec3, 4> colours) {
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        for (std::size_t i = 0; i < 4; ++i) {
            const Vec3 c = colours[i];
            mesh.vertices.push_back({corners[i], {0, 1, 0}, {c.x, c.y, c.z, 1}});
        }
        for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) mesh.indices.push_back(first + corner);
    }
    // Upright, towards the camera; darker below
    void panel(float left, float right, float low, float top, float z, Vec3 colour, float below = 1) {
        panel(left, right, low, top, z, colour * below, colour, 0);
    }
    void panel(float left, float right, float low, float top, float z, Vec3 lower, Vec3 upper, int) {
        sheet({Vec3{left, low, z}, {right, low, z}, {right, top, z}, {left, top, z}},
              {lower, lower, upper, upper});
    }
    // The sides that the camera may see
    void box(Vec3 low, Vec3 top, Vec3 colour) {
        const Vec3 side = colour * 0.62f, above = colour * 1.25f;
        for (const float x : {low.x, top.x})
            sheet({Vec3{x, low.y, low.z}, {x, low.y, top.z}, {x, top.y, top.z}, {x, top.y, low.z}},
                  {side * 0.7f, side * 0.7f, side, side});
        sheet(
            {Vec3{low.x, top.y, top.z}, {top.x, top.y, top.z}, {top.x, top.y, low.z}, {low.x, top.y, low.z}},
            {above, above, above, above});
        panel(low.x, top.x, low.y, top.y, top.z, colour, 0.75f);
    }
};

// Boards run towards the window, whose light falls on them.
void layFloor(Room& room) {
    constexpr float Board = 0.2f;
    int number = 0;
    for (float x = -Wide; x < Wide; x += Board) {
        const Vec3 colour = Wood * (0.86f + 0.07f * static_cast<float>(++number * 7 % 4));
        const Vec3 far = colour * 1.35f, near = colour * 0.75f;
        room.sheet({Vec3{x, 0, 3}, {x + Board, 0, 3}, {x + Board, 0, Back}, {x, 0, Back}},
                   {near, near, far, far});
    }
}

// The pitch and the stand opposite, as his window shows them
void openWindow(Room& room, float left, float right) {
    constexpr float Sill = 0.95f, Top = 2.45f, Behind = Back + 0.01f, Before = Back + 0.03f;
    room.panel(left, right, Sill, 1.35f, Behind, {0.20f, 0.46f, 0.16f}, {0.30f, 0.56f, 0.22f}, 0);
    for (float x = left; x < right - 0.2f; x += 0.5f)
        room.panel(x, x + 0.25f, Sill, 1.35f, Behind + 0.005f, {0.24f, 0.52f, 0.19f}, {0.33f, 0.60f, 0.25f},
                   0);
    room.panel(left, right, 1.35f, 1.41f, Behind, {0.86f, 0.87f, 0.88f});
    room.panel(left, right, 1.41f, 1.74f, Behind, {0.20f, 0.30f, 0.52f}, {0.28f, 0.38f, 0.60f}, 0);
    room.panel(left, right, 1.74f, 1.82f, Behind, {0.62f, 0.65f, 0.70f});
    room.panel(left, right, 1.82f, Top, Behind, {0.78f, 0.87f, 0.95f}, {0.42f, 0.62f, 0.86f}, 0);
    constexpr float Bar = 0.035f;
    for (float x = left; x < right + 0.1f; x += (right - left) / 3)
        room.panel(x - Bar, x + Bar, Sill, Top, Before, Frame, 0.85f);
    for (const float y : {Sill, Top}) room.panel(left - Bar, right + Bar, y - Bar, y + Bar, Before, Frame);
    room.box({left - 0.1f, Sill - 0.09f, Back}, {right + 0.1f, Sill - 0.04f, Back + 0.16f}, Frame * 0.8f);
}

// A pitch with a line-up in two colours
void hangBoard(Room& room, float x) {
    constexpr float Low = 1.05f, Top = 2.15f, Half = 0.78f;
    constexpr Vec3 Line{0.85f, 0.92f, 0.86f};
    float z = Back + 0.03f;
    room.panel(x - Half - 0.05f, x + Half + 0.05f, Low - 0.05f, Top + 0.05f, z, Frame, 0.8f);
    room.panel(x - Half, x + Half, Low, Top, z += 0.01f, {0.10f, 0.36f, 0.20f});
    room.panel(x - 0.008f, x + 0.008f, Low, Top, z += 0.01f, Line);
    for (const float side : {-1.0f, 1.0f}) {
        const float edge = x + side * Half, area = edge - side * 0.24f;
        room.panel(area - 0.008f, area + 0.008f, 1.35f, 1.85f, z, Line);
        for (const float y : {1.35f, 1.85f})
            room.panel(std::min(edge, area), std::max(edge, area), y - 0.008f, y + 0.008f, z, Line);
        for (const auto& [deep, y] : {std::pair(0.1f, 1.6f),
                                      {0.32f, 1.25f},
                                      {0.32f, 1.48f},
                                      {0.32f, 1.72f},
                                      {0.32f, 1.95f},
                                      {0.56f, 1.4f},
                                      {0.56f, 1.8f}}) {
            const float at = edge - side * deep;
            room.panel(at - 0.03f, at + 0.03f, y - 0.03f, y + 0.03f, z + 0.01f,
                       side < 0 ? Vec3{0.88f, 0.20f, 0.18f} : Vec3{0.95f, 0.93f, 0.88f});
        }
    }
}

void putShelf(Room& room, float x) {
    room.box({x - 0.7f, 0, Back}, {x + 0.7f, 2.3f, Back + 0.35f}, DarkWood);
    for (int row = 0; row < 4; ++row) {
        const float y = 0.12f + 0.55f * static_cast<float>(row), z = Back + 0.355f;
        room.panel(x - 0.63f, x + 0.63f, y, y + 0.47f, z, DarkWood * 0.35f, DarkWood * 0.6f, 0);
        for (int thing = 0; thing < 9; ++thing) {
            const int draw = (row * 9 + thing) * 37 % 11;
            const float left = x - 0.6f + 0.135f * static_cast<float>(thing);
            if (row > 1 && thing % 3 == 1) { // a cup on its foot
                room.panel(left + 0.01f, left + 0.11f, y + 0.16f, y + 0.32f, z + 0.02f, Gold, 0.6f);
                room.panel(left + 0.045f, left + 0.075f, y, y + 0.16f, z + 0.02f, Gold * 0.7f);
            } else if (row < 2) { // folders
                const auto share = static_cast<float>(draw) / 11;
                room.panel(left, left + 0.12f, y, y + 0.30f + 0.1f * share, z + 0.01f,
                           mix(Vec3{0.62f, 0.20f, 0.18f}, Vec3{0.20f, 0.36f, 0.58f}, share), 0.7f);
            }
        }
    }
}

void putDesk(Room& room, float x) {
    room.box({x - 0.85f, 0.70f, -1.9f}, {x + 0.85f, 0.76f, -1.1f}, Wood * 1.2f);
    room.box({x - 0.80f, 0, -1.85f}, {x + 0.80f, 0.70f, -1.2f}, DarkWood * 1.3f);
    room.box({x - 0.30f, 0.82f, -1.62f}, {x + 0.30f, 1.18f, -1.58f}, {0.07f, 0.08f, 0.10f}); // his screen
    room.box({x - 0.04f, 0.76f, -1.62f}, {x + 0.04f, 0.84f, -1.58f}, {0.3f, 0.3f, 0.32f});
    room.box({x + 0.42f, 0.76f, -1.5f}, {x + 0.70f, 0.79f, -1.3f}, {0.85f, 0.85f, 0.82f}); // papers
}

} // namespace

FigureLook lookOf(OfficeManager kind) {
    const auto hex = [](const char* text) { return HexToColour(text); };
    FigureLook look;
    look.type = PitchPlayerType::REFEREE; // in plain shoes
    look.longSleeves = true;
    if (kind == OfficeManager::Suit) {
        look.outerwear = Outerwear::Suit;
        look.kit = {hex("303E5E"), hex("C8283C"), hex("222C44"), hex("20242C"), hex("FFFFFF"), hex("FFFFFF")};
        look.height = 1.84f, look.weight = 80, look.hairStyle = 1, look.hairColour = 5, look.face = 7;
    } else if (kind == OfficeManager::Tactical) {
        look.outerwear = Outerwear::Pullover;
        look.kit = {hex("4E8C6C"), hex("E8ECF2"), hex("3A3C44"), hex("20242C"), hex("FFFFFF"), hex("FFFFFF")};
        look.height = 1.77f, look.weight = 78, look.skinColour = 2, look.hairStyle = 8, look.hairColour = 9;
        look.facialHair = 5, look.face = 23;
    } else {
        look.outerwear = Outerwear::Tracksuit;
        look.kit = {hex("4C9CFF"), hex("FFFFFF"), hex("1E3C84"), hex("20242C"), hex("FFFFFF"), hex("FFFFFF")};
        look.height = 1.70f, look.weight = 54, look.skinColour = 4, look.hairStyle = 2, look.hairColour = 5;
        look.face = 1604; // hers
    }
    return look;
}

const char* pastimeOf(OfficeManager kind) {
    constexpr const char* Motions[] = {"arms_behind_back", "idle_hips", "hold_ball"};
    return Motions[static_cast<int>(kind)];
}

const char* greetingOf(OfficeManager kind) {
    constexpr const char* Motions[] = {"telephone", "point_ahead", "jog_on_spot"};
    return Motions[static_cast<int>(kind)];
}

Light officeLight() {
    Light light = sunlight(15.5f, 4, 50, 0.7f, true);
    light.sunDirection = direction({0.45f, 0.55f, 0.75f});
    light.fillDirection = direction({-0.6f, 0.3f, -0.6f});
    light.sun = {1.25f, 1.18f, 1.08f};
    light.fill = {0.30f, 0.36f, 0.44f}; // from the window
    light.hazeDensity = 0;
    return light;
}

Mesh officeRoom() {
    Room room;
    layFloor(room);
    room.panel(-Wide, Wide, 0, High, Back, Wall, 0.7f);
    room.panel(-Wide, Wide, 0, 0.12f, Back + 0.01f, Frame * 0.7f);
    openWindow(room, -1.15f, 1.15f);
    hangBoard(room, 2.4f);
    putShelf(room, -2.45f);
    putDesk(room, -0.75f);
    return room.mesh;
}

} // namespace matchview
