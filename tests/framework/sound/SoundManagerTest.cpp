#include "framework/sound/SoundManager.h"

#include "Places.h"
#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/Random.h"
#include "engine/assets/Bundle.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/stage/ObjectTemplate.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/IAssetBundles.h"
#include "framework/sound/CharacterVoiceManager.h"
#include "framework/sound/SeType.h"
#include "tools/pack/YamlText.h"
#include "tools/scenes/SceneText.h"
#include "tools/sounds/VorbisWriter.h"
#include "ui/buttons/SoundButton.h"

#include <gtest/gtest.h>

#include <set>

namespace SoundManagerTests {

using namespace Core;
using namespace Core::Sound;
using Engine::AudioClip;
using Engine::Ptr;
using Engine::Stage;

// Bundles put together by the test. Their callbacks run within the call.
class TestBundles : public IAssetBundles {
public:
    Engine::PackWriter& Add(const std::string& name) {
        return m_writers.try_emplace(name, name).first->second;
    }

    void LoadAssetBundle(const std::string& name, Done success, Done error) override {
        Open(name) ? success() : error();
    }
    void GetAsset(const std::string& name, const std::string& asset, const Engine::AssetKind& kind,
                  AssetDone success, Done error) override {
        const Ptr<Engine::Bundle> bundle = Open(name);
        if (bundle) return success(bundle->Load(asset, kind));
        if (error) error();
    }
    void GetAssetFromLocal(const std::string& name, const std::string& asset, const Engine::AssetKind& kind,
                           AssetDone success, Done error) override {
        GetAsset(name, asset, kind, std::move(success), std::move(error));
    }
    bool ContainsLocalFiles(const std::string& name) const override { return m_writers.contains(name); }
    void UnloadAsset(const std::string& name) override { Unloaded.insert(name); }
    void UnloadAssetWithDependencies(const std::string& name) override { Unloaded.insert(name); }
    void UnloadUnusedAssets() override { Unloaded.insert("what is unused"); }

    std::set<std::string> Unloaded;

private:
    Ptr<Engine::Bundle> Open(const std::string& name) {
        const auto writer = m_writers.find(name);
        if (writer == m_writers.end()) return nullptr;
        Ptr<Engine::Bundle>& bundle = m_open[name];
        if (!bundle) bundle = Engine::Bundle::Open(name, Engine::SharedBytes(writer->second.Write()));
        return bundle;
    }

    std::map<std::string, Engine::PackWriter> m_writers;
    std::map<std::string, Ptr<Engine::Bundle>> m_open;
};

const std::vector<std::byte>& Silence(float seconds) {
    static std::map<float, std::vector<std::byte>> s_made;
    std::vector<std::byte>& file = s_made[seconds];
    if (file.empty())
        file =
            Tools::WriteVorbis(Tools::StereoSound(static_cast<size_t>(seconds * Tools::StereoSound::Rate)));
    return file;
}

class SoundManagerTest : public testing::Test {
protected:
    SoundManagerTest() {
        Engine::PackWriter& package = m_bundles->Add("package");
        AddSounds(package, "Sound/package", "bgm: {Title: title}\nse: {Click: click, Cancel: cancel}",
                  {{"title", 2}, {"click", 0.5f}, {"cancel", 0.5f}});
        const std::filesystem::path parts = std::filesystem::path(VELMORA_SOURCE_DIR) / "content/parts";
        const std::string part = Tools::SceneText(parts).Pack(parts / "SoundManager.yaml");
        package.Add("SoundManager", "template", std::as_bytes(std::span(part)));
        AddSounds(m_bundles->Add("sound"), "out_game",
                  "bgm: {Home: home}\nse: {GetCoin: coin, ChestOpen: coin}", {{"home", 2}, {"coin", 0.5f}});
        IAssetBundles::SetCurrent(m_bundles);
        m_bundles->GetAsset("package", "SoundManager", Engine::ObjectTemplate::Kind,
                            [](const Ptr<Engine::Object>& made) {
                                const auto& manager = dynamic_cast<Engine::ObjectTemplate&>(*made);
                                EXPECT_EQ(manager.FindProblems(), std::vector<std::string>());
                                manager.Make({});
                            },
                            {});
        Engine::Log::SetListener(
            [](Engine::LogLevel, std::string_view line, void* log) {
                static_cast<std::vector<std::string>*>(log)->emplace_back(line);
            },
            &m_log);
    }
    ~SoundManagerTest() override {
        Engine::Log::SetListener(nullptr, nullptr);
        Engine::EndProgram();
    }

