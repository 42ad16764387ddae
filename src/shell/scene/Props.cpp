#include "shell/scene/Props.h"

#include "matchview/figures/Turn.h"

#include <QVector3D>

#include <numbers>
#include <vector>

namespace shell {

using namespace matchview;

namespace {

struct Vertex {
    Vec3 position, normal;
    float colour[4]; // alpha: how much the wind moves it
};

class Builder {
  public:
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;

    // A surface of columns and rows
    template <class Point>
    void sheet(int columns, int rows, Point point) {
        const auto first = std::uint32_t(vertices.size());
        for (int y = 0; y <= rows; ++y) {
            for (int x = 0; x <= columns; ++x) vertices.push_back(point(float(x) / columns, float(y) / rows));
        }
        for (int y = 0; y < rows; ++y) {
            for (int x = 0; x < columns; ++x) {
                const std::uint32_t at = first + y * (columns + 1) + x, up = at + columns + 1;
                indices.insert(indices.end(), {at, at + 1, up + 1, at, up + 1, up});
            }
        }
    }

    // Turned on a lathe: pairs of radius and height
    void lathe(const std::vector<std::pair<float, float>>& profile, Vec3 colour) {
        const int rows = int(profile.size()) - 1;
        sheet(24, rows, [&](float around, float along) {
            const int row = int(std::lround(along * rows));
            const auto [radius, height] = profile[row];
            const auto [r0, h0] = profile[std::max(row - 1, 0)];
            const auto [r1, h1] = profile[std::min(row + 1, rows)];
            const float angle = around * 2 * std::numbers::pi_v<float>, c = std::cos(angle),
                        s = std::sin(angle);
            const Vec3 normal = direction(Vec3{c * (h1 - h0), r0 - r1, s * (h1 - h0)});
            return Vertex{{c * radius, height, s * radius}, normal, {colour.x, colour.y, colour.z, 0}};
        });
    }

