#include "online/CloudSaves.h"

#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/ServerRequest.h"
#include "persistence/Archive.h"
#include "persistence/SQLiteService.h"
#include "persistence/SaveGame.h"
#include "persistence/SaveStages.h"
#include "platform/Base64.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/Log.h"
#include "platform/PackedText.h"

namespace CloudSaves {

namespace {
using ServerRequest::Json;
using ServerRequest::Succeeded;

std::string bytes(const Json& reply, const char* key) {
    return base64::decode(json::valueOr(reply, key, std::string()));
}

Copies Read(const Json& slots) {
    Copies copies;
    for (const Json& slot : slots) {
        try {
            SaveMetadata summary;
            archive::Read(summary, bytes(slot, "summary"));
            copies[json::valueOr(slot, "slotnum", 0)] = summary;
        } catch (const std::exception& error) { // from a later version of the game
            Debug::LogException("A copy of a career", error);
        }
    }
    return copies;
}

// A damaged one mustn't cost the career.
std::string pastOf(const Json& copy) {
    constexpr std::string_view Unpacked = "U1FMaXRl"; // as earlier versions have sent it: "SQLite" in Base64
    try {
        const auto past = json::valueOr(copy, "dbdata", std::string());
        const bool isPacked = !past.empty() && !past.starts_with(Unpacked);
        return isPacked ? DecompressString(past) : base64::decode(past);
    } catch (const std::exception& error) {
        Debug::LogException("The past of a copied career", error);
        return "";
    }
}

// The save file comes last: without it the slot is free.
bool Place(int slot, const Json& copy) {
    try {
        const std::string career = bytes(copy, "savedata");
        if (SaveGame::HasSaveFile(slot)) return false;
        SQLiteService::WriteDB(slot, pastOf(copy));
        Files::Write(SaveStages::FileOf(slot), career);
        if (!SaveGame::FindWhole(slot).empty() && SaveGame::GetSaveGameSlotMetadata().contains(slot))
            return true;
    } catch (const std::exception& error) {
        Debug::LogException("A copy of a career", error);
    }
    SaveGame::DeleteSaveGame(slot);
    return false;
}

void Ask(const char* operation, const Json& body, std::function<void(const Json&)> whenAnswered) {
    UI::ShowGenericLoading();
    ServerRequest::Post(operation, body, std::move(whenAnswered));
}
} // namespace

void List(std::function<void(const Copies* copies)> whenAnswered, bool isAwaited) {
    const auto hear = [whenAnswered = std::move(whenAnswered)](const Json& reply) {
        if (!Succeeded(reply)) return whenAnswered(nullptr);
        const Copies copies = Read(reply.at("Slots"));
        whenAnswered(&copies);
    };
    isAwaited ? ServerRequest::Post("getcloudmeta", Json::object(), hear)
              : ServerRequest::Ask("getcloudmeta", hear);
}

void Upload(int slot, WhenAnswered whenAnswered) {
    const std::filesystem::path file = SaveGame::FindWhole(slot);
    const auto career = Files::Read(file);
    if (!career) return whenAnswered(false);
    const SaveMetadata summary = SaveGame::ReadMetadata(file);
    Json body = {{"career", summary.SaveUID},
                 {"summary", base64::encode(archive::Write(summary))},
                 {"savedata", base64::encode(*career)}};
    const auto hear = [summary, whenAnswered = std::move(whenAnswered)](const Json& reply) {
        if (Succeeded(reply)) CustomerDataController::PurchasesAreSaved({summary}); // this one stays whole
        whenAnswered(Succeeded(reply));
    };
    UI::ShowGenericLoading();
    ServerRequest::Post("uploadCloudSlot", std::move(body), hear, {}, [slot](Json& career) {
        career["dbdata"] = CompressString(SQLiteService::ReadDB(slot)); // decades take seconds
    });
}

void Download(int copy, int freeSlot, WhenAnswered whenAnswered) {
    Ask("downloadCloudSlot", {{"slotnum", copy}},
        [freeSlot, whenAnswered = std::move(whenAnswered)](const Json& reply) {
            whenAnswered(Succeeded(reply) && Place(freeSlot, reply));
        });
}

void Delete(int copy, WhenAnswered whenAnswered) {
    Ask("deleteCloudSlot", {{"slotnum", copy}},
        [whenAnswered = std::move(whenAnswered)](const Json& reply) { whenAnswered(Succeeded(reply)); });
}

} // namespace CloudSaves
