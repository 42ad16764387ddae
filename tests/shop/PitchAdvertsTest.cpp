#include "shop/PitchAdverts.h"

#include "platform/Json.h"
#include "platform/Preferences.h"
#include "support/Listener.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"

#include <fmt/format.h>

namespace {

// It has two pictures, "a" and "b", and runs the service, too.
class PitchAdvertsTest : public OwnDevice {
  protected:
    static constexpr const char* A = "\x89PNG a";
    static constexpr const char* B = "\x89PNG b";

    PitchAdvertsTest() {
        SignIn("{}");
        Preferences::Set("pitch-adverts", address);
    }
    ~PitchAdvertsTest() override { CustomerDataController::UpdateMetaData({{"ServerTime", 0}}); }

    std::string Answer(const std::string& asked) {
        if (asked.starts_with("GET /a")) return A;
        if (asked.starts_with("GET /b")) return B;
        if (asked.starts_with("GET")) return "nonsense";
        (asked.starts_with("POST /session/start") ? begun : ended) = asked.substr(asked.find("\r\n\r\n") + 4);
        return fmt::format(R"({{"status": 1, "session_id": "S1", "data": [[{{"id": "7", "ad_url": "{0}/a1"}},
                               {{"id": "8", "ad_url": "{0}/missing"}}, {{"id": "9", "ad_url": "{0}/b1"}}]]}})",
                           address);
    }
    void Allow(int source, const std::vector<std::string>& own = {}) {
        CustomerDataController::UpdateMetaData(
            {{"ServerTime", 0},
             {"AdGlobalSettings",
              {{"AdGlobalSettingsMobile", {{"AdType", source}, {"AdLength", 20}, {"OwnAdPercentage", 100}}},
               {"AdGlobalURLS", own}}}});
    }
    // What the boards show after so many seconds; "" is what they always say
    static std::string After(PitchAdverts& adverts, double seconds, bool isQuick = false) {
        adverts.Watch(seconds, isQuick);
        Scheduler::RunUntilIdle();
        return adverts.Shown() ? *adverts.Shown() : "";
    }

    std::string begun, ended;
    Listener listener{[this](int caller) {
        const auto hear = [caller](char* part, int size) { return recv(caller, part, size, 0); };
        const std::string answer = Listener::Answer(200, Answer(Listener::Hear(hear)));
        send(caller, answer.data(), answer.size(), MSG_NOSIGNAL);
    }};
    const std::string address = "http://" + listener.host;
};

TEST_F(PitchAdvertsTest, TheGamesOwnTakeTurns) {
    Allow(1, {'"' + address + "/a2\"", address + "/b2"});
    PitchAdverts adverts;
    Scheduler::RunUntilIdle();
    EXPECT_EQ(adverts.Shown(), nullptr); // nobody looks
    const std::string first = After(adverts, 0), second = first == A ? B : A;
    EXPECT_EQ(After(adverts, 19), first);
    EXPECT_EQ(After(adverts, 2), second);
    EXPECT_EQ(After(adverts, 6, true), first);
    adverts.MatchEnded();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(ended, "");
}

TEST_F(PitchAdvertsTest, TheGameBringsSomeAlong) {
    SignIn("{}");
    PitchAdverts adverts;
    EXPECT_NE(After(adverts, 0).find("<svg"), std::string::npos);
}

TEST_F(PitchAdvertsTest, AServiceHearsHowOftenEachWasSeen) {
    Allow(2);
    PitchAdverts adverts;
    std::string seen;
    for (const double seconds : {0, 21, 21, 21}) seen += After(adverts, seconds) + ";";
    EXPECT_EQ(seen, fmt::format("{};;{};{};", A, B, A)); // one has no picture
    adverts.MatchEnded();
    adverts.MatchEnded();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(json::fromOutside(begun).at("ad"), json::Value::parse(R"([{"quantity": 3, "tag_id": 12}])"));
    const json::Value report = json::fromOutside(ended);
    EXPECT_EQ(report.at("session_id"), "S1");
    EXPECT_EQ(report.at("ads"), json::Value::parse(R"([{"id": "7", "views": 2, "clicks": 0},
        {"id": "8", "views": 0, "clicks": 0}, {"id": "9", "views": 1, "clicks": 0}])"));
}

} // namespace