    static void AddSounds(Engine::PackWriter& pack, const std::string& name, const std::string& yaml,
                          const std::map<std::string, float>& clips) {
        const std::string json = Tools::ToJson(YAML::Load(yaml));
        pack.Add(name, "data", std::as_bytes(std::span(json)));
        for (const auto& [clip, seconds] : clips) pack.Add(clip, "sound", Silence(seconds));
    }
    void AddVoices(int32_t speaker, int32_t lines, float seconds = 1) {
        const std::string number = std::to_string(speaker);
        for (int32_t line = 1; line <= lines; ++line)
            m_bundles->Add("voice_" + number)
                .Add(number + (line < 10 ? "0" : "") + std::to_string(line), "sound", Silence(seconds));
    }

    static void Pass(float seconds, float step = 0.05f) {
        for (float passed = 0; passed < seconds - 0.01f; passed += step) Stage::Current().Step(step);
    }
    // Returns the names of the clips playing on "Music", "Effects" or "Voices".
    static std::multiset<std::string> Playing(const std::string& player) {
        std::multiset<std::string> names;
        const auto sources =
            SoundManager::Instance()->Host().Find(player)->GetComponentsBelow<Engine::AudioSource>(true);
        for (const auto& source : sources)
            for (size_t i = 0; i < source->CountPlaying(); ++i) names.insert(source->Clip()->Name());
        return names;
    }
    using Names = std::multiset<std::string>;

