#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/audio/AudioMixer.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/VorbisReader.h"
#include "engine/stage/Stage.h"
#include "tools/sounds/VorbisWriter.h"

#include <SDL_hints.h>
#include <gtest/gtest.h>

#include <numbers>
#include <thread>

namespace AudioTests {

using namespace Engine;

std::vector<std::byte> Tone(float seconds) {
    Tools::StereoSound sound(static_cast<size_t>(seconds * Tools::StereoSound::Rate));
    for (size_t i = 0; i < sound.Length(); ++i)
        sound.Left[i] = sound.Right[i] =
            0.5f * std::sin(2 * std::numbers::pi_v<float> * 441 * static_cast<float>(i) / 44100);
    return Tools::WriteVorbis(sound);
}

class AudioSourceTest : public testing::Test {
protected:
    ~AudioSourceTest() override { EndProgram(); }
    void Pass(float seconds) {
        for (int i = 0; i < 10; ++i) Stage::Current().Step(seconds / 10);
    }

    SceneObject& m_object = SceneObject::Make("radio");
    AudioSource& m_source = m_object.AddComponent<AudioSource>();
    Ptr<AudioClip> m_clip = MakePtr<AudioClip>("two seconds", SharedBytes(Tone(2)));
};

TEST_F(AudioSourceTest, PlaysForTheClipsLengthInGameTime) {
    EXPECT_FLOAT_EQ(m_clip->Length(), 2);
    m_source.SetClip(m_clip);
    m_source.Play();
    Pass(1.9f);
    EXPECT_TRUE(m_source.IsPlaying());
    m_source.Pause();
    Pass(5);
    EXPECT_FALSE(m_source.IsPlaying());
    m_source.Resume();
    EXPECT_TRUE(m_source.IsPlaying());
    Pass(0.2f);
    EXPECT_FALSE(m_source.IsPlaying());
}

TEST_F(AudioSourceTest, TurningOffLoopingEndsAfterTheCurrentRound) {
    m_source.SetClip(m_clip);
    m_source.SetLooped(true);
    m_source.Play();
    Pass(7);
    m_source.SetLooped(false);
    Pass(0.9f);
    EXPECT_TRUE(m_source.IsPlaying());
    Pass(0.2f);
    EXPECT_FALSE(m_source.IsPlaying());
}

TEST_F(AudioSourceTest, OneShotsOverlapAndOutliveTheClip) {
    m_source.SetClip(m_clip);
    m_source.Play();
    Pass(1);
    m_source.PlayOneShot(m_clip);
    m_source.SetClip(nullptr);
    Pass(1.5f);
    EXPECT_TRUE(m_source.IsPlaying());
    m_source.Stop();
    EXPECT_FALSE(m_source.IsPlaying());
}

TEST_F(AudioSourceTest, HidingTheObjectStopsPlayback) {
    m_source.SetClip(m_clip);
    m_source.Play();
    m_object.SetActive(false);
    m_source.Play();
    m_object.SetActive(true);
    EXPECT_FALSE(m_source.IsPlaying());
}

TEST(AudioClipTest, ABrokenFileIsLoggedOnceAndStaysSilent) {
    std::vector<std::string> log;
    Log::SetListener(
        [](LogLevel, std::string_view line, void* context) {
            static_cast<std::vector<std::string>*>(context)->emplace_back(line);
        },
        &log);
    const std::vector<std::byte> whole = Tone(0.5f);
    const std::vector<std::byte> half(whole.begin(), whole.begin() + 900);
    for (const std::vector<std::byte>& file : {std::vector<std::byte>(), std::vector<std::byte>(500), half}) {
        EXPECT_EQ(AudioClip("bad", SharedBytes(file)).Length(), 0);
    }
    Log::SetListener(nullptr, nullptr);
    EXPECT_EQ(log, std::vector<std::string>(3, "sound bad can't be played: it isn't an Ogg Vorbis file"));
}

TEST(VorbisReaderTest, ReturnsEverySampleAndLoopsWithoutAGap) {
    VorbisReader reader{SharedBytes(Tone(1))};
    std::vector<float> samples(2 * 44100 * 3);
    ASSERT_EQ(reader.Read(samples, true), samples.size());
    float largestStep = 0;
    for (size_t i = 2; i < samples.size(); i += 2)
        largestStep = std::max(largestStep, std::abs(samples[i] - samples[i - 2]));
    EXPECT_LT(largestStep, 0.06f); // the tone itself rises by up to 0.031 per sample
}

class MixerTest : public testing::Test {
protected:
    std::shared_ptr<AudioVoice> Start(bool ignoresListener = false) {
        auto voice = std::make_shared<AudioVoice>();
        voice->File = m_file;
        voice->IgnoresListener = ignoresListener;
        m_mixer.Start(voice);
        return voice;
    }
    float LoudestOfNext() {
        std::vector<float> samples(4096);
        m_mixer.Render(samples);
        m_mixer.Render(samples); // volumes change gradually during the first call
        float loudest = 0;
        for (const float sample : samples) loudest = std::max(loudest, std::abs(sample));
        return loudest;
    }

    SharedBytes m_file{Tone(2)};
    AudioMixer m_mixer;
};

TEST_F(MixerTest, MixesVoicesWithoutClipping) {
    EXPECT_EQ(LoudestOfNext(), 0);
    const std::shared_ptr<AudioVoice> first = Start();
    EXPECT_NEAR(LoudestOfNext(), 0.5f, 0.05f);
    first->Volume = 0.5f;
    EXPECT_NEAR(LoudestOfNext(), 0.25f, 0.03f);
    first->IsPaused = true;
    EXPECT_EQ(LoudestOfNext(), 0);
    for (int i = 0; i < 20; ++i) Start();
    EXPECT_GT(LoudestOfNext(), 0.9f);
    EXPECT_LE(LoudestOfNext(), 1.0f);
}

TEST_F(MixerTest, MusicFadesInButEffectsStartAtFullVolume) {
    const auto loudestAtFirst = [this](bool isLooped) {
        AudioMixer mixer;
        auto voice = std::make_shared<AudioVoice>();
        voice->File = m_file;
        voice->IsLooped = isLooped;
        mixer.Start(voice);
        std::vector<float> samples(2048);
        mixer.Render(samples);
        return *std::max_element(samples.begin(), samples.begin() + 100);
    };
    EXPECT_GT(loudestAtFirst(false), 0.4f);
    EXPECT_LT(loudestAtFirst(true), 0.04f);
}

TEST_F(MixerTest, PlaybackContinuesAfterTheDeviceCloses) {
    SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE); // overrides SDL_AUDIODRIVER
    m_mixer.OpenDevice();
    ASSERT_TRUE(m_mixer.HasDevice());
    Start();
    std::this_thread::sleep_for(std::chrono::milliseconds(100)); // the device plays it meanwhile
    m_mixer.CloseDevice();
    EXPECT_NEAR(LoudestOfNext(), 0.5f, 0.05f);
}

TEST_F(MixerTest, OnlyVoicesThatIgnoreTheListenerPlayWithoutIt) {
    Start();
    m_mixer.SetListening(false);
    EXPECT_EQ(LoudestOfNext(), 0);
    Start(true);
    EXPECT_NEAR(LoudestOfNext(), 0.5f, 0.05f);
}

} // namespace AudioTests
