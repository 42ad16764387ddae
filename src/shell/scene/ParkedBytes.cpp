#include "shell/scene/ParkedBytes.h"

#include <cstdio>

#include <sys/mman.h>

namespace shell {

ParkedBytes::ParkedBytes(const void* bytes, qsizetype size) : size(size) {
    constexpr qsizetype WorthIt = 1 << 20;
    const auto length = static_cast<std::size_t>(size);
    std::FILE* const file =
        size < WorthIt ? nullptr : std::tmpfile(); // without a name: it ends with the mapping
    if (file && std::fwrite(bytes, 1, length, file) == length && std::fflush(file) == 0) {
        void* const place = mmap(nullptr, length, PROT_READ, MAP_PRIVATE, fileno(file), 0);
        if (place != MAP_FAILED) mapped = place;
    }
    if (file) std::fclose(file);
    if (!mapped) kept = QByteArray(static_cast<const char*>(bytes), size);
}

ParkedBytes::~ParkedBytes() {
    if (mapped) munmap(mapped, static_cast<std::size_t>(size));
}

QByteArray ParkedBytes::view() const {
    return mapped ? QByteArray::fromRawData(static_cast<const char*>(mapped), size) : kept;
}

void ParkedBytes::rest() const {
    if (mapped) madvise(mapped, static_cast<std::size_t>(size), MADV_DONTNEED);
}

} // namespace shell
