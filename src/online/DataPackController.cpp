#include "online/DataPackController.h"

#include "career/DataPackParser.h"
#include "core/Limits.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/LocalPacks.h"
#include "online/ServerRequest.h"
#include "online/SignIn.h"
#include "platform/Files.h"
#include "platform/Http.h"
#include "platform/Json.h"
#include "platform/Log.h"
#include "platform/WebPictures.h"

#include <algorithm>
#include <optional>

namespace DataPackController {

using ServerRequest::Json;

int LoadedDataPackId = DefaultPackID;

namespace {

enum { Undecided, No, Yes }; // ForceDataPackChange: must he still choose?

Json& Choice() {
    Json& choice = CustomerDataController::GetUserManagerProfile()["DataPackHolder"];
    if (!choice.is_object()) choice = {{"ForceDataPackChange", Yes}};
    return choice;
}

int ChosenID() { // NoPackID before he has chosen
    return json::valueOr(Choice(), "DataPackId", NoPackID);
}

// Who has never chosen has the game's own names.
DataPackMetaData Chosen() {
    const int id = ChosenID();
    return {.DataPackID = id == NoPackID ? DefaultPackID : id,
            .DataPackURL = json::valueOr(Choice(), "DataPackUrl", std::string()),
            .DataPackName = json::valueOr(Choice(), "DataPackName", std::string())};
}

// --- One pack stays on the device.

std::filesystem::path Folder() {
    return Files::DataFolder() / "DataPacks";
}
std::filesystem::path cacheOf(int id) {
    return Folder() / (std::to_string(id) + ".json");
}
void keepOnly(int id, const std::string& document) {
    try {
        std::filesystem::remove_all(Folder());
        std::filesystem::create_directories(Folder());
        Files::Write(cacheOf(id), document);
    } catch (const std::exception& error) { // it is fetched again next time
        Debug::LogException("The name pack can't be kept", error);
    }
}

// What the last pack has named, this one may leave as it is, so all begins anew.
bool Apply(const std::string& document) {
    try {
        const Json pack = DataPackParser::ReadNamePack(document);
        ApplyDefaultDataPack();
        DataPackParser::ProcessNamePackData(pack);
        return true;
    } catch (const std::exception& error) {
        Debug::LogWarning(std::string("A name pack is broken: ") + error.what());
        return false;
    }
}

// Leaves the document as it is when there is none at the address.
Routine Download(const std::string& address, std::string& document) {
    constexpr int Patience = 120; // seconds
    if (const auto own = LocalPacks::Read(address)) {
        document = *own;
    } else if (Http::IsHttps(address)) {
        const auto answer = Http::Get(address, Patience);
        co_await Until([&] { return answer->done; });
        if (answer->ok()) document = answer->body;
    }
}

void Remember(const DataPackMetaData& pack) {
    if (ChosenID() != pack.DataPackID) AnalyticsLogger::LogEvent("startDataPack");
    Choice() = {{"ForceDataPackChange", No},
                {"DataPackUrl", pack.DataPackURL},
                {"DataPackId", pack.DataPackID},
                {"DataPackName", pack.DataPackName}};
    CustomerDataController::SaveUserManagerProfile();
}

// Whoever chooses a pack gets it as it is today, unless it can't be had; later the device's own copy serves.
Routine loadDocument(const DataPackMetaData& pack, bool isChosenAnew, bool& isLoaded) {
    std::string document = Files::Read(cacheOf(pack.DataPackID)).value_or("");
    isLoaded = !isChosenAnew && !document.empty() && Apply(document);
    if (isLoaded) co_return;
    co_await Download(pack.DataPackURL, document);
    isLoaded = !document.empty() && Apply(document);
    if (isLoaded) keepOnly(pack.DataPackID, document);
}

// False when it can't be had.
Routine Load(const DataPackMetaData& pack, bool isChosenAnew, bool& isLoaded) {
    UI::ShowGenericLoading(); // one from the web may take minutes
    co_await NextFrame();
    isLoaded = true;
    if (pack.DataPackID == NumbersPackID) {
        ApplyDefaultDataPack();
        DataPackParser::ApplyNoDataPack();
    } else if (pack.DataPackID == DefaultPackID) {
        ApplyDefaultDataPack();
    } else {
        co_await loadDocument(pack, isChosenAnew, isLoaded);
    }
    LoadingPanel::Hide();
    if (!isLoaded) co_return;
    LoadedDataPackId = pack.DataPackID;
    UsePictures(LoadedDataPackId);
}

void Ask(const char* operation, Json body, std::function<void(const Packs*)> whenAnswered) {
    body["limit"] = 20;
    body["orderby"] = "desc";
    body["userid"] = "KXD-" + SignIn::CurrentUser().id;
    ServerRequest::Post(operation, body, [whenAnswered = std::move(whenAnswered)](const Json& reply) {
        if (!ServerRequest::Succeeded(reply)) return whenAnswered(nullptr);
        auto packs = json::read<Packs>(reply.at("datapacks"));
        if (packs.size() > Limits::AnswerEntries) packs.resize(Limits::AnswerEntries);
        whenAnswered(&packs);
    });
}

} // namespace

void ApplyDefaultDataPack() {
    DataPackParser::ProcessNamePackData(
        DataPackParser::ReadNamePack(Files::ReadResource("default_datapack")));
    DataPackParser::ApplyHardCodedDefaultPackData();
    LoadedDataPackId = DefaultPackID;
}

void ApplyLicensedDataPack() {
    DataPackParser::ProcessNamePackData(
        DataPackParser::ReadNamePack(Files::ReadResource("licensed_datapack")), true);
}

void GetNamePackList(std::function<void(const Packs* packs)> whenAnswered) {
    Ask("v1/RetrieveDatapackList", Json::object(), std::move(whenAnswered));
}
void SearchDataPack(const std::string& name, std::function<void(const Packs* packs)> whenAnswered) {
    Ask("v1/SearchDatapacks", {{"search", name}}, std::move(whenAnswered));
}
void SubmitDataPack(const std::string& name, const std::string& address, bool isPublic,
                    std::function<void(bool success, const std::string& reason)> whenAnswered) {
    ServerRequest::Post("CreateDatapackURL", {{"name", name}, {"url", address}, {"public", isPublic}},
                        [whenAnswered = std::move(whenAnswered)](const Json& reply) {
                            whenAnswered(ServerRequest::Succeeded(reply),
                                         json::valueOr(reply, "error", std::string()));
                        });
}

Routine ChangeNamePack(DataPackMetaData pack, std::function<void(bool success)> whenOver) {
    bool isLoaded = false;
    co_await Load(pack, true, isLoaded);
    if (isLoaded) Remember(pack);
    whenOver(isLoaded);
}

Routine ReloadNamePack() {
    if (IsCorrectDataPackLoaded()) co_return;
    bool isLoaded = false;
    co_await Load(Chosen(), false, isLoaded);
}

bool IsCorrectDataPackLoaded() {
    return LoadedDataPackId == Chosen().DataPackID;
}

bool IsDataPackOutOfDate() {
    return DataPackParser::namePackVersion < Game::GameStartDate.year();
}

bool ShouldForceDataPackSelection() {
    return json::valueOr(Choice(), "ForceDataPackChange", int(Undecided)) != No;
}

bool IsSelected(const DataPackMetaData& pack) {
    return pack.DataPackID == Chosen().DataPackID;
}

std::string GetSelectedDataPackName() {
    const DataPackMetaData chosen = Chosen();
    if (chosen.DataPackID == DefaultPackID) return Translation::GetText("no-data-pack");
    if (chosen.DataPackID == NumbersPackID) return Translation::GetText("numbers-data-pack");
    return chosen.DataPackName;
}

static std::filesystem::path pictureFolder() {
    return Files::DataFolder() / "Images";
}

void UsePictures(int packID) {
    WebPictures::UseFolder(pictureFolder() / std::to_string(packID));
}

void DeletePictures() {
    std::error_code error; // a picture that stays does no harm
    std::filesystem::remove_all(pictureFolder(), error);
}

} // namespace DataPackController
