#include "platform/Files.h"

#include "platform/Log.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cctype>
#include <cerrno>
#include <cstdlib>
#include <fstream>
#include <memory>
#include <sstream>
#include <stdexcept>
#include <system_error>
#include <vector>

namespace fs = std::filesystem;

namespace {

fs::path Setting(const char* name, const char* otherwise) {
    const char* value = std::getenv(name);
    return value && *value ? value : otherwise;
}

fs::path DefaultDataFolder() {
    const fs::path own = Setting("GAME_DATA_FOLDER", "");
    if (!own.empty()) return own;
    const fs::path shared = Setting("XDG_DATA_HOME", "");
    return (shared.empty() ? Setting("HOME", ".") / ".local/share" : shared) / "clubmanager";
}

fs::path dataFolder = DefaultDataFolder();
bool isTaken = false;

std::vector<fs::path> ResourceFolders() {
    std::vector<fs::path> folders;
    std::error_code error;
    const fs::path program = fs::read_symlink("/proc/self/exe", error);
    if (!error) folders.push_back(program.parent_path() / "resources");
    std::istringstream list(RESOURCE_FOLDERS);
    for (std::string folder; std::getline(list, folder, ':');) folders.emplace_back(folder);
    return folders;
}

void WriteSafely(const fs::path& file, std::string_view content) {
    const auto check = [](bool isDone) {
        if (!isDone) throw std::system_error(errno, std::generic_category());
    };
    const int descriptor = open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    check(descriptor >= 0);
    const std::unique_ptr<const int, void (*)(const int*)> closing(&descriptor, [](auto* it) { close(*it); });
    while (!content.empty()) {
        const ssize_t written = write(descriptor, content.data(), content.size());
        check(written > 0);
        content.remove_prefix(static_cast<std::size_t>(written));
    }
    check(fsync(descriptor) == 0);
}

// What couldn't be written whole goes: it would fill a full disk for good.
template <class Writing>
void Replace(const fs::path& file, Writing write) {
    fs::path beside = file;
    beside += ".new";
    try {
        write(beside);
        fs::rename(beside, file);
    } catch (const std::system_error& error) {
        std::error_code none;
        fs::remove(beside, none);
        throw std::system_error(error.code(), "can't write " + file.string());
    }
}

} // namespace

fs::path Files::DataFolder() {
    fs::create_directories(dataFolder);
    return dataFolder;
}

void Files::UseDataFolder(fs::path folder) {
    dataFolder = std::move(folder);
}

bool Files::ClaimDataFolder() {
    static int claim = -1;
    if (claim >= 0) close(claim); // the folder may be another one by now
    claim = open((DataFolder() / "in-use").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    isTaken = claim >= 0 && flock(claim, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    return !isTaken;
}
bool Files::IsDataFolderTaken() {
    return isTaken;
}

std::optional<fs::path> Files::FindResource(std::string_view name) {
    static const std::vector<fs::path> folders = ResourceFolders();
    const fs::path relative = fs::path(name).lexically_normal();
    if (relative.empty() || relative.is_absolute() || *relative.begin() == "..") return std::nullopt;
    if (const fs::path own = dataFolder / "resources" / relative; fs::is_regular_file(own)) return own;
    for (const fs::path& folder : folders) {
        if (fs::is_regular_file(folder / relative)) return folder / relative;
    }
    return std::nullopt;
}

std::string Files::ReadResource(std::string_view name) {
    if (const auto file = FindResource(name)) {
        if (auto content = Read(*file)) return std::move(*content);
    }
    throw std::runtime_error("missing resource " + std::string(name));
}

std::optional<std::string> Files::Read(const fs::path& file, std::size_t limit) {
    std::error_code error;
    const auto size = fs::file_size(file, error);
    if (error || size > limit) return std::nullopt;
    std::ifstream stream(file, std::ios::binary);
    std::string content(size, '\0');
    stream.read(content.data(), static_cast<std::streamsize>(size));
    if (!stream) return std::nullopt;
    return content;
}

void Files::Write(const fs::path& file, std::string_view content) {
    Replace(file, [content](const fs::path& beside) { WriteSafely(beside, content); });
}

void Files::Copy(const fs::path& from, const fs::path& to) {
    Replace(to, [&from](const fs::path& beside) {
        fs::copy_file(from, beside, fs::copy_options::overwrite_existing);
    });
}

void Files::SetAside(const fs::path& file) {
    fs::path kept = file;
    for (int copy = 1; fs::exists(kept); ++copy) {
        const std::string number = copy == 1 ? "" : std::to_string(copy);
        kept.replace_filename(file.stem().string() + ".broken" + number + file.extension().string());
    }
    std::error_code error;
    fs::rename(file, kept, error);
    Debug::LogError(file.string() + " can't be read; "
                    + (error ? error.message() : "it is kept as " + kept.filename().string()));
}

std::string Files::SafeName(std::string_view name) {
    std::string safe(name.substr(name.find_last_of("/\\") + 1));
    for (char& letter : safe) {
        if (!std::isalnum(static_cast<unsigned char>(letter)) && letter != '-' && letter != '.') letter = '_';
    }
    if (safe.empty() || safe.front() == '.') safe.insert(0, "_");
    return safe;
}
