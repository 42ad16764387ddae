#include "matchview/StadiumModel.h"

#include "matchview/CrowdSheet.h"
#include "matchview/Supporters.h"

#include <thread>

namespace matchview {

const Model& ModelShelf::operator[](const std::string& name) {
    const auto found = models.find(name);
    if (found != models.end()) return found->second;
    return models.emplace(name, Model::load(folder / (name + ".model"))).first->second;
}

namespace {

constexpr Vec3 linear(Vec3 colour) {
    return times(colour, colour);
}
constexpr Vec3 of(const Colour& colour) {
    return {colour.red, colour.green, colour.blue};
}

// What a surface under the sky looks like at this time of the year
Vec3 weathered(Vec3 colour, bool isLeaf, Vec3 normal, float open, Season season) {
    constexpr Vec3 Gold{0.62f, 0.44f, 0.18f}, Twigs{0.42f, 0.36f, 0.31f}, Straw{0.52f, 0.50f, 0.34f},
        Snow{0.88f, 0.91f, 0.95f};
    const bool isMeadow = normal.y > 0.7f && colour.y > std::max(colour.x, colour.z) + 0.04f;
    if (isLeaf)
        colour = season.winter < 0.5f ? mix(colour, Gold, season.winter * 1.6f)
                                      : mix(mix(colour, Gold, 0.8f), Twigs, season.winter * 2 - 1);
    else if (isMeadow)
        colour = mix(colour, Straw, 0.4f * season.winter);
    if (season.snow <= 0) return colour;
    const bool isStreet = normal.y > 0.98f && colour.y < 0.42f && !isMeadow; // swept
    return mix(colour, Snow,
               (isStreet ? 0.4f : 0.9f) * smoothStep(0.2f, 0.7f, normal.y) * smoothStep(0.6f, 0.95f, open));
}

Vec3 shine(const Vertex& vertex, const Light& light, const Shade& shade, const Dyes& dyes) {
    const Vec3 own{vertex.colour[0], vertex.colour[1], vertex.colour[2]};
    // By day light finds its way under every roof
    const float open = mix(length(vertex.normal), 1.0f, light.night ? 0.0f : light.shadows ? 0.16f : 0.34f);
    const Vec3 normal = direction(vertex.normal);
    const float reached = light.reaches(vertex.position);
    const auto lit = [&](Vec3 colour) {
        const bool faces = dot(normal, light.sunDirection) > 0;
        const float sun = light.night ? 0.4f + 0.6f * open
                          : faces     ? shade.sunAt(vertex.position + normal * 0.08f, light.sunDirection)
                                      : 0.0f;
        Light soft = light;
        soft.sky = light.sky * open;
        soft.ground = light.ground * open;
        soft.fill = light.fill * open;
        return times(linear(colour), soft.on(normal, sun)) * reached;
    };
    const Tint tint = static_cast<Tint>(static_cast<int>(vertex.colour[3] + 0.5f));
    switch (tint) {
    case Tint::Seat: { // plastic that has seen some summers
        const Vec3 colour = times(own, of(dyes.seats));
        const float grey = (colour.x + colour.y + colour.z) / 3;
        return lit(mix(colour, Vec3{grey, grey, grey}, 0.40f) * 0.70f);
    }
    case Tint::Club:
        return lit(times(own, of(dyes.club)));
    case Tint::Window:
        if (light.night && own.x > 0.45f)
            return Vec3{1.25f, 0.90f, 0.48f} * (own.x * own.y); // somebody is in
        return lit({0.22f, 0.27f, 0.33f}) + light.sky * 0.10f;
    case Tint::Lamp:
        return light.floodlights ? Vec3{7, 7.2f, 7.6f} : lit({0.85f, 0.87f, 0.9f});
    case Tint::Glass:
        return lit({0.66f, 0.74f, 0.80f}) + light.sky * 0.12f;
    default:
        return lit(weathered(own, tint == Tint::Leaf, normal, length(vertex.normal), dyes.season));
    }
}

} // namespace

void lightUp(Mesh& mesh, const Light& light, const Shade& shade, const Dyes& dyes) {
    const std::size_t size = mesh.vertices.size();
    const std::size_t workers = size < 4000 ? 1 : 4;
    const auto work = [&](std::size_t from, std::size_t to) {
        for (std::size_t i = from; i < to; ++i) {
            Vertex& vertex = mesh.vertices[i];
            const Vec3 shown = tone(shine(vertex, light, shade, dyes));
            vertex.colour[0] = shown.x;
            vertex.colour[1] = shown.y;
            vertex.colour[2] = shown.z;
            vertex.colour[3] = 1;
        }
    };
    std::vector<std::jthread> threads;
    for (std::size_t i = 1; i < workers; ++i)
        threads.emplace_back(work, size * i / workers, size * (i + 1) / workers);
    work(0, size / workers);
}

// Stands begin nine metres from the lines, and corners turn round the flags. The main stand lies behind the
// television camera, so all pieces are turned by half a circle against the compass.
Vec3 StadiumModel::anchor(int piece) {
    constexpr float Room = 9;
    const Vec3 places[8] = {{0, 0, HalfWidth + Room},   {-HalfLength, 0, HalfWidth},
                            {-HalfLength - Room, 0, 0}, {-HalfLength, 0, -HalfWidth},
                            {0, 0, -HalfWidth - Room},  {HalfLength, 0, -HalfWidth},
                            {HalfLength + Room, 0, 0},  {HalfLength, 0, HalfWidth}};
    return places[piece];
}

std::string StadiumModel::nameOf(int piece, int level) {
    const bool isMain = piece == 0 && level >= 2;
    const char* family = piece % 2 ? "CornerLevel" : piece % 4 == 2 ? "EndLevel" : "StandLevel";
    return family + std::to_string(level) + (isMain ? "T" : "");
}

namespace {

// The seats that are taken: those of the lowest ranks, so that any share is spread evenly.
void fill(Mesh& crowd, const Mesh& seats, float share) {
    const std::size_t places = seats.vertices.size() / 4,
                      taken = static_cast<std::size_t>(share * static_cast<float>(places));
    if (taken == 0) return;
    std::vector<float> ranks;
    for (std::size_t i = 0; i < places; ++i) ranks.push_back(seats.vertices[i * 4].normal.z);
    std::vector<float> sorted = ranks;
    std::ranges::nth_element(sorted, sorted.begin() + static_cast<std::ptrdiff_t>(taken - 1));
    const float last = sorted[taken - 1];
    std::size_t left = taken;
    for (std::size_t i = 0; i < places && left > 0; ++i) {
        if (ranks[i] > last) continue;
        --left;
        const auto first = static_cast<std::uint32_t>(crowd.vertices.size());
        crowd.vertices.insert(crowd.vertices.end(), &seats.vertices[i * 4], &seats.vertices[i * 4] + 4);
        for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) crowd.indices.push_back(first + corner);
    }
}

// Who sits there, as a share of the pairs on the sheet: those in the club's colours come first.
float pairOf(float drawn, float keenness) {
    constexpr float Fans = static_cast<float>(CrowdSheet::Fans) / CrowdSheet::Pairs;
    return drawn < keenness ? drawn / keenness * Fans : mix(Fans, 1.0f, (drawn - keenness) / (1 - keenness));
}

} // namespace

