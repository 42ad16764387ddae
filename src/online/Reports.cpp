#include "online/Reports.h"

#include "core/Version.h"
#include "online/CustomerDataController.h"
#include "online/SignIn.h"
#include "platform/Files.h"
#include "platform/Json.h"

void Reports::Keep(Type type, const std::string& message) {
    using Json = nlohmann::ordered_json;
    const std::filesystem::path file = Files::DataFolder() / "reports.json";
    Json reports = json::parse(Files::Read(file).value_or(""));
    if (!reports.is_array()) reports = Json::array();
    reports.push_back({{"type", type == Type::Bug ? "Bug" : "Feedback"},
                       {"version", GameVersion},
                       {"ManagerName", CustomerDataController::GetManagerName()},
                       {"custid", SignIn::CurrentUser().id},
                       {"message", message}});
    Files::Write(file, reports.dump(2));
}
