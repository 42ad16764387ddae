// Models the people of the live match and writes them into FOLDER/people.mesh.
#include "Binding.h"
#include "Body.h"
#include "Head.h"
#include "Surface.h"

#include "matchview/figures/FigureMesh.h"

#include <meshoptimizer.h>

#include <cstdio>
#include <fstream>

using namespace matchview;

namespace {

struct Part {
    FigurePart part;
    Stuff stuff;
    Shape shape;
    std::array<int, FigureDetails> triangles; // at most
    int style = 0;
    bool trim = false;
};

Shape garment(Field body, Field openings, Vec3 low, Vec3 high, float cell) {
    const auto both = [=](Vec3 p) { return std::max(body(p), openings(p)); };
    return {both, low, high, cell, Garment{body, openings}};
}

std::vector<Part> everybodysParts() {
    return {
        {FigurePart::Head,
         Stuff::Head,
         {head, {-0.17f, 1.41f, -0.13f}, {0.17f, 1.84f, 0.13f}, 0.0026f, {}},
         {11000, 4400, 2000, 600, 520, 130, 50}},
        {FigurePart::Limbs,
         Stuff::Arm,
         {arm, {-0.66f, 0.78f, -0.09f}, {0.66f, 1.42f, 0.09f}, 0.0045f, {}},
         {3000, 1100, 700, 380, 380, 100, 56}},
        {FigurePart::Limbs,
         Stuff::Leg,
         {leg, {-0.24f, 0.39f, -0.11f}, {0.24f, 0.82f, 0.12f}, 0.0075f, {}},
         {500, 240, 170, 120, 120, 50, 24}},
        {FigurePart::Shirt,
         Stuff::Shirt,
         garment(shirtBody, shirtOpenings, {-0.39f, 0.82f, -0.205f}, {0.39f, 1.56f, 0.19f}, 0.0055f),
         {5200, 2000, 1300, 800, 800, 210, 90}},
        {FigurePart::Shirt,
         Stuff::Shirt,
         {collar, {-0.12f, 1.42f, -0.14f}, {0.12f, 1.58f, 0.12f}, 0.0030f, {}},
         {1300, 420, 240, 120, 120, 30, 0},
         0,
         true},
        {FigurePart::Shorts,
         Stuff::Shorts,
         garment(shortsBody, shortsOpenings, {-0.28f, 0.56f, -0.19f}, {0.28f, 1.05f, 0.19f}, 0.0065f),
         {2200, 900, 600, 420, 420, 120, 50}},
        {FigurePart::Socks,
         Stuff::Leg,
         {sock, {-0.22f, 0.05f, -0.10f}, {0.22f, 0.48f, 0.08f}, 0.0060f, {}},
         {900, 400, 280, 200, 200, 90, 40}},
        {FigurePart::Boots,
         Stuff::Boot,
         {boot, {-0.22f, -0.01f, -0.11f}, {0.22f, 0.13f, 0.21f}, 0.0030f, {}},
         {2600, 800, 440, 200, 200, 70, 36}},
        {FigurePart::LongSleeves,
         Stuff::Arm,
         {longSleeve, {-0.60f, 0.86f, -0.10f}, {0.60f, 1.42f, 0.10f}, 0.0055f, {}},
         {1800, 700, 420, 160, 160, 50, 28}},
        {FigurePart::Trousers,
         Stuff::Trousers,
         {trousers, {-0.28f, 0.06f, -0.19f}, {0.28f, 0.96f, 0.19f}, 0.0065f, {}},
         {1800, 700, 420, 160, 160, 50, 28}},
    };
}

std::vector<Part> heads() {
    std::vector<Part> parts;
    const Vec3 low{-0.14f, 1.53f, -0.18f}, high{0.14f, 1.90f, 0.14f};
    for (int i = 1; i < int(Hair::Styles); ++i) {
        const auto style = Hair(i);
        const bool rich = style == Hair::Locks || style == Hair::Curls;
        const Shape shape{[style](Vec3 p) { return hair(p, style); }, low, high, 0.0030f, {}};
        parts.push_back(
            {FigurePart::Hair,
             Stuff::Hair,
             shape,
             {rich ? 6500 : 4200, rich ? 1900 : 1300, rich ? 800 : 500, rich ? 300 : 200, 100, 30, 16},
             i});
    }
    for (int i = 1; i < int(Beard::Styles); ++i) {
        const auto style = Beard(i);
        const Shape shape{[style](Vec3 p) { return beard(p, style); },
                          {-0.10f, 1.545f, -0.02f},
                          {0.10f, 1.70f, 0.125f},
                          0.0026f,
                          {}};
        parts.push_back({FigurePart::Beard, Stuff::Hair, shape, {1600, 900, 300, 100, 50, 12, 8}, i});
    }
    return parts;
}

// How much of the sky a point sees: asks the body a few steps away from it
float skyAt(const std::vector<Part>& body, Vec3 p, Vec3 normal) {
    float hidden = 0, share = 1;
    for (const float step : {0.012f, 0.03f, 0.06f, 0.11f}) {
        const Vec3 there = p + normal * step;
        float nearest = 1;
        for (const Part& part : body) {
            const Vec3 low = part.shape.low - Vec3{0.1f, 0.1f, 0.1f},
                       high = part.shape.high + Vec3{0.1f, 0.1f, 0.1f};
            const bool near = there.x > low.x && there.x < high.x && there.y > low.y && there.y < high.y;
            if (near) nearest = std::min(nearest, part.shape.field(there));
        }
        hidden += share * std::clamp((step - nearest) / step, 0.0f, 1.0f);
        share *= 0.75f;
    }
    return std::clamp(1 - hidden * 0.42f, 0.15f, 1.0f);
}

float depthAt(const Part& part, Vec3 p) {
    if (part.part == FigurePart::Head)
        return p.y > 1.56f ? std::clamp(0.5f + aboveHairline(leftHalf(p)) / 0.05f, 0.0f, 1.0f) : 0;
    if (part.part == FigurePart::Hair)
        return std::clamp(p.y < 1.69f ? 1 : hairDepth(p, Hair(part.style)) / 0.006f, 0.0f, 1.0f);
    if (part.part == FigurePart::Beard) return std::clamp(head(p) / 0.005f, 0.0f, 1.0f);
    return 0;
}

// The inside of a garment, seen through its openings
bool isLining(const Part& part, const Surface& surface, size_t i) {
    const Vec3 p = surface.points[i], n = surface.normals[i];
    if (!part.shape.garment || surface.hem[i]) return false;
    if (part.part == FigurePart::Shorts) return n.y < -0.8f && p.y < 0.63f;
    return (n.y < -0.8f && p.y < 0.87f)
           || (alongArm(leftHalf(p)) > 0.20f && std::fabs(p.x) > 0.2f
               && dot(leftHalf(n), ArmDirection) > 0.8f);
}

std::vector<FigureVertex> verticesOf(const Part& part, const Surface& surface,
                                     const std::vector<Part>& body) {
    std::vector<FigureVertex> vertices(surface.points.size());
    inParallel((vertices.size() + 255) / 256, [&](size_t chunk) {
        for (size_t i = chunk * 256; i < std::min(vertices.size(), chunk * 256 + 256); ++i) {
            const Vec3 p = surface.points[i], n = surface.normals[i];
            const float sky = part.trim || (part.part == FigurePart::Shirt && p.y > 1.44f) ? 0.92f
                              : isLining(part, surface, i)                                 ? 0.18f
                                                           : skyAt(body, p, n);
            const Binding binding = bind(part.stuff, p);
            FigureVertex& v = vertices[i];
            v = {{p.x, p.y, p.z},
                 {n.x, n.y, n.z},
                 float(part.part) + part.style,
                 sky,
                 depthAt(part, p),
                 part.trim ? 1.0f : 0.0f,
                 {},
                 {}};
            for (int k = 0; k < 3; ++k) v.bone[k] = float(binding.bone[k]), v.weight[k] = binding.weight[k];
        }
    });
    return vertices;
}

// Hair that lies under the skin is never seen, and would show where a neck bends
void dropHidden(Surface& surface) {
    std::vector<unsigned> seen;
    for (size_t i = 0; i < surface.triangles.size(); i += 3) {
        const unsigned* corner = &surface.triangles[i];
        const bool hidden =
            std::all_of(corner, corner + 3, [&](unsigned v) { return head(surface.points[v]) < -0.0012f; });
        if (!hidden) seen.insert(seen.end(), corner, corner + 3);
    }
    surface.triangles = std::move(seen);
}

void write(std::ofstream& out, const Part& part, const Surface& surface,
           const std::vector<FigureVertex>& all) {
    for (std::uint32_t detail = 0; detail < FigureDetails; ++detail) {
        std::vector<unsigned> indices(surface.triangles.size());
        const size_t wanted = std::min(size_t(part.triangles[detail]) * 3, indices.size());
        indices.resize(meshopt_simplify(indices.data(), surface.triangles.data(), indices.size(),
                                        all[0].position, all.size(), sizeof(FigureVertex), wanted, 0.2f, 0,
                                        nullptr));
        meshopt_optimizeVertexCache(indices.data(), indices.data(), indices.size(), all.size());
        std::vector<FigureVertex> vertices(all.size());
        vertices.resize(meshopt_optimizeVertexFetch(vertices.data(), indices.data(), indices.size(),
                                                    all.data(), all.size(), sizeof(FigureVertex)));
        const FigurePartHeader header{std::uint32_t(part.part) + part.style, detail,
                                      std::uint32_t(vertices.size()), std::uint32_t(indices.size())};
        out.write(reinterpret_cast<const char*>(&header), sizeof header);
        out.write(reinterpret_cast<const char*>(vertices.data()),
                  std::streamsize(vertices.size() * sizeof(FigureVertex)));
        out.write(reinterpret_cast<const char*>(indices.data()),
                  std::streamsize(indices.size() * sizeof(unsigned)));
    }
}

} // namespace

int main(int count, char** arguments) {
    if (count != 2) return std::fputs("usage: matchassets FOLDER\n", stderr), 2;
    std::ofstream out(std::string(arguments[1]) + "/people.mesh", std::ios::binary);
    const std::vector<Part> body = everybodysParts();
    const std::vector<Part> shading(body.begin(), body.begin() + 8); // sleeves and trousers shade nobody else
    std::vector<Part> parts = body;
    for (Part& part : heads()) parts.push_back(std::move(part));
    for (const Part& part : parts) {
        Surface surface = surfaceOf(part.shape);
        if (part.stuff == Stuff::Hair) dropHidden(surface);
        write(out, part, surface, verticesOf(part, surface, shading));
    }
    out.close();
    return out ? 0 : 1;
}
