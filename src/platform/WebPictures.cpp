#include "platform/WebPictures.h"

#include "core/Dictionary.h"
#include "platform/Files.h"
#include "platform/Http.h"
#include "platform/Log.h"
#include "platform/Routine.h"

#include <fmt/format.h>

#include <vector>

namespace {

constexpr int SecondsToAnswer = 15;
constexpr double SecondsToNextTry = 60; // after a failure: a screen full of badges asks again and again
constexpr std::size_t LargestPicture = 4 << 20; // bytes
constexpr std::size_t LargestMemory = 48 << 20;

using Handler = std::function<void(const std::string&)>;

// These: by address
Dictionary<std::string, std::string> pictures; // the oldest first
Dictionary<std::string, double> missingUntil;
Dictionary<std::string, std::vector<Handler>> waiting;
Dictionary<std::string, std::string> files;

std::size_t used = 0; // of the memory
std::filesystem::path folder;

// PNG or JPEG, whatever the address says
bool isPicture(std::string_view file) {
    return file.starts_with("\x89PNG") || file.starts_with("\xFF\xD8\xFF");
}

std::filesystem::path fileOf(const std::string& address) { // empty: memory has to do
    const std::string* file = files.find(address);
    return folder.empty() || !file ? std::filesystem::path() : folder / *file;
}

const std::string& remember(const std::string& address, std::string picture) {
    used += picture.size();
    while (used > LargestMemory) {
        const std::string oldest = pictures.begin()->first;
        used -= pictures.at(oldest).size();
        pictures.remove(oldest);
    }
    return pictures[address] = std::move(picture);
}

Routine keep(std::filesystem::path file, std::string picture) {
    co_await ToWorker();
    std::filesystem::create_directories(file.parent_path());
    Files::Write(file, picture);
}

Routine fetch(std::string address) {
    const auto answer = Http::Send({.method = "GET",
                                    .address = address,
                                    .timeoutSeconds = SecondsToAnswer,
                                    .answerLimit = LargestPicture});
    co_await Until([&] { return answer->done; });
    std::string picture;
    if (answer->ok() && isPicture(answer->body)) {
        picture = remember(address, answer->body);
        if (const auto file = fileOf(address); !file.empty()) Start(keep(file, picture));
    } else {
        Debug::LogWarning(fmt::format("No picture at {}: {} {}", address, answer->status, answer->error));
        missingUntil[address] = Scheduler::Time() + SecondsToNextTry;
    }
    const std::vector<Handler> handlers = std::move(waiting.at(address));
    waiting.remove(address);
    for (const Handler& hear : handlers) hear(picture);
}

} // namespace

void WebPictures::Get(const std::string& address, Handler whenThere) {
    if (const std::string* picture = pictures.find(address)) return whenThere(*picture);
    if (missingUntil.get(address) > Scheduler::Time()) return whenThere("");
    if (const auto file = fileOf(address); !file.empty()) {
        auto kept = Files::Read(file, LargestPicture);
        if (kept && isPicture(*kept)) return whenThere(remember(address, std::move(*kept)));
    }
    const bool isUnderWay = waiting.contains(address);
    waiting[address].push_back(std::move(whenThere));
    if (!isUnderWay) Start(fetch(address));
}

void WebPictures::UseFolder(std::filesystem::path where) {
    folder = std::move(where);
    pictures.clear();
    used = 0;
}

void WebPictures::KeepAs(const std::string& address, const std::string& file) {
    files[address] = file;
}
