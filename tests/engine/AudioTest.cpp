/*
 * Plays effects and music without a listener and checks how long they last, how pauses combine,
 * which sound gives way and what is logged on failure. The sounds are made on the spot: a sine
 * wave is encoded as Ogg Vorbis and written to a folder that serves as asset root. The tests move
 * time themselves by ticking the audio, so seconds of sound need no waiting. Files, roots and
 * silent mode are set up before audio() is first used, and the shared instances are dropped after
 * each test.
 */
#include "sound/Audio.h"

#include <gtest/gtest.h>
#include <vorbis/vorbisenc.h>

#include <cmath>
#include <set>

#include "TestFolder.h"
#include "files/Files.h"

namespace {

// Header and body lie in separate memory that belongs to the ogg library, so both are copied at
// once, in file order.
void append(std::string& out, const ogg_page& page) {
    out.append(reinterpret_cast<const char*>(page.header), static_cast<size_t>(page.header_len));
    out.append(reinterpret_cast<const char*>(page.body), static_cast<size_t>(page.body_len));
}

// A low hum as an ogg file.
std::string hum(float seconds, int channels = 1) {
    constexpr int rate = 8000;
    vorbis_info info;
    vorbis_dsp_state coder;
    vorbis_block block;
    vorbis_comment comment;
    ogg_stream_state stream;
    ogg_packet packets[3];
    ogg_page page;
    vorbis_info_init(&info);
    vorbis_encode_init_vbr(&info, channels, rate, 0.1f);
    vorbis_comment_init(&comment);
    vorbis_analysis_init(&coder, &info);
    vorbis_block_init(&coder, &block);
    // The serial number only has to tell streams in one file apart, and there is just one.
    ogg_stream_init(&stream, 1);

    std::string out;
    // Vorbis needs these three header packets ahead of any sound. Flushing them out below makes
    // the sound start on a page of its own, as the format demands.
    vorbis_analysis_headerout(&coder, &comment, &packets[0], &packets[1], &packets[2]);
    for (ogg_packet& packet : packets) ogg_stream_packetin(&stream, &packet);
    while (ogg_stream_flush(&stream, &page)) append(out, page);

    // Counted per channel: half a second makes 4000.
    const int frames = static_cast<int>(std::lround(seconds * rate));
    float** samples = vorbis_analysis_buffer(&coder, frames);
    for (int channel = 0; channel < channels; ++channel) {
        // A step of 0.1 radians at 8000 samples a second is a tone of about 127 Hz.
        for (int i = 0; i < frames; ++i) samples[channel][i] = 0.3f * std::sin(0.1f * static_cast<float>(i));
    }
    vorbis_analysis_wrote(&coder, frames);
    // Zero frames mark the end of the stream. Without it the encoder would keep waiting for more
    // samples and hold back the last blocks.
    vorbis_analysis_wrote(&coder, 0);
    while (vorbis_analysis_blockout(&coder, &block) == 1) {
        // Null because the packets are fetched from the bitrate engine in the loop below, not from
        // the analysis.
        vorbis_analysis(&block, nullptr);
        vorbis_bitrate_addblock(&block);
        while (vorbis_bitrate_flushpacket(&coder, &packets[0])) ogg_stream_packetin(&stream, &packets[0]);
    }
    while (ogg_stream_flush(&stream, &page)) append(out, page);

    // The info goes last, since the coder and the block refer to it.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&coder);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return out;
}

class AudioTest : public testing::Test {
protected:
    AudioTest() {
        folder_.write("short.ogg", hum(0.5f));
        folder_.write("stereo.ogg", hum(1, 2));
        folder_.write("broken.ogg", "no sound at all");
        files().setAssetRoots({folder_.path()});
        Audio::setSilent(true);
    }
    // Runs before the members are destroyed, so the folder is still there while the audio goes.
    ~AudioTest() override { sharedInstances::reset(); }

    void pass(float seconds) {
        // Rounded, because a product such as 0.7f * 60 may fall just below a whole number and lose
        // a tick when cut off.
        for (int ticks = static_cast<int>(std::lround(seconds * 60)); ticks > 0; --ticks)
            audio().tick(1.0f / 60);
    }

    TestFolder folder_;
    LogLines log_;
};

}  // namespace

TEST_F(AudioTest, EffectsLastAsLongAsTheySound) {
    struct {
        std::string file;
        EffectOptions options;
        // In seconds of ticked time. Double pitch halves 0.5 to 0.25, and 1000 stands for a loop
        // that doesn't end.
        float endsAfter;
    } cases[] = {
        {"short.ogg", {}, 0.5f},
        {"short.ogg", {.pitch = 2}, 0.25f},
        {"stereo.ogg", {.pan = -1}, 1.0f},
        {"short.ogg", {.loop = true}, 1000.0f},
    };
    for (const auto& [file, options, endsAfter] : cases) {
        SoundHandle handle = audio().playEffect(file, options);
        // Looks 0.05 seconds before the end and again 0.05 after it. The cap of 3 keeps the loop's
        // case short.
        pass(std::min(endsAfter, 3.0f) - 0.05f);
        EXPECT_TRUE(audio().isPlaying(handle)) << file << endsAfter;
        pass(0.1f);
        EXPECT_EQ(audio().isPlaying(handle), endsAfter > 3) << file << endsAfter;
    }
}

