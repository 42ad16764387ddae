#include "screens/tools/ZoneEditor.h"

#include "engine/shape/FormationZoneData.h"
#include "tools/ZoneTable.h"

#include <string>

namespace {

// The field shows so many metres around the player's place, towards the attacked goal more of them.
constexpr double Behind = 20, Ahead = 60, Aside = 30;

double across(float x) {
    return (x + Behind) / (Behind + Ahead);
}
double down(float y) {
    return 0.5 + y / (2 * Aside);
}

} // namespace

ZoneEditor::ZoneEditor(ui::Element& place, ui::Point at) : window(place, at, {960, 780}), place(place) {
    window.resizable = false;
    place["Title"].text("Zones");
    std::vector<std::string> roles;
    for (const Tactics::PlayerRoles each : ZoneTable::Roles) roles.push_back(ZoneTable::NameOf(each));
    place["Role"].options(roles).chosen(role).onChange([this] {
        role = this->place["Role"].chosen();
        load();
    });
    place["State"].options({"Attacking", "Defending"}).chosen(0).onChange([this] {
        attacking = this->place["State"].chosen() == 0;
        load();
    });
    place["Reset"].text("As it was").onClick([this] { load(); });
    load();
}

void ZoneEditor::load() {
    const Tactics::PlayerRoles each = ZoneTable::Roles.at(static_cast<std::size_t>(role));
    const auto table = attacking ? FormationZoneData::GetAttackingRoleFormationZone(each)
                                 : FormationZoneData::GetDefendingRoleFormationZone(each);
    corners.assign(table.begin(), table.end());
    draw();
}

void ZoneEditor::draw() {
    std::size_t number = 0;
    for (auto [row, corner] : ui::rowsOf(place["Corners"], corners)) {
        row.text(static_cast<int>(number)).set("x", across(corner.x)).set("y", down(corner.y));
        row.onDrag([this, number](const ui::Drag& drag) { move(number, drag); });
        ++number;
    }
    std::vector<double> triangles; // one after the other, three corners each
    for (std::size_t i = 0; i + 2 < corners.size(); ++i) {
        for (const std::size_t corner : {i, i + 1, i + 2})
            triangles.insert(triangles.end(), {across(corners[corner].x), down(corners[corner].y)});
    }
    place["Corners"].set("triangles", triangles).set("placeX", across(0)).set("placeY", down(0));
    place["Table"].text(ZoneTable::TextOf(corners)).input(ZoneTable::TextOf(corners));
}

void ZoneEditor::move(std::size_t corner, const ui::Drag& drag) {
    if (drag.phase != ui::Drag::Move && drag.phase != ui::Drag::Drop) return;
    corners.at(corner) = {static_cast<float>(drag.inParent.x * (Behind + Ahead) - Behind),
                          static_cast<float>((drag.inParent.y - 0.5) * 2 * Aside)};
    draw();
}
