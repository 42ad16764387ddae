// How a region writes numbers, dates and times.
#pragma once

#include <string>

struct Culture {
    std::string Language = "en";
    std::string DecimalPoint = ".";
    std::string Thousands = ",";
    std::string DateSeparator = "/";
    std::string TimeSeparator = ":";

    static Culture Of(const std::string& locale); // "de-DE"

    // The region that the person's device is set to; Britain until the game asks the device.
    static const Culture& Device();
    static void FollowDevice();
    static std::string DeviceLocale(); // "en-GB"

    std::string Number(double value) const;      // "1,234"
    std::string TwoDecimals(double value) const; // "6.50"
    std::string ShortNumber(double value) const; // two decimals at most, none that are zero: "1.5"
    std::string Exact(double value) const;       // every digit that counts: "3,023.685"
};
