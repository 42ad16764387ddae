// What a screen is opened for: an id, a page, or a record that its own header describes.
//
//     UI::ChangeScreen(Constants::CLUB_LIST_SCREEEN, leagueID);
//     if (const int* leagueID = options.get<int>()) ...
#pragma once

#include <any>
#include <concepts>
#include <string>
#include <type_traits>
#include <utility>

class ScreenOptions {
  public:
    ScreenOptions() = default;
    ScreenOptions(const char* text) : held(std::string(text)) {}
    template <class Record>
    requires(!std::same_as<Record, ScreenOptions>) ScreenOptions(Record record) {
        // Ids of every width arrive as int.
        if constexpr (std::integral<Record> && !std::same_as<Record, bool>) {
            held = static_cast<int>(record);
        } else {
            held = std::move(record);
        }
    }

    template <class Record>
    const Record* get() const { // null when it was opened for something else
        return std::any_cast<Record>(&held);
    }
    bool areGiven() const { return held.has_value(); }

  private:
    std::any held;
};
