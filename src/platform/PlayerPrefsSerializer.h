// Whole records among the preferences.
#pragma once

#include "platform/Base64.h"
#include "platform/Json.h"
#include "platform/Preferences.h"

#include <optional>

namespace PlayerPrefsSerializer {

template <records::Record T>
void Save(std::string_view key, const T& record) {
    Preferences::Set(key, base64::encode(json::write(record).dump()));
}

// Nothing when the key is missing; throws std::runtime_error for what is no such record.
template <records::Record T>
std::optional<T> Load(std::string_view key) {
    if (!Preferences::Has(key)) return std::nullopt;
    const std::string text = base64::decode(Preferences::GetString(key));
    return json::read<T>(json::fromOutside(text));
}

} // namespace PlayerPrefsSerializer
