/*
 * Decodes through vorbisfile. The format is checked once, at opening, so that callers can count on
 * one rate and on one or two channels to the end. A read that falls short tells them that the
 * track is over, and rewind lets them start again.
 */
#include "sound/OggReader.h"

#include <bit>

#include "base/Log.h"

std::unique_ptr<OggReader> OggReader::open(const std::filesystem::path& path) {
    // Owned from the start, so that each early return also clears file_ through the destructor.
    std::unique_ptr<OggReader> reader(new OggReader);
    if (ov_fopen(path.c_str(), &reader->file_) != 0) {
        logWarning("%s is no ogg file", path.c_str());
        return nullptr;
    }
    const vorbis_info* info = ov_info(&reader->file_, 0);
    // A file of several streams may change its format on the way.
    bool fits = ov_streams(&reader->file_) == 1 && info->channels >= 1 && info->channels <= 2 &&
                info->rate >= 4000 && info->rate <= 192000;
    if (!fits) {
        logWarning("%s is neither plain mono nor stereo", path.c_str());
        return nullptr;
    }
    reader->channels_ = info->channels;
    reader->rate_ = static_cast<int>(info->rate);
    return reader;
}

OggReader::~OggReader() { ov_clear(&file_); }

double OggReader::seconds() { return ov_time_total(&file_, -1); }

size_t OggReader::read(std::span<int16_t> samples) {
    constexpr int bigEndian = std::endian::native == std::endian::big;
    auto bytes = std::as_writable_bytes(samples);
    size_t filled = 0;
    // One ov_read gives only a part of what is asked for, hence the loop. The end of the file and
    // errors other than a hole both end it, and what was read until then counts.
    while (filled < bytes.size()) {
        int stream = 0;
        auto room = static_cast<int>(bytes.size() - filled);
        long got = ov_read(&file_, reinterpret_cast<char*>(&bytes[filled]), room, bigEndian, 2, 1, &stream);
        if (got == OV_HOLE) continue;  // a damaged spot; the sound goes on after it
        if (got <= 0) break;
        filled += static_cast<size_t>(got);
    }
    return filled / sizeof(int16_t);
}

void OggReader::rewind() { ov_pcm_seek(&file_, 0); }
