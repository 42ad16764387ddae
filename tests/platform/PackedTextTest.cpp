#include "platform/PackedText.h"

#include "platform/Base64.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace {

std::string WithLength(std::string packed, char lowest, char highest) {
    std::string bytes = base64::decode(packed);
    bytes[0] = lowest;
    bytes[3] = highest;
    return base64::encode(bytes);
}

} // namespace

TEST(PackedText, ComesBackAsItWas) {
    const std::string log = [] {
        std::string lines;
        for (int i = 0; i < 5'000; ++i) lines += "Zwölfter Spieltag: 2-1\n";
        return lines;
    }();
    for (const std::string& text : {std::string(), std::string("a"), std::string("\0b", 2), log})
        EXPECT_EQ(DecompressString(CompressString(text)), text);
    EXPECT_LT(CompressString(log).size(), log.size() / 50);
}

TEST(PackedText, ReadsWhatOthersHavePacked) {
    EXPECT_EQ(DecompressString("CgAAAB+LCAAAAAAAAgMLTk3Oz0tRyElNBwBGQyjwCgAAAA=="), "Second leg");
}

TEST(PackedText, RefusesDamage) {
    const std::string packed = CompressString("Second leg"), bytes = base64::decode(packed);
    std::string broken = bytes;
    broken[broken.size() - 6] ^= 1; // the checksum
    for (const std::string& damaged :
         {std::string(), std::string("no Base64!"), base64::encode("abc"), base64::encode(broken),
          base64::encode(bytes.substr(0, bytes.size() / 2)), WithLength(packed, 9, 0),
          WithLength(packed, 11, 0), WithLength(packed, 10, 127), WithLength(packed, 10, -1)})
        EXPECT_THROW(DecompressString(damaged), std::runtime_error) << damaged;
}
