// The first choice of a new career: a continent, with all countries that can be played there.
#include "core/CountryLists.h"
#include "core/Translation.h"
#include "online/AnalyticsLogger.h"
#include "ui/Screen.h"
#include "ui/UI.h"

using namespace Constants;
using Translation::GetText;

namespace {
// Offers the continents, each with the flags of its countries, and passes the chosen one's country
// list on to the club picker. A fixed table drives the drawing: its name finds the panel on the
// screen, its key the heading and its list the flags.
struct Continent {
    const char* name;
    const char* textKey;
    const CountryCodes& countries;
};
const Continent Continents[] = {
    {"Europe", "continent-1", eu_countries_only},
    {"Americas", "americas", american_countries_only},
    {"Asia", "asia-australia", asia_countries_only},
};

class CountryPicker : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        screen["Title"].text(GetText("select-continent"));
        screen["Back"].text(GetText("back")).onClick(UI::BackButton);
        for (const Continent& continent : Continents) {
            ui::Element& panel = screen[continent.name];
            panel["Name"].text(GetText(continent.textKey));
            panel["Countries"].text(GetText("available-countries"));
            for (auto [flag, code] : ui::rowsOf(panel["Flags"], continent.countries)) {
                flag.picture("COUNTRYFLAGS/flag" + std::string(code));
            }
            // The reference may be captured because the table lasts as long as the program, unlike
            // a local of Draw.
            panel["SelectBtn"].text(GetText("select")).onClick([&continent] {
                AnalyticsLogger::LogEvent("startChooseLeagues");
                // Sends the address of the list, which gives exactly the pointer type that
                // ClubPicker asks its options for.
                UI::ChangeScreen(CLUB_PICKER_SCREEN, &continent.countries);
            });
        }
    }
};

const ScreenIs<CountryPicker> known(COUNTRY_PICKER_SCREEN, "screens/CountryPicker");
} // namespace
