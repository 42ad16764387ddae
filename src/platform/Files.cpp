#include "platform/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>
#include <sstream>
#include <stdexcept>
#include <vector>

namespace fs = std::filesystem;

namespace {

fs::path dataFolder;

fs::path DefaultDataFolder() {
    if (const char* own = std::getenv("GAME_DATA_FOLDER")) return own;
    if (const char* data = std::getenv("XDG_DATA_HOME")) return fs::path(data) / "clubmanager";
    const char* home = std::getenv("HOME");
    return fs::path(home ? home : ".") / ".local/share/clubmanager";
}

std::vector<fs::path> ResourceFolders() {
    std::vector<fs::path> folders;
    std::error_code error;
    const fs::path program = fs::read_symlink("/proc/self/exe", error);
    if (!error) folders.push_back(program.parent_path() / "resources");
    std::istringstream list(RESOURCE_FOLDERS);
    for (std::string folder; std::getline(list, folder, ':');) folders.emplace_back(folder);
    return folders;
}

[[noreturn]] void Fail(const fs::path& file) {
    throw std::runtime_error("can't write " + file.string());
}

} // namespace

fs::path Files::DataFolder() {
    if (dataFolder.empty()) dataFolder = DefaultDataFolder();
    fs::create_directories(dataFolder);
    return dataFolder;
}

void Files::UseDataFolder(fs::path folder) {
    dataFolder = std::move(folder);
}

std::optional<fs::path> Files::FindResource(std::string_view name) {
    static const std::vector<fs::path> folders = ResourceFolders();
    const fs::path relative = fs::path(name).lexically_normal();
    if (relative.is_absolute() || *relative.begin() == "..") return std::nullopt;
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

std::optional<std::string> Files::Read(const fs::path& file) {
    std::error_code error;
    const auto size = fs::file_size(file, error);
    if (error || size > SizeLimit) return std::nullopt;
    std::ifstream stream(file, std::ios::binary);
    std::string content(size, '\0');
    stream.read(content.data(), static_cast<std::streamsize>(size));
    if (!stream) return std::nullopt;
    return content;
}

void Files::Write(const fs::path& file, std::string_view content) {
    fs::path beside = file;
    beside += ".new";
    const int descriptor = open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (descriptor < 0) Fail(file);
    while (!content.empty()) {
        const ssize_t written = write(descriptor, content.data(), content.size());
        if (written <= 0) {
            close(descriptor);
            Fail(file);
        }
        content.remove_prefix(static_cast<std::size_t>(written));
    }
    const bool safe = fsync(descriptor) == 0;
    if (close(descriptor) != 0 || !safe) Fail(file);
    std::error_code error;
    fs::rename(beside, file, error);
    if (error) Fail(file);
}
