// The dialog in which a free pack opens.
#pragma once

#include <nlohmann/json_fwd.hpp>

namespace PackModal {
void Open(); // it waits for the answer
void Show(const nlohmann::ordered_json& items);
void Close(); // nothing came
} // namespace PackModal
