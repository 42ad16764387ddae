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
    packed.resize(LengthBytes + deflateBound(&stream, stream.avail_in));
    stream.next_out = Data(packed) + LengthBytes;
    stream.avail_out = static_cast<uInt>(packed.size() - LengthBytes);
    Check(deflate(&stream, Z_FINISH) == Z_STREAM_END);
    packed.resize(LengthBytes + stream.total_out);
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
    std::array<char, 16384> part;
    int state = Z_OK;
    while (state == Z_OK && text.size() <= length) {
        stream.next_out = reinterpret_cast<Bytef*>(part.data());
        stream.avail_out = part.size();
        state = inflate(&stream, Z_NO_FLUSH);
        text.append(part.data(), part.size() - stream.avail_out);
    }
    Check(state == Z_STREAM_END && text.size() == length);
    return text;
}
