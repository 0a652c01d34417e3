// Reads an ogg file as 16-bit samples, piece by piece. Only mono and stereo files are taken.
#pragma once

#include <vorbis/vorbisfile.h>

#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>

class OggReader {
public:
    // Nothing, and a line in the log, for a file that can't be played.
    static std::unique_ptr<OggReader> open(const std::filesystem::path& path);
    ~OggReader();

    int channels() const { return channels_; }
    int rate() const { return rate_; }
    double seconds();

    // Fills `samples` (channels interleaved) as far as the file reaches; answers how many it filled.
    size_t read(std::span<int16_t> samples);
    void rewind();

private:
    OggReader() = default;

    OggVorbis_File file_{};
    int channels_ = 0;
    int rate_ = 0;
};