    // A bent bar, square round its middle line
    void handle(float side) {
        sheet(8, 12, [&](float around, float along) {
            const float arc = (along - 0.5f) * 3.0f, angle = around * 2 * std::numbers::pi_v<float>;
            const Vec3 out{side * std::cos(arc), std::sin(arc), 0}, across{0, 0, 1};
            const Vec3 normal = out * std::cos(angle) + across * std::sin(angle);
            const Vec3 middle = Vec3{side * 0.070f, 0.305f, 0} + out * 0.062f;
            return Vertex{middle + normal * 0.0065f, normal, {0.95f, 0.78f, 0.36f, 0}};
        });
    }
};

void buildFlag(Builder& builder) {
    builder.lathe({{0.008f, -0.10f}, {0.008f, 0.46f}, {0.001f, 0.465f}}, {0.12f, 0.12f, 0.13f});
    builder.sheet(10, 6, [](float x, float y) { // quarters of red and yellow
        const bool red = (x < 0.5f) == (y < 0.5f);
        return Vertex{{0.008f + x * 0.33f, 0.18f + y * 0.27f, 0},
                      {0, 0, 1},
                      {red ? 0.95f : 0.99f, red ? 0.16f : 0.86f, red ? 0.08f : 0.05f, x}};
    });
}

void buildTrophy(Builder& builder) {
    builder.lathe({{0.001f, 0}, {0.075f, 0}, {0.078f, 0.05f}, {0.060f, 0.06f}}, {0.10f, 0.09f, 0.09f});
    builder.lathe({{0.060f, 0.06f},
                   {0.045f, 0.075f},
                   {0.018f, 0.11f},
                   {0.015f, 0.15f},
                   {0.026f, 0.165f},
                   {0.016f, 0.18f},
                   {0.040f, 0.20f},
                   {0.072f, 0.25f},
                   {0.084f, 0.31f},
                   {0.086f, 0.37f},
                   {0.094f, 0.40f},
                   {0.086f, 0.40f},
                   {0.078f, 0.36f},
                   {0.050f, 0.25f},
                   {0.001f, 0.22f}},
                  {0.95f, 0.78f, 0.36f});
    builder.handle(1);
    builder.handle(-1);
}

// A number as a lamp board has it: seven strokes a digit, some of them lit
void addNumber(Builder& builder, int number, float left, Vec3 colour) {
    struct Stroke {
        float x, y, wide, high; // in halves of a digit
    };
    constexpr float Half = 0.062f, Thick = 0.017f, Space = 0.10f;
    constexpr Stroke Strokes[] = {{0, 2, 1, 0}, {1, 1, 0, 1}, {1, 0, 0, 1}, {0, 0, 1, 0},
                                  {0, 0, 0, 1}, {0, 1, 0, 1}, {0, 1, 1, 0}};
    constexpr int Lit[] = {0b0111111, 0b0000110, 0b1011011, 0b1001111, 0b1100110,
                           0b1101101, 0b1111101, 0b0000111, 0b1111111, 0b1101111};
    const int digits[] = {number / 10 % 10, number % 10};
    for (int place = number < 10 ? 1 : 0; place < 2; ++place) {
        const float from = left + (number < 10 ? Space / 2 : float(place) * Space);
        for (int stroke = 0; stroke < 7; ++stroke) {
            if (!(Lit[digits[place]] >> stroke & 1)) continue;
            const Stroke& s = Strokes[stroke];
            builder.sheet(1, 1, [&](float x, float y) {
                return Vertex{{from + s.x * Half + (x * (s.wide * Half + Thick)),
                               0.07f + s.y * Half + (y * (s.high * Half + Thick)), 0.012f},
                              {0, 0, 1},
                              {colour.x, colour.y, colour.z, 0}};
            });
        }
    }
}

void buildBoard(Builder& builder, int off, int on) {
    const auto plate = [&](float half, float low, float high, float deep, Vec3 colour) {
        builder.sheet(1, 1, [&](float x, float y) {
            return Vertex{{(x * 2 - 1) * half, low + (high - low) * y, deep},
                          {0, 0, 1},
                          {colour.x, colour.y, colour.z, 0}};
        });
    };
    plate(0.28f, 0, 0.28f, 0, {0.75f, 0.76f, 0.78f});
    plate(0.265f, 0.015f, 0.265f, 0.006f, {0.05f, 0.05f, 0.06f});
    addNumber(builder, off, -0.225f, {2.2f, 0.25f, 0.2f});
    addNumber(builder, on, 0.045f, {0.3f, 2.2f, 0.4f});
}

} // namespace

void PropGeometry::setKind(const QString& value) {
    kind = value;
    Builder builder;
    if (kind.startsWith("board ")) {
        const QStringList numbers = kind.split(' ');
        buildBoard(builder, numbers.at(1).toInt(), numbers.at(2).toInt());
    } else if (kind == "flag")
        buildFlag(builder);
    else if (kind == "trophy")
        buildTrophy(builder);
    else
        builder.sheet(1, 1, [](float x, float y) {
            return Vertex{{x * 0.08f - 0.04f, 0.03f + y * 0.11f, 0}, {0, 0, 1}, {1, 1, 1, 0}};
        });
    setVertexData(QByteArray(reinterpret_cast<const char*>(builder.vertices.data()),
                             qsizetype(builder.vertices.size() * sizeof(Vertex))));
    setIndexData(QByteArray(reinterpret_cast<const char*>(builder.indices.data()),
                            qsizetype(builder.indices.size() * 4)));
    setStride(sizeof(Vertex));
    setPrimitiveType(PrimitiveType::Triangles);
    setBounds(QVector3D(-0.5f, -0.2f, -0.2f), QVector3D(0.5f, 0.6f, 0.2f));
    addAttribute(Attribute::PositionSemantic, offsetof(Vertex, position), Attribute::F32Type);
    addAttribute(Attribute::NormalSemantic, offsetof(Vertex, normal), Attribute::F32Type);
    addAttribute(Attribute::ColorSemantic, offsetof(Vertex, colour), Attribute::F32Type);
    addAttribute(Attribute::IndexSemantic, 0, Attribute::U32Type);
    update();
}

} // namespace shell
