// Pictures from web addresses. Each is fetched once: the program keeps it in memory, and one that has a file
// of its own also on the device.
//
//     WebPictures::Get(address, [](const std::string& picture) { ... }); // its file; empty when there is
//     none
#pragma once

#include <filesystem>
#include <functional>
#include <string>

namespace WebPictures {
void Get(const std::string& address, std::function<void(const std::string& picture)> whenThere);

// Where files are kept from now on. Until there is a folder, memory has to do.
void UseFolder(std::filesystem::path folder);
void KeepAs(const std::string& address, const std::string& file); // "Clubs/385.png" in the folder
} // namespace WebPictures