StadiumModel::StadiumModel(ModelShelf& shelf, const StadiumLayout& layout, const Light& light,
                           Season season) {
    constexpr int AwayStand = 2;
    for (int place = 0; place < 8; ++place) {
        const StadiumLayout::Piece& piece = layout.pieces[place];
        Model part = shelf[nameOf(place, piece.level)];
        const bool isEmpty = part.isEmpty();
        if (!isEmpty && !piece.roof && !piece.isBuilding) {
            part.parts[Model::Roof] = part.parts[Model::Shades] = {};
            if (piece.level >= 5) part.parts[Model::Halos] = {};
        }
        if (piece.isBuilding) {
            part.parts[Model::Body].add(part.parts[Model::Works]);
            if (!isEmpty) part.parts[Model::Seats] = part.parts[Model::Roof] = {};
            if (piece.level >= 5) part.parts[Model::Halos] = {};
        }
        Model placed;
        placed.add(part, turn(place), anchor(place));
        if (!piece.isBuilding) fill(crowds[place == AwayStand], placed.parts[Model::Crowd], layout.filled);
        placed.parts[Model::Crowd] = placed.parts[Model::Works] = {};
        if (place == 0) std::swap(cameraRoof, placed.parts[Model::Roof]);
        model.add(placed);
    }
    const Dyes dyes{layout.seats, layout.club, season};
    shade = Shade(model.parts[Model::Shades]);
    const Light outside = light.night ? moonlight() : light;
    lightUp(model.parts[Model::Walls], outside, shade, dyes);
    for (const Model::Part part : {Model::Body, Model::Seats}) lightUp(model.parts[part], light, shade, dyes);
    for (Mesh* roof : {&model.parts[Model::Roof], &cameraRoof}) {
        Mesh above = *roof; // floodlights only reach it from below
        lightUp(above, outside, shade, dyes);
        lightUp(*roof, light, shade, dyes);
        for (std::size_t i = 0; i < above.vertices.size(); ++i)
            if (above.vertices[i].normal.y > 0.2f) roof->vertices[i] = above.vertices[i];
    }
    for (Mesh& crowd : crowds)
        for (std::size_t i = 0; i < crowd.vertices.size(); i += 4) { // in the sun or not
            const Vec3 head = crowd.vertices[i].position + Vec3{0, 1.2f, 0};
            const float sun = light.night      ? std::sqrt(light.reaches(head)) * 1.05f
                              : !light.shadows ? 0.88f
                              : shade.blocks(head, light.sunDirection) ? 0.58f
                                                                       : 1.0f;
            const float who = pairOf(crowd.vertices[i].colour[1], Supporters::keenness(head));
            for (std::size_t corner = 0; corner < 4; ++corner) {
                crowd.vertices[i + corner].colour[0] *= sun;
                crowd.vertices[i + corner].colour[1] = who;
            }
        }
}

} // namespace matchview
