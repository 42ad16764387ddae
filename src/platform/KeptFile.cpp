#include "platform/KeptFile.h"

#include "platform/Files.h"
#include "platform/Log.h"

#include <fmt/format.h>
#include <zlib.h>

#include <cstdlib>
#include <exception>
#include <string>

namespace fs = std::filesystem;

namespace {

constexpr const char* Key = "Checksum";

fs::path CopyOf(fs::path file) { // "account.json" -> "account.copy.json"
    return file.replace_extension(".copy" + file.extension().string());
}

std::string TextOf(const json::Value& content) {
    return content.dump(2, ' ', false, json::Value::error_handler_t::replace);
}

// The size of the whole file stands before it.
std::string ChecksumOf(const json::Value& content, std::size_t size) {
    const std::string text = TextOf(content);
    const auto* bytes = reinterpret_cast<const Bytef*>(text.data());
    return fmt::format("{:08} {:08x}", size, crc32(0, bytes, static_cast<uInt>(text.size())));
}

// One of the two was lost or damaged, or an earlier version has written them without a checksum. Some files
// are hardly ever written again.
void MakeTwoAgain(const fs::path& file, const json::Value& content) {
    try {
        KeptFile::Write(file, content);
    } catch (const std::exception& error) {
        Debug::LogWarning(error.what());
    }
}

} // namespace

json::Value KeptFile::Read(const fs::path& file, bool (*isUsable)(const json::Value&)) {
    const auto first = Files::Read(file), second = Files::Read(CopyOf(file));
    const bool areOfOneSize = first && second && first->size() == second->size();
    json::Value damaged = json::Value::object();
    std::exception_ptr locked;
    for (const fs::path& copy : {file, CopyOf(file)}) {
        json::Value content;
        try {
            content = json::readFile(copy);
        } catch (const fs::filesystem_error&) {
            locked = std::current_exception();
        }
        if (content.empty()) continue;
        const std::size_t size = fs::file_size(copy);
        const auto checksum = json::valueOr(content, Key, std::string()); // older files have none
        content.erase(Key);
        if (!isUsable(content)) {
            Files::SetAside(copy);
            continue;
        }
        const bool isSigned = checksum == ChecksumOf(content, size);
        // Damage leaves the size as it is: that was somebody by hand.
        const bool isEdited = !areOfOneSize && std::strtoull(checksum.c_str(), nullptr, 10) != size;
        if (isSigned || isEdited || first == second) {
            const bool isOfEarlierVersion = !isSigned && (!first || !second || first == second);
            if (isSigned ? first != second : isOfEarlierVersion) MakeTwoAgain(file, content);
            return content;
        }
        Debug::LogWarning(copy.string() + " is damaged");
        if (damaged.empty()) damaged = std::move(content);
    }
    if (locked) std::rethrow_exception(locked); // it may be whole
    return damaged;
}

void KeptFile::Write(const fs::path& file, const json::Value& content) {
    json::Value signedOne = content;
    signedOne[Key] = ChecksumOf(content, 0); // every size takes as much room
    signedOne[Key] = ChecksumOf(content, TextOf(signedOne).size());
    const std::string text = TextOf(signedOne);
    Files::Write(file, text);
    try { // from here on it is written
        Files::Write(CopyOf(file), text);
    } catch (const std::exception& error) {
        Debug::LogWarning(error.what());
    }
}
