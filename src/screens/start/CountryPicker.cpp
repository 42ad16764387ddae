// The first choice of a new career: a continent, with all countries that can be played there.
#include "core/Translation.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "ui/Screen.h"
#include "world/PlayableCountries.h"

using namespace Constants;
using Translation::GetText;

namespace {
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
                flag.picture("COUNTRYFLAGS/flag" + std::string(code)).onClick([code] { choose({code}); });
            }
            panel["SelectBtn"].text(GetText("select")).onClick([&continent] { choose(continent.countries); });
        }
    }

  private:
    // Told once for the press, and once more when there was something to choose from.
    static void choose(const CountryCodes& codes) {
        const std::vector<int> countries = PlayableCountries::WithLeagues(codes);
        if (countries.empty()) {
            UI::ShowToast(GetText("please-select-country"));
        } else {
            UI::ChangeScreen(CLUB_PICKER_SCREEN, countries.front());
            AnalyticsLogger::LogEvent("startChooseLeagues");
        }
        AnalyticsLogger::LogEvent("startChooseLeagues");
    }
};

const ScreenIs<CountryPicker> countryPicker(COUNTRY_PICKER_SCREEN, "screens/CountryPicker");
} // namespace
