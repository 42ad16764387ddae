#include "platform/Files.h"

#include "platform/Log.h"

#include <fcntl.h>
#include <pwd.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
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

// A relative folder lies at home, wherever the program was started: that may be among the game's sources.
// Where somebody has begun to play there, he goes on.
fs::path DefaultDataFolder() {
    const passwd* user = getpwuid(getuid());
    const fs::path home = Setting("HOME", user ? user->pw_dir : "/"), own = Setting("GAME_DATA_FOLDER", "");
    if (own.empty()) return home / Setting("XDG_DATA_HOME", ".local/share") / "clubmanager";
    std::error_code none;
    return fs::exists(own / "preferences.json", none) ? fs::absolute(own) : home / own;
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

void Files::CheckDataFolder() {
    constexpr const char* Precious[] = {"account", "players", "preferences", "user", "KXD_"};
    for (const auto& file : fs::directory_iterator(DataFolder())) {
        const std::string name = file.path().filename();
        const bool isPrecious =
            std::ranges::any_of(Precious, [&name](const char* begin) { return name.starts_with(begin); });
        if (isPrecious && access(file.path().c_str(), R_OK) != 0 && errno == EACCES)
            throw fs::filesystem_error("can't be opened", file,
                                       std::make_error_code(std::errc::permission_denied));
    }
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
    try {
        return ReadKept(file, limit);
    } catch (const fs::filesystem_error&) {
        return std::nullopt;
    }
}

std::optional<std::string> Files::ReadKept(const fs::path& file, std::size_t limit) {
    if (!fs::exists(file)) return std::nullopt;
    const auto size = fs::file_size(file);
    if (size > limit) return std::nullopt;
    errno = 0;
    std::ifstream stream(file, std::ios::binary);
    std::string content(size, '\0');
    if (!stream.read(content.data(), static_cast<std::streamsize>(size)))
        throw fs::filesystem_error("can't be read", file, std::error_code(errno, std::generic_category()));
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
