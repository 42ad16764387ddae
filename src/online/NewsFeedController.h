// News from the makers of the game: short articles, each with a picture and a page to read on. They come from
// the game's server, or without one from a file of the game. What they say is shown as it is, and never
// obeyed.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

#include <nlohmann/json_fwd.hpp>

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

struct InfoData {
    enum { Video = 1, Story, TextUpdate, TextPost }; // of BoxType

    std::int64_t Date = 0; // in milliseconds since 1970
    std::string Title;
    std::string ImageURL;
    std::string LinkURL;
    int BoxType = 0;
    std::string Category; // a line below the title
    std::string Text;     // the whole article, where there is no page of it
    FIELDS(Date, Title, ImageURL, LinkURL, BoxType, Category, Text)

    DateTime Published() const; // by the clock of the device
};

namespace NewsFeedController {
void GetNewsFeedData(std::function<void(bool success)> whenAnswered);
void Read(const nlohmann::ordered_json& newsdata); // what can't be shown is left out
const std::vector<InfoData>& NewsFeedData();       // the latest first

int CountNew();         // those that have come since the person last looked
void SetNewsFeedTime(); // he looks now
} // namespace NewsFeedController
