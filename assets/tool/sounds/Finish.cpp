/*
 * Prepares finished waves for playing and encodes them as Ogg Vorbis. Trimming, loop closing and
 * levelling change the samples in place, while writing only reads them. Levelling measures all
 * channels first and then applies one gain to them, so the balance between left and right is kept
 * apart from the bending of peaks.
 */
#include "sounds/Finish.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <stdexcept>

namespace kit {

void trim(Wave& wave) {
    // The silence threshold is relative to the peak, so quiet sounds are cut like loud ones. In an
    // all-zero wave nothing is below 0 and its length stays.
    float peak = 0;
    for (float sample : wave) peak = std::max(peak, std::abs(sample));
    while (!wave.empty() && std::abs(wave.back()) < 0.003 * peak) wave.pop_back();
    // The ramps take 44 and 882 samples, or the whole wave if it is shorter. The outermost sample
    // at either end becomes exactly 0.
    const size_t in = std::min<size_t>(toFrames(0.001), wave.size());
    const size_t out = std::min(toFrames(0.02), wave.size());
    for (size_t i = 0; i < in; ++i) wave[i] *= static_cast<float>(i) / static_cast<float>(in);
    for (size_t i = 0; i < out; ++i)
        wave[wave.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(out);
}

void closeLoop(Wave& wave, double seconds) {
    const size_t turn = toFrames(seconds);
    // Without sound beyond the turn there would be nothing to blend into the beginning.
    if (turn == 0 || wave.size() <= turn)
        throw std::invalid_argument("a loop needs more sound than its length");
    const size_t blend = std::min(wave.size() - turn, turn);
    // Noise and noise add up weaker than a tone and itself: how alike the two are decides the blend's gain.
    double alike = 0, power = 1e-9;
    for (size_t i = 0; i < blend; ++i) {
        // Divided by the mean power of both stretches, this sum becomes 1 for equal stretches and
        // about 0 for unrelated noise. The tiny start value of power prevents a division by zero
        // in silence.
        alike += wave[i] * wave[turn + i];
        power += 0.5 * (wave[i] * wave[i] + wave[turn + i] * wave[turn + i]);
    }
    // Negative likeness counts as 0, since at -1 the root below would be 0 in the middle of the
    // blend.
    alike = std::clamp(alike / power, 0.0, 1.0);
    for (size_t i = 0; i < blend; ++i) {
        double in = static_cast<double>(i) / static_cast<double>(blend), out = 1 - in;
        // Halfway, equal stretches get gain 1 / sqrt(0.25 + 0.25 + 0.5) = 1, unrelated ones 1 /
        // sqrt(0.5), about 1.41.
        double gain = 1 / std::sqrt(in * in + out * out + 2 * alike * in * out);
        // At i = 0 only wave[turn] is heard, the sample that naturally follows the loop's last
        // one. This has to happen before the resize drops that tail.
        wave[i] = static_cast<float>(gain * (in * wave[i] + out * wave[turn + i]));
    }
    wave.resize(turn);
    // A loop that begins at its stillest moment starts without a click.
    size_t still = 0;
    double least = 1e9;
    for (size_t i = 0; i < turn; ++i) {
        double unrest = std::abs(wave[i]) + std::abs(wave[(i + 1) % turn]);
        if (unrest < least) {
            least = unrest;
            still = i;
        }
    }
    // Rotating keeps the circular order, so the new end and beginning were neighbours already.
    std::rotate(wave.begin(), wave.begin() + static_cast<std::ptrdiff_t>(still), wave.end());
}

void levelOut(std::vector<Wave>& channels, double decibels) {
    constexpr double loudness = 0.16, highestPeak = 0.72, mostOverPeak = 1.6;
    // The ear hears little below 200 Hz and adds up what comes within a tenth of a second.
    const double window = toFrames(0.1);
    double loudest = 1e-9, peak = 1e-9;
    for (const Wave& wave : channels) {
        // A fresh filter for each channel keeps the end of one from leaking into the measurement
        // of the next.
        Filter ear;
        ear.set(200, 0.7);
        double power = 0;
        for (float sample : wave) {
            ear.feed(sample);
            // A running mean that forgets older sound at a rate of 1 / 4410 a sample, so short
            // clicks count for little.
            power += (ear.high() * ear.high() - power) / window;
            loudest = std::max(loudest, power);
            peak = std::max(peak, std::abs(static_cast<double>(sample)));
        }
    }
    // The second limit lets peaks reach 1.6 * 0.72 = 1.152 at most before bending, so a sound of
    // lone clicks isn't driven far into the bend. The decibels come after it and may go beyond.
    double gain = std::min(loudness / std::sqrt(loudest), mostOverPeak * highestPeak / peak);
    gain *= std::pow(10, decibels / 20);
    // Single peaks above the limit are bent instead of turning the whole sound down.
    for (Wave& wave : channels)
        for (float& sample : wave) {
            // Small samples pass almost unchanged, while large ones approach 0.72 without passing
            // it: x = 1 gives about 0.89 of the limit, x = 1.6 about 0.99.
            double x = gain * sample / highestPeak;
            sample = static_cast<float>(highestPeak * x / std::pow(1 + std::pow(std::abs(x), 6), 1.0 / 6));
        }
}

void writeOgg(const std::filesystem::path& path, const std::vector<Wave>& channels, double quality) {
    std::filesystem::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary);
    auto write = [&](const ogg_page& page) {
        file.write(reinterpret_cast<const char*>(page.header), page.header_len);
        file.write(reinterpret_cast<const char*>(page.body), page.body_len);
    };

    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, static_cast<long>(channels.size()), sampleRate,
                               static_cast<float>(quality)))
        throw std::runtime_error(path.string() + ": the encoder refuses the format");
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state encoder;
    vorbis_analysis_init(&encoder, &info);
    vorbis_block block;
    vorbis_block_init(&encoder, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);  // always the same serial number: equal sounds are equal files

    ogg_packet packets[3];
    // The three header packets must come first, and flushing them ends their page, so that the
    // audio starts on a new one as Ogg Vorbis demands.
    vorbis_analysis_headerout(&encoder, &comment, &packets[0], &packets[1], &packets[2]);
    for (ogg_packet& packet : packets) ogg_stream_packetin(&stream, &packet);
    ogg_page page;
    while (ogg_stream_flush(&stream, &page)) write(page);

    // The first channel sets the length, so there must be at least one and the others must not be
    // shorter.
    const size_t frames = channels[0].size();
    constexpr size_t chunk = 4096;
    for (size_t at = 0;; at += chunk) {
        // A count of 0 tells the encoder that the sound is over, so the loop makes one more pass
        // after the last samples: 10000 frames go in as 4096, 4096, 1808 and 0.
        size_t count = at < frames ? std::min(chunk, frames - at) : 0;
        if (count > 0) {
            float** buffer = vorbis_analysis_buffer(&encoder, static_cast<int>(count));
            for (size_t channel = 0; channel < channels.size(); ++channel)
                std::copy_n(channels[channel].begin() + static_cast<std::ptrdiff_t>(at), count,
                            buffer[channel]);
        }
        vorbis_analysis_wrote(&encoder, static_cast<int>(count));
        while (vorbis_analysis_blockout(&encoder, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&encoder, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page)) write(page);
            }
        }
        if (count == 0) break;
    }
    while (ogg_stream_flush(&stream, &page)) write(page);

    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&encoder);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    // A stream keeps its failed state, so this one test also catches a file that didn't open and
    // earlier failed writes.
    if (!file.flush()) throw std::runtime_error(path.string() + ": can't be written");
}

}  // namespace kit
