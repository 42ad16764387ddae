// The manager's profile changes on each of his devices, and not every change reaches the server at once.
#pragma once

#include <nlohmann/json_fwd.hpp>

namespace UnsavedChanges {
// To the profile as the server has it `now`, adds what is new `here` since it was as `before`.
void Add(nlohmann::ordered_json& now, const nlohmann::ordered_json& before,
         const nlohmann::ordered_json& here);
} // namespace UnsavedChanges
