// Played into a file in place of a sound device.
#include "engine/app/Host.h"
#include "engine/audio/Audio.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"

#include <chrono>
#include <cstdlib>
#include <cstring>
#include <gtest/gtest.h>
#include <thread>

namespace {

class AudioTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Files::SetAssetFolder(SOURCE_DIR "/tests/engine/assets");
        Files::Remove(m_Record);
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", m_Record.c_str(), 1);
        setenv("SDL_DISKAUDIODELAY", "1", 1);
        ASSERT_TRUE(Audio::Open());
    }
    void TearDown() override
    {
        World::Get().Clear();
        Audio::Close();
        Files::SetAssetFolder(SOURCE_DIR "/assets");
        Files::Remove(m_Record);
    }
    static constexpr std::size_t kHalfSecond = 44'100 / 2 * 2 * 2; // bytes
    // The loudest of the half second that is heard after a fade, from 0 to 1.
    float Listen(std::size_t fade = 2 * kHalfSecond) const
    {
        const std::size_t from = Files::Read(m_Record)->size() + fade;
        std::string heard;
        while (heard.size() < from + kHalfSecond) {
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
            heard = *Files::Read(m_Record);
        }
        int loudest = 0;
        for (std::size_t at = from; at + 2 <= heard.size(); at += 2) {
            std::int16_t sample;
            std::memcpy(&sample, heard.data() + at, sizeof sample);
            loudest = std::max(loudest, std::abs(int{sample}));
        }
        return static_cast<float>(loudest) / 32768.f;
    }
    std::string m_Record = testing::TempDir() + "audio_test.raw";
};

TEST_F(AudioTest, MusicGoesOnUntilToldOtherwise)
{
    AudioSource& music = NewObject("Music").Add<AudioSource>();
    EXPECT_EQ(Listen(), 0.f);
    music.m_Clip.name = "beep"; // a tenth of a second: it must begin again to fill the time
    music.SetVolume(0.5f);
    music.Play();
    EXPECT_NEAR(Listen(), 0.35f, 0.05f);
    music.SetVolume(0.f);
    EXPECT_EQ(Listen(), 0.f);
    EXPECT_TRUE(music.IsPlaying());
    music.SetVolume(1.f);
    EXPECT_NEAR(Listen(), 0.7f, 0.1f);
    music.Pause();
    EXPECT_EQ(Listen(), 0.f);
    music.Resume();
    EXPECT_GT(Listen(), 0.5f);
    music.GetObject().SetActive(false);
    EXPECT_EQ(Listen(), 0.f);
}

TEST_F(AudioTest, WhoeverAnswersToThePauseIsNotHeardInTheBackground)
{
    struct Panel : Component
    {
        void OnApplicationPause(bool) override { PlaySound({"beep"}); }
    };
    Host host({.window = false, .firstScene = false});
    NewObject("Panel").Add<Panel>();
    host.Pause(true);
    constexpr std::size_t kUnderWay = 4096; // bytes that the device has taken already
    EXPECT_EQ(Listen(kUnderWay), 0.f);
}

TEST_F(AudioTest, MusicGoesOnAfterTheDeviceHasSlept)
{
    AudioSource& music = NewObject("Music").Add<AudioSource>();
    music.m_Clip.name = "beep";
    music.Play();
    Audio::Pause(true);
    Audio::Sleep();
    const std::size_t heard = Files::Read(m_Record)->size();
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_EQ(Files::Read(m_Record)->size(), heard);
    Audio::Pause(false);
    EXPECT_GT(Listen(), 0.5f);
}

TEST_F(AudioTest, AMissingSoundIsSilentAndToldOnce)
{
    int errors = 0;
    Log::Capture capture([&](LogLevel level, std::string_view) { errors += level == LogLevel::Error; });
    PlaySound({"nothing"});
    PlaySound({"nothing"});
    EXPECT_EQ(errors, 1);
    PlaySound({"beep"});
    PlaySound({});
    EXPECT_EQ(errors, 1);
}

} // namespace
