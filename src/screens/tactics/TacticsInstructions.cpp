// What the side is told: captain and takers, then how to play. Every choice counts at once, and the pitch
// beside it shows what it means.
#include "core/Translation.h"
#include "players/Player.h"
#include "players/ability/Attributes.h"
#include "tactics/CustomFormationController.h"
#include "tactics/InstructionList.h"
#include "tactics/TacticsController.h"
#include "ui/Screen.h"
#include "ui/parts/MatchLineup.h"
#include "ui/parts/PlayerCard.h"
#include "ui/parts/PlayerFigures.h"

#include <algorithm>
#include <cmath>
#include <vector>

using Translation::GetText;

namespace {
// The pictures of each choice, in the order of its options.
const Dictionary<std::string, std::vector<std::vector<std::string>>> pictures = {
    {"Width", {{"Narrow"}, {}, {"Wide"}}},
    {"Mentality", {{"VeryDefensive"}, {"Defensive"}, {"Normal"}, {"Attacking"}, {"VeryAttacking"}}},
    {"Tempo", {{"Slow"}, {"Normal"}, {"Fast"}}},
    {"Creativity", {{"Disciplined"}, {"Normal"}, {"Adventurous"}}},
    {"PassingStyle", {{"Short"}, {"Short", "Direct", "LongBall"}, {"Direct"}, {"LongBall"}}},
    {"AttackingStyle", {{}, {"Both"}, {"Left"}, {"Right"}, {"Middle"}}},
    {"Forwards", {{}, {"WorkBallsIntoBox"}, {"ShootOnSight"}}},
    {"Wingers", {{}, {"Overlappinigruns"}, {"EarlyCrosses"}, {"WorkBallsIntoBox"}}},
    {"Pressing", {{"OwnArea"}, {"OwnHalf"}, {"AllOver"}}},
    {"Tackling", {{"Normal"}, {"Hard"}, {"Aggresive"}}},
    {"BackLine", {{"Deep"}, {"Normal"}, {"High"}}},
};
std::vector<std::string> picturesOf(const Tactics::Instruction& instruction, int choice) {
    const auto* choices = pictures.find(instruction.name);
    return choices && choice < std::ssize(*choices) ? (*choices)[choice] : std::vector<std::string>();
}
bool standsBeside(const std::string& instruction) { // the pitch; the others are drawn over it
    return instruction == "Tempo" || instruction == "Creativity" || instruction == "Tackling";
}

cInstructions& instructions() {
    return TacticsController::GetInstance().GetTacticsReference().inst;
}

class TacticsInstructions : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        if (IsEntered() && !TacticsController::IsMatchTactics)
            TacticsController::GetInstance().InitMainSceneTactics();
        screen["Tabs"]
            .options({GetText("tactics-instructions"), GetText("general"), GetText("tactics-attack"),
                      GetText("tactics-defence")})
            .onChange([this] { drawSection(); });
        if (screen["Tabs"].chosen() < 0) screen["Tabs"].chosen(0);
        readStarters();
        drawFormation();
        drawSection();
    }

  private:
    std::vector<std::string> names; // of the eleven, by slot
    std::vector<PlayerAttributes> attributes;

    void readStarters() {
        names.clear();
        attributes.clear();
        for (int slot = 0; slot < 11; ++slot) {
            const int player = TacticsController::GetInstance().GetPlayer(slot);
            names.push_back(player ? Player::GetSurname(player, true) : GetText("empty"));
            attributes.push_back(player ? Attributes::GetAttributesForDisplay(player) : PlayerAttributes());
        }
    }

    void drawFormation() {
        screen["Shape/Title"].text(GetText("Formation"));
        screen["Shape/Value"].text(FormationData::GetName(instructions().formationid));
        for (auto [disc, cell] :
             ui::rowsOf(screen["Formation"], CustomFormationController::CurrentFormation)) {
            const int slot = static_cast<int>(&cell - CustomFormationController::CurrentFormation.data());
            disc.set("column", double(cell.x)).set("row", double(cell.y));
            disc["Name"].text(names[slot]);
            const int player = TacticsController::GetInstance().GetPlayer(slot);
            disc["Shirt"].shown(player);
            if (player) Helpers::SetUsersShirt(disc["Shirt"], player);
        }
    }

    void drawSection() {
        static const std::span<const Tactics::Instruction> sections[] = {
            {}, Tactics::General, std::span(Tactics::Attacking).first(4), Tactics::Defence};
        const int tab = screen["Tabs"].chosen();
        drawDuties(tab == 0);
        drawInstructions(sections[tab]);
    }

    // --- Captain and takers

    void drawDuties(bool shown) {
        screen["Duties"].shown(shown);
        screen["Takers"].shown(shown);
        screen["Captain"].shown(shown);
        for (auto [row, duty] : ui::rowsOf(screen["Duties"], Tactics::Duties)) {
            const std::string side = *duty.sideKey ? " – " + GetText(duty.sideKey) : "";
            row["Title"].text(GetText(duty.titleKey) + side);
            std::vector<std::string> notes;
            for (int slot = duty.firstSlot; slot < 11; ++slot)
                notes.push_back(std::to_string(ratingOf(slot, duty)));
            byte& holder = instructions().*duty.slot;
            holder = static_cast<byte>(std::clamp<int>(holder, duty.firstSlot, 10));
            row["Player"]
                .options({names.begin() + duty.firstSlot, names.end()})
                .chosen(holder - duty.firstSlot)
                .set("notes", notes)
                .onChange([this, &row, &duty] {
                    instructions().*duty.slot = static_cast<byte>(row["Player"].chosen() + duty.firstSlot);
                    drawHolder(row, duty);
                });
            drawHolder(row, duty);
        }
    }

    int ratingOf(int slot, const Tactics::Duty& duty) const {
        return static_cast<int>(std::nearbyint(attributes[slot].GetAttribute(duty.attribute)));
    }

    void drawHolder(ui::Element& row, const Tactics::Duty& duty) {
        const int slot = row["Player"].chosen() + duty.firstSlot;
        Helpers::SetPlayerRatingAndColour(row["Rating"], ratingOf(slot, duty));
        if (duty.firstSlot == 0) {
            const int captain = TacticsController::GetInstance().GetPlayer(slot);
            return PlayerCard::FillPlayerDetails(screen["Captain"], captain, PlayerCard::Type::Small);
        }
        ui::Element& label = screen["Takers"][duty.name];
        label["Title"].text(row["Title"].text());
        label["Value"].text(names[slot]);
    }

    // --- How to play

    void drawInstructions(std::span<const Tactics::Instruction> section) {
        for (auto [row, instruction] : ui::rowsOf(screen["Instructions"], section)) {
            std::vector<std::string> choices;
            for (const char* key : instruction.options) choices.push_back(GetText(key));
            row["Title"].text(GetText(instruction.titleKey));
            row["Choice"]
                .options(choices)
                .chosen(instruction.Chosen(instructions()))
                .onChange([this, &row, &instruction, section] {
                    instructions().*instruction.value = static_cast<byte>(row["Choice"].chosen() + 1);
                    drawPictures(section);
                });
        }
        drawPictures(section);
    }

    void drawPictures(std::span<const Tactics::Instruction> section) {
        std::vector<std::string> onPitch;
        std::vector<std::pair<const Tactics::Instruction*, std::string>> beside;
        for (const Tactics::Instruction& instruction : section) {
            const int choice = instruction.Chosen(instructions());
            for (const std::string& picture : picturesOf(instruction, choice)) {
                const std::string file = std::string("InstructionImages/") + instruction.name + "/" + picture;
                if (standsBeside(instruction.name)) {
                    beside.emplace_back(&instruction, file);
                } else {
                    onPitch.push_back(file);
                }
            }
        }
        for (auto [row, file] : ui::rowsOf(screen["Pictures"], onPitch)) row.picture(file);
        for (auto [row, entry] : ui::rowsOf(screen["Beside"], beside)) {
            const auto& [instruction, file] = entry;
            row["Title"].text(GetText(instruction->titleKey));
            row["Value"].text(GetText(instruction->options[instruction->Chosen(instructions())]));
            row["Picture"].picture(file);
        }
    }
};

const ScreenIs<TacticsInstructions> tacticsInstructions(Constants::TACTICS_INSTRUCTIONS_SCREEN,
                                                        "screens/TacticsInstructions", "team-instructions");
} // namespace
