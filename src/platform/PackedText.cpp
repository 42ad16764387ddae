#include "platform/PackedText.h"

#include "platform/Base64.h"

#include <zlib.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <stdexcept>

namespace {

constexpr int Gzip = 15 + 16; // the largest window, with the header of a gzip file
constexpr std::size_t LengthBytes = 4;

Bytef* Data(std::string_view bytes) {
    return reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
}

void Check(bool fine) {
    if (!fine) throw std::runtime_error("no packed text");
}

class Stream : public z_stream {
  public:
    Stream(int (*end)(z_stream*), std::string_view input) : z_stream{}, end(end) {
        next_in = Data(input);
        avail_in = static_cast<uInt>(input.size());
    }
    ~Stream() { end(this); }
    Stream(const Stream&) = delete;
    Stream& operator=(const Stream&) = delete;

    // Adds what comes out to the text; false when there is no end before this length.
    bool Append(int (*step)(z_stream*, int), int flush, std::string& text, std::size_t length) {
        std::array<char, 16384> part;
        int state = Z_OK;
        while (state == Z_OK && text.size() <= length) {
            next_out = reinterpret_cast<Bytef*>(part.data());
            avail_out = part.size();
            state = step(this, flush);
            text.append(part.data(), part.size() - avail_out);
        }
        return state == Z_STREAM_END;
    }

  private:
    int (*end)(z_stream*);
};

} // namespace

std::string CompressString(std::string_view text) {
    Check(text.size() <= INT32_MAX);
    std::string packed;
    for (std::size_t i = 0; i < LengthBytes; ++i) packed += static_cast<char>(text.size() >> (8 * i));

    Stream stream(deflateEnd, text);
    Check(deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, Gzip, 8, Z_DEFAULT_STRATEGY) == Z_OK);
    Check(stream.Append(deflate, Z_FINISH, packed, packed.max_size()));
    return base64::encode(packed);
}

// The told length is only believed as far as the text really comes.
std::string DecompressString(std::string_view packed) {
    const std::string bytes = base64::decode(packed);
    Check(bytes.size() >= LengthBytes);
    std::size_t length = 0;
    for (std::size_t i = 0; i < LengthBytes; ++i)
        length |= std::size_t{static_cast<unsigned char>(bytes[i])} << (8 * i);

    Stream stream(inflateEnd, std::string_view(bytes).substr(LengthBytes));
    Check(inflateInit2(&stream, Gzip) == Z_OK);
    std::string text;
    Check(stream.Append(inflate, Z_NO_FLUSH, text, length) && text.size() == length);
    return text;
}
