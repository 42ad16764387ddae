#include "shop/PitchAdverts.h"

#include "core/PreferenceKeys.h"
#include "core/Version.h"
#include "online/CustomerData.h"
#include "online/CustomerDataController.h"
#include "online/SignIn.h"
#include "platform/Files.h"
#include "platform/Http.h"
#include "platform/Log.h"
#include "platform/Preferences.h"
#include "platform/WebPictures.h"
#include "profile/UserManagerProfileController.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <random>

namespace {

enum Source { None, Own, Service }; // as the server numbers them

struct AdSessionAdvert {
    std::string id;
    std::string ad_url;
    FIELDS(id, ad_url)
};
struct AdSessionResponse {
    std::string session_id;
    json::Value data; // adverts, in lists or lists of lists
    FIELDS(session_id, data)
};

std::vector<AdSessionAdvert> flatten(const json::Value& data) {
    if (data.is_object()) return {json::read<AdSessionAdvert>(data)};
    std::vector<AdSessionAdvert> all;
    for (const json::Value& part : data)
        if (part.is_structured()) std::ranges::move(flatten(part), std::back_inserter(all));
    return all;
}

std::shared_ptr<const Http::Answer> Tell(const char* operation, json::Value body) {
    constexpr int patience = 20; // seconds
    body["auth_key"] = Preferences::GetString("pitch-adverts-key");
    return Http::Post(fmt::format("{}/session/{}", Preferences::GetString("pitch-adverts"), operation),
                      body.dump(), patience);
}

bool arrived(const Http::Answer& answer) {
    if (!answer.ok())
        Debug::LogWarning(fmt::format("Adverts round the pitch: {} {}", answer.status, answer.error));
    return answer.ok();
}

Routine Report(json::Value views) {
    const auto answer = Tell("end", std::move(views));
    co_await Until([&] { return answer->done; });
    arrived(*answer);
}

json::Value viewer() {
    const bool isKnownAdult = Preferences::GetString(Constants::HAS_ACCEPTED_TARGETTED_ADS) == "1"
                              && UserManagerProfileController::IsAdult();
    return {{"id", SignIn::CurrentUser().id}, {"age", isKnownAdult ? "24" : "0"}, {"gender", "male"}};
}

// From the web or, without an address, one of the game's own
void fetchPicture(const std::string& address, std::function<void(const std::string&)> whenThere) {
    if (address.find("://") != std::string::npos) return WebPictures::Get(address, std::move(whenThere));
    const auto file = Files::FindResource("pictures/" + address + ".svg");
    whenThere(file ? Files::Read(*file).value_or("") : "");
}

const AdGlobalSettingsContainer& Settings() {
    return CustomerDataController::GetMetaData().AdGlobalSettings;
}

} // namespace

void PitchAdverts::Watch(double seconds, bool isQuickMatch) {
    isSeen = true;
    isQuick = isQuickMatch;
    shownFor += seconds;
}

Routine PitchAdverts::AskService(int count) {
    const json::Value wanted = {{"quantity", count}, {"tag_id", 12}};
    const auto answer = Tell("start", {{"auth_key", ""},
                                       {"user", viewer()},
                                       {"device", {{"ua", fmt::format("KX/{} (Android)", GameVersion)}}},
                                       {"ad", json::Value::array({wanted})}});
    co_await Until([&] { return answer->done; });
    if (!arrived(*answer)) co_return;
    const auto reply = json::read<AdSessionResponse>(json::fromOutside(answer->body));
    for (const AdSessionAdvert& advert : flatten(reply.data)) adverts.push_back({advert.id, advert.ad_url});
    session = reply.session_id;
}

Routine PitchAdverts::Show() {
    co_await Until([this] { return isSeen; });
    const AdGlobalSettingsOBJ rules = Settings().AdGlobalSettingsMobile;
    std::mt19937 dice(std::random_device{}());
    if (rules.AdType == None) co_return;
    if (rules.AdType == Service && static_cast<int>(dice() % 100) <= rules.OwnAdPercentage) {
        co_await AskService(rules.NumAdsToRequest);
    } else {
        for (std::string address : Settings().AdGlobalURLS) {
            std::erase(address, '"');
            adverts.push_back({"", address});
        }
        std::ranges::shuffle(adverts, dice); // else every match begins and ends with the same ones
    }
    const double length = std::max(rules.AdLength, 1);
    for (std::size_t next = 0; next < adverts.size(); next = (next + 1) % adverts.size()) {
        Advert& advert = adverts[next];
        if (!advert.picture) {
            const auto file = std::make_shared<std::optional<std::string>>();
            fetchPicture(advert.address, [file](const std::string& picture) { *file = picture; });
            co_await Until([&] { return file->has_value(); });
            if (!(*file)->empty()) advert.picture = std::make_shared<const std::string>(std::move(**file));
        }
        shown = advert.picture;
        if (shown) ++advert.views;
        shownFor = 0;
        if (adverts.size() == 1) co_return;
        co_await Until([&] { return shownFor > (isQuick ? length / 4 : length); });
    }
}

void PitchAdverts::MatchEnded() {
    if (session.empty()) return;
    json::Value ads = json::Value::array();
    for (const Advert& advert : adverts)
        ads.push_back({{"id", advert.id}, {"views", advert.views}, {"clicks", 0}});
    const json::Value length = {{"key", "advert-duration"},
                                {"type", "integer"},
                                {"value", Settings().AdGlobalSettingsMobile.AdLength}};
    Start(Report({{"auth_key", ""},
                  {"session_id", std::exchange(session, "")},
                  {"ads", ads},
                  {"ext", {{"data", json::Value::array({length})}}}}));
}