    std::vector<std::string> m_log;
    Ptr<TestBundles> m_bundles = Engine::MakePtr<TestBundles>();
};

TEST_F(SoundManagerTest, IgnoredTapsStillMakeASound) {
    auto& button = Engine::SceneObject::Make("button").AddComponent<Gui::SoundButton>();
    int clicks = 0;
    button.Clicked.Add(&button, [&] { ++clicks; });
    button.OnClick({.Id = 1}); // a second finger
    EXPECT_EQ(Playing("Effects"), Names{"click"});
    Pass(0.05f);
    button.SetInteractable(false);
    button.OnClick({.Id = 0});
    EXPECT_EQ(Playing("Effects"), (Names{"click", "click"}));
    EXPECT_EQ(clicks, 0);
}

TEST_F(SoundManagerTest, EffectsPlayOncePerFrameAndMayOverlap) {
    const auto sound = SoundManager::Instance();
    sound->LoadOutGameSoundData();
    Pass(0.05f);
    for (int i = 0; i < 3; ++i) sound->PlaySe(SeType::Click);
    sound->PlaySe(SeType::GetCoin);
    sound->PlaySe(SeType::ChestOpen); // the same clip
    EXPECT_EQ(Playing("Effects"), (Names{"click", "coin"}));
    Pass(0.05f);
    sound->PlaySe(SeType::Click);
    EXPECT_EQ(Playing("Effects"), (Names{"click", "click", "coin"}));
    Pass(0.6f);
    EXPECT_EQ(Playing("Effects"), Names{});
}

TEST_F(SoundManagerTest, MusicContinuesUntilTheNextTrackIsLoaded) {
    const auto sound = SoundManager::Instance();
    sound->ReplayBgm();
    EXPECT_EQ(Playing("Music"), Names{"title"});
    sound->PlayBgm(BgmType::Home); // not loaded yet
    EXPECT_EQ(Playing("Music"), Names{"title"});
    sound->PlayBgmWithLoad(BgmType::Home);
    Pass(5);
    EXPECT_EQ(Playing("Music"), Names{"home"});
}

TEST_F(SoundManagerTest, UnloadedSoundsPlayAgainAfterReloading) {
    const auto sound = SoundManager::Instance();
    for (int round = 0; round < 2; ++round) {
        sound->LoadOutGameSoundData();
        Pass(0.05f);
        sound->PlaySe(SeType::GetCoin);
        sound->PlayBgm(BgmType::Home);
        EXPECT_EQ(Playing("Effects"), Names{"coin"});
        EXPECT_EQ(Playing("Music"), Names{"home"});
        sound->UnloadAllSound();
        EXPECT_EQ(Playing("Music"), Names{});
        Pass(0.05f);
        sound->PlaySe(SeType::GetCoin);
        sound->PlaySe(SeType::Cancel);
        EXPECT_EQ(Playing("Effects"), Names{"cancel"});
        sound->StopAllSe();
    }
}

TEST_F(SoundManagerTest, FadesTakeTenFramesAndGiveWayToNewMusic) {
    const auto sound = SoundManager::Instance();
    sound->LoadOutGameSoundData();
    std::vector<std::string> faded;
    const auto note = [&faded](const std::string& name) { faded.push_back(name); };
    sound->PlayBgm(BgmType::Title);
    sound->FadeOutBgm(note);
    sound->FadeInBgm(BgmType::Home, note); // crossfades
    Pass(0.4f);
    EXPECT_EQ(Playing("Music"), (Names{"home", "title"}));
    Pass(0.2f);
    EXPECT_EQ(Playing("Music"), Names{"home"});
    EXPECT_EQ(faded.size(), 2u);

    sound->FadeOutBgm(BgmType::Home, note);
    sound->PlayBgm(BgmType::Title); // takes the place of the music that was fading
    Pass(1);
    EXPECT_EQ(Playing("Music"), Names{"title"});
    EXPECT_EQ(faded.size(), 3u);
}

TEST_F(SoundManagerTest, RepeatedEffectsKeepTheirInterval) {
    const auto sound = SoundManager::Instance();
    sound->PlaySeLoopWaitInterval(SeType::Click, 2, 1, 0.5f);
    std::string heard;
    for (int i = 0; i < 30; ++i) {
        Pass(0.1f);
        heard += Playing("Effects").empty() ? '.' : 'x';
    }
    EXPECT_EQ(heard, ".........xxxxx.....xxxxx......");
}

TEST_F(SoundManagerTest, SavesAndLoadsVolumes) {
    const auto sound = SoundManager::Instance();
    EXPECT_FALSE(sound->LoadVolumeParams());
    EXPECT_EQ(m_log.back(), "string.IsNullOrEmpty(data)");
    sound->InitVolumeParams();
    sound->SetBgmVolume(0.25f);
    sound->SetVoiceVolume(0.75f);
    sound->MuteOn();
    sound->SaveVolumeParams();
    EXPECT_EQ(EasySaveUtils::LoadData(EasySaveKeyConst::ES_GameSetting),
              "{\n    \"bgmVolume\": 0.25,\n    \"seVolume\": 0.5,\n    \"VoiceVolume\": 0.75,\n"
              "    \"mute\": true\n}");

    const auto load = [&](const char* saved) {
        EasySaveUtils::SaveData(saved, EasySaveKeyConst::ES_GameSetting);
        return sound->LoadVolumeParams();
    };
    EXPECT_TRUE(load(R"({"seVolume": 1, "bgmVolume": 0.3})"));
    EXPECT_EQ(sound->VoiceVolume(), 0);
    EXPECT_EQ(sound->SeVolume(), 1);
    EXPECT_FALSE(sound->IsMute());
    EXPECT_FALSE(load("[broken"));
    EXPECT_EQ(sound->SeVolume(), 1);
}

TEST_F(SoundManagerTest, AllLinesOfAVoiceAreLoadedBeforeItCallsBack) {
    AddVoices(4, 25);
    AddVoices(3, 24);
    const auto sound = SoundManager::Instance();
    int calls = 0;
    sound->LoadVoiceData(VoiceType::Cast4, [&calls] { ++calls; });
    sound->PlayVoice(VoiceType::Cast4, 8);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(Playing("Voices"), Names{"408"});
    EXPECT_TRUE(sound->IsPlayingVoice(VoiceType::Cast4, 8));
    EXPECT_EQ(sound->VoiceLength("408"), 1);

    sound->PushVoice();
    EXPECT_EQ(sound->VoiceLength("408"), 0);
    sound->LoadVoiceData(VoiceType::Cast5, [&calls] { ++calls; });
    EXPECT_EQ(m_log.back(), "<color=red>Load voice is failed! [voice_5]</color>");
    sound->PopVoice();
    EXPECT_EQ(sound->VoiceLength("408"), 1);
    EXPECT_EQ(calls, 1);
}

TEST_F(SoundManagerTest, NextVoiceLineWaitsForThePreviousOne) {
    AddVoices(4, 1, 70);
    AddVoices(3, 1);
    const auto sound = SoundManager::Instance();
    sound->LoadVoiceData(VoiceType::Cast4);
    sound->LoadVoiceData(VoiceType::Nimbet, {}, false);
    sound->PlayVoice(VoiceType::Cast4, 1);
    sound->PlayVoiceSequence(VoiceType::Cast4, 1, VoiceType::Nimbet, 1);
    Pass(69, 0.5f);
    EXPECT_EQ(Playing("Voices"), Names{"401"});
    Pass(1.5f);
    EXPECT_EQ(Playing("Voices"), Names{"301"});

    sound->PlayVoiceSequence(VoiceType::Cast4, 1, VoiceType::Nimbet, 1);
    Pass(61, 0.5f);
    EXPECT_EQ(m_log.back(), "VoiceSequence Timeout : waiting Cast4(1)");
    EXPECT_EQ(Playing("Voices"), Names{});
}

TEST_F(SoundManagerTest, InADialogueOneSpeakerAnswersTheOther) {
    AddVoices(4, 1);
    AddVoices(3, 2);
    SoundManager::Instance()->PlayDialogue(VoiceType::Cast4, 1, VoiceType::Nimbet, 2);
    EXPECT_EQ(Playing("Voices"), Names{"401"});
    Pass(1.5f);
    EXPECT_EQ(Playing("Voices"), Names{"302"});
}

TEST_F(SoundManagerTest, CharactersPlayTheVoiceLinesOfASituation) {
    AddSounds(m_bundles->Add("voice_asset_1001"), "voice_asset_1001", "BattleWin: [a, b, c]\nSkill: [d]",
              {{"a", 1}, {"b", 1}, {"c", 1}, {"d", 1}});
    using Type = CharacterVoiceType;
    int calls = 0;
    CharacterVoiceManager::LoadVoices({7, 1001}, [&calls] { ++calls; });
    Pass(0.2f);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(CharacterVoiceManager::Play(7, Type::Skill), -1);
    EXPECT_EQ(CharacterVoiceManager::Play(1001, Type::Gacha), -1);
    Engine::Random::SetNextResults({0.99});
    EXPECT_EQ(CharacterVoiceManager::Play(1001, Type::BattleWin), 2);
    EXPECT_EQ(Playing("Voices"), Names{"c"});
    CharacterVoiceManager::Stop(1001, Type::BattleWin, 2);
    EXPECT_FALSE(CharacterVoiceManager::IsPlaying(1001, Type::BattleWin, 2));
    CharacterVoiceManager::Play(1001, Type::Skill, 1);
    EXPECT_EQ(m_log.back(), "list is null");

    CharacterVoiceManager::PlaySequentially(1001, 0.5f, {Type::Skill, Type::Gacha, Type::Skill});
    std::string heard;
    for (int i = 0; i < 16; ++i) {
        Pass(0.25f);
        heard += Playing("Voices").empty() ? '.' : 'x';
    }
    EXPECT_EQ(heard, "xxx....xxxx.....");

    CharacterVoiceManager::ClearAllData();
    EXPECT_EQ(m_bundles->Unloaded, (std::set<std::string>{"voice_asset_1001", "what is unused"}));
    EXPECT_EQ(CharacterVoiceManager::Play(1001, Type::Skill), -1);
}

} // namespace SoundManagerTests
