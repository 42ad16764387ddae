#include "persistence/SaveFile.h"

#include "platform/Files.h"

#include <zip.h>

#include <array>
#include <cerrno>
#include <memory>
#include <stdexcept>
#include <system_error>

namespace {

void Check(bool isDone, const char* what) {
    if (!isDone) throw std::runtime_error(what);
}

// What can't be opened or read may be whole.
void CheckReach(const std::filesystem::path& file, int fault) {
    if (fault == ZIP_ER_OPEN || fault == ZIP_ER_READ || fault == ZIP_ER_SEEK)
        throw std::filesystem::filesystem_error("can't be read", file,
                                                std::error_code(errno, std::generic_category()));
}

template <auto release>
struct With {
    template <class Handle>
    void operator()(Handle* handle) const {
        release(handle);
    }
};
using Source = std::unique_ptr<zip_source_t, With<zip_source_free>>;
using Archive = std::unique_ptr<zip_t, With<zip_discard>>;
using OpenEntry = std::unique_ptr<zip_file_t, With<zip_fclose>>;

std::string ReadAll(zip_source_t* source) {
    zip_stat_t size;
    Check(zip_source_stat(source, &size) == 0 && zip_source_open(source) == 0, "no packed data");
    std::string content(size.size, '\0');
    const zip_int64_t read = zip_source_read(source, content.data(), content.size());
    zip_source_close(source);
    Check(read == static_cast<zip_int64_t>(content.size()), "packed data is incomplete");
    return content;
}

std::string Pack(std::span<const SaveFile::Entry> entries) {
    constexpr int Quick = 1; // a better compression takes three times as long and saves a sixth
    const Source packed(zip_source_buffer_create(nullptr, 0, 0, nullptr));
    Check(packed != nullptr, "no memory to pack into");
    zip_source_keep(packed.get()); // closing the archive lets go of it once
    Archive archive(zip_open_from_source(packed.get(), ZIP_TRUNCATE, nullptr));
    Check(archive != nullptr, "nothing can be packed");
    for (const auto& [tag, content] : entries) {
        zip_source_t* source = zip_source_buffer(archive.get(), content.data(), content.size(), 0);
        const zip_int64_t place = zip_file_add(archive.get(), tag, source, ZIP_FL_ENC_UTF_8);
        Check(place >= 0, "an entry can't be packed");
        zip_set_file_compression(archive.get(), static_cast<zip_uint64_t>(place), ZIP_CM_DEFLATE, Quick);
    }
    Check(zip_close(archive.get()) == 0, "the entries can't be packed");
    archive.release();
    return ReadAll(packed.get());
}

} // namespace

void SaveFile::Write(const std::filesystem::path& file, std::span<const Entry> entries) {
    Files::Write(file, Pack(entries));
}

std::string SaveFile::Read(const std::filesystem::path& file, const char* tag) {
    int fault = ZIP_ER_OK;
    const Archive archive(zip_open(file.c_str(), ZIP_RDONLY, &fault));
    CheckReach(file, fault);
    Check(archive != nullptr, "this is no save file");
    const OpenEntry entry(zip_fopen(archive.get(), tag, 0));
    if (!entry) CheckReach(file, zip_error_code_zip(zip_get_error(archive.get())));
    Check(entry != nullptr, "an entry is missing");
    std::string content;
    std::array<char, 1 << 16> part;
    while (const zip_int64_t size = zip_fread(entry.get(), part.data(), part.size())) {
        if (size < 0) CheckReach(file, zip_error_code_zip(zip_file_get_error(entry.get())));
        Check(size > 0, "an entry is damaged");
        content.append(part.data(), static_cast<std::size_t>(size));
        Check(content.size() <= Files::SizeLimit, "an entry is too large");
    }
    return content;
}
