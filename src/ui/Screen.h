// A screen: one class, one file in src/screens, one template in resources/templates/screens. README.md shows
// how to add one.
#pragma once

#include "core/ScreenIds.h"
#include "game/ScreenOptions.h"
#include "ui/Element.h"

#include <functional>
#include <memory>
#include <string>

class Screen {
  public:
    Screen(ui::Element& screen, int id) : screen(screen), id(id) {}
    virtual ~Screen() = default;
    Screen(const Screen&) = delete;
    Screen& operator=(const Screen&) = delete;

    // Fills the elements with what the career says now. Comes each time the screen is opened, and without
    // options when it is only refreshed: what the person has chosen on it stays.
    virtual void Draw(const ScreenOptions& options) = 0;
    virtual void Leave() {} // another screen has taken its place
    // What would open it as it stands: the way back does. Without it that opens what was asked for first.
    virtual ScreenOptions AsItStands() const { return {}; }
    virtual bool GoOn() { return false; } // by the key; otherwise that means Continue

  protected:
    // While it is drawn: the person comes from elsewhere, and not by the way back.
    bool IsEntered() const;

    ui::Element& screen;
    const int id; // one class may serve several
};

struct ScreenKind {
    std::string look; // its template
    std::function<std::unique_ptr<Screen>(ui::Element&, int id)> make;
    std::string name = {}; // the key of what the top bar calls it
};
const ScreenKind* FindScreenKind(int screenID);    // null: nobody has built it yet
void AddScreenKind(int screenID, ScreenKind kind); // throws when another screen has the number
void SetScreenKind(int screenID, ScreenKind kind); // in place of whatever has it
// Where a section is entered: at its own screen or, until somebody builds that one, at a page beside it.
int EntranceOf(int screenID);

// Makes a class known under a number and a name: one constant in the screen's own file.
template <class Kind>
struct ScreenIs {
    ScreenIs(int screenID, const char* look, const char* name = "") {
        const auto make = [](ui::Element& screen, int id) -> std::unique_ptr<Screen> {
            return std::make_unique<Kind>(screen, id);
        };
        AddScreenKind(screenID, {look, make, name});
    }
};

// A button that opens a screen, in a dialog too. It is disabled while that screen does not exist.
ui::Element& LeadsTo(ui::Element& button, int screenID, ScreenOptions options = {});