TEST_F(AudioTest, PausedEffectsWaitAndStoppedOnesAreGone) {
    SoundHandle waiting = audio().playEffect("short.ogg");
    // Holds only what is playing now: the effect started next runs out within the second, while
    // this one keeps its place.
    audio().pauseAllEffects();
    SoundHandle later = audio().playEffect("short.ogg");
    pass(1);
    EXPECT_TRUE(audio().isPlaying(waiting));
    EXPECT_FALSE(audio().isPlaying(later));
    audio().resumeAllEffects();
    EXPECT_FALSE(audio().isPlaying(later));
    // 0.4 and then 0.2 seconds pass the length of 0.5 only if the paused second wasn't counted.
    pass(0.4f);
    EXPECT_TRUE(audio().isPlaying(waiting));
    pass(0.2f);
    EXPECT_FALSE(audio().isPlaying(waiting));

    SoundHandle next = audio().playEffect("short.ogg");
    // A handle whose sound has ended must not reach the newer one, and neither must 0, the handle
    // of a failed start.
    audio().stopEffect(waiting);
    audio().stopEffect(0);
    EXPECT_TRUE(audio().isPlaying(next));
    SoundHandle other = audio().playEffect("stereo.ogg");
    // Unloading ends the sounds of that file and leaves the other file's alone.
    audio().unloadEffect("short.ogg");
    EXPECT_FALSE(audio().isPlaying(next));
    EXPECT_TRUE(audio().isPlaying(other));
    audio().stopEffect(other);
    EXPECT_FALSE(audio().isPlaying(other));
}

TEST_F(AudioTest, APauseOfTheWholeLeavesWhatWasPausedBefore) {
    SoundHandle silenced = audio().playEffect("short.ogg");
    audio().playMusic("stereo.ogg", true);
    audio().pauseAllEffects();
    audio().pauseMusic();
    // Started after the pause of the effects, so it is the only sound that the pause of the whole
    // actually stops.
    SoundHandle heard = audio().playEffect("short.ogg");
    audio().pause();
    // Twice the sound's length, so still playing afterwards shows that its time stood still.
    pass(1);
    EXPECT_TRUE(audio().isPlaying(heard));
    audio().resume();
    pass(1);
    EXPECT_FALSE(audio().isPlaying(heard));
    // resume() must not wake what was paused on its own before, neither this effect nor the music.
    EXPECT_TRUE(audio().isPlaying(silenced));
    EXPECT_FALSE(audio().isMusicPlaying());
}

TEST_F(AudioTest, TheOldestEffectGivesWayButNoLoop) {
    SoundHandle loop = audio().playEffect("short.ogg", {.loop = true});
    SoundHandle oldest = audio().playEffect("short.ogg");
    std::set<SoundHandle> handles = {0, loop, oldest};
    SoundHandle newest = 0;
    // No time passes in this loop, so no effect runs out and the oldest can only vanish by giving
    // way.
    for (int i = 0; i < 300; ++i) {
        newest = audio().playEffect("short.ogg");
        // The set starts with 0, so this checks both that each start succeeds and that no handle
        // comes twice.
        EXPECT_TRUE(handles.insert(newest).second);
    }
    EXPECT_TRUE(audio().isPlaying(loop));
    EXPECT_TRUE(audio().isPlaying(newest));
    EXPECT_FALSE(audio().isPlaying(oldest));
}

TEST_F(AudioTest, PreloadedEffectsPlayAndLeaveAtAnyMoment) {
    const std::string sound = hum(0.2f);
    for (int i = 0; i < 60; ++i) folder_.write(std::to_string(i) + ".ogg", sound);
    files().setAssetRoots({folder_.path()});
    for (int i = 0; i < 60; ++i) audio().preloadEffect(std::to_string(i) + ".ogg");
    // Plays the 30 odd files, last one first, right after the preloads were asked for.
    for (int i = 59; i >= 0; i -= 2) EXPECT_NE(audio().playEffect(std::to_string(i) + ".ogg"), 0u);
    // Hits files that are playing as well as even ones that were only preloaded. None of it may
    // log a line.
    for (int i = 0; i < 40; ++i) audio().unloadEffect(std::to_string(i) + ".ogg");
    EXPECT_TRUE(log_.take().empty());
}

TEST_F(AudioTest, MusicPlaysToItsEndOrForEver) {
    audio().setMusicVolume(0.7f);
    audio().playMusic("stereo.ogg", false);
    pass(0.5f);
    audio().pauseMusic();
    EXPECT_FALSE(audio().isMusicPlaying());
    // Longer than the whole piece, but paused: 0.5 + 0.4 seconds are played by the next check, and
    // 1.1 of 1 by the last.
    pass(2);
    audio().resumeMusic();
    pass(0.4f);
    EXPECT_TRUE(audio().isMusicPlaying());
    EXPECT_EQ(audio().musicFile(), "stereo.ogg");
    pass(0.2f);
    EXPECT_FALSE(audio().isMusicPlaying());
    EXPECT_EQ(audio().musicFile(), "");

    audio().playMusic("short.ogg", true);
    // One tick that spans 60 rounds of the half-second loop, which must go on all the same.
    audio().tick(30);
    EXPECT_TRUE(audio().isMusicPlaying());
    // Set before the first piece, the volume must outlast the change to the second.
    EXPECT_EQ(audio().musicVolume(), 0.7f);
    audio().stopMusic();
    EXPECT_FALSE(audio().isMusicPlaying());
}

TEST_F(AudioTest, WhatCannotBePlayedIsOneLine) {
    for (std::string file : {"broken.ogg", "missing.ogg"}) {
        // Three failed starts answer 0 each but log a single line between them.
        for (int i = 0; i < 3; ++i) EXPECT_EQ(audio().playEffect(file), 0u);
        auto lines = log_.take();
        ASSERT_EQ(lines.size(), 1u) << file;
        EXPECT_NE(lines[0].find(file), std::string::npos);

        audio().playMusic(file, true);
        EXPECT_FALSE(audio().isMusicPlaying());
        // take() has emptied the log, and music tells of the same file once more on its own
        // account.
        EXPECT_EQ(log_.take().size(), 1u) << file;
    }
}
