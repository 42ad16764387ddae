// The dialog in which a free pack opens.
#pragma once

#include <nlohmann/json_fwd.hpp>

namespace PackModal {
void Open(double patience = 10); // seconds in which it can't be closed unless the answer comes
void Show(const nlohmann::ordered_json& items);
void Close(); // nothing came
} // namespace PackModal
