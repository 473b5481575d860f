#include "features/adventure/story/StoryAssets.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/Log.h"
#include "engine/audio/AudioClip.h"
#include "engine/draw/Picture.h"
#include "engine/figure/FigureAsset.h"
#include "engine/text/Format.h"
#include "features/adventure/story/StoryScript.h"
#include "framework/IAssetBundles.h"

namespace Gui::Adventure {

void StoryAssets::Fetch(const StoryScript& script) {
    using Action = StoryScript::Action;
    m_fetched = std::make_shared<Fetched>();
    for (const StoryScript::Member& member : script.Cast()) {
        if (member.Figure == 0) continue; // only heard
        const std::string figure =
            Engine::Format(AssetBundleNameConst::AssetName_CharacterSkeleton, member.Figure);
        Fetch(std::to_string(member.Figure), figure, figure, Engine::FigureAsset::Kind);
    }
    for (const StoryScript::Step& step : script.Steps()) {
        const std::string& name = step.Name;
        if (step.What == Action::Place) {
            Fetch(name, name, name, Engine::Picture::Kind); // a picture's bundle has the same name
        } else if (step.What == Action::Sound) {
            Fetch(name, AssetBundleNameConst::BundleName_Sound, name, Engine::AudioClip::Kind);
        } else if (step.What == Action::Music && name != StoryScript::NoMusic) {
            const std::string music = MusicName(name);
            Fetch(music, AssetBundleNameConst::BundleName_Sound, music, Engine::AudioClip::Kind);
        } else if (step.What == Action::Voice) {
            const std::string speaker = name.substr(0, 1); // 405 is the fifth line of the fourth speaker
            const std::string bundle = Engine::Format(AssetBundleNameConst::BundleName_Voice, speaker);
            Fetch(name, bundle, name, Engine::AudioClip::Kind);
        }
    }
}

void StoryAssets::Fetch(const std::string& name, const std::string& bundle, const std::string& asset,
                        const Engine::AssetKind& kind) {
    const bool isNew = m_fetched->Assets.try_emplace(name).second;
    if (!isNew) return;
    ++m_fetched->PendingCount;
    Core::IAssetBundles::Current().GetAsset(
        bundle, asset, kind,
        [fetched = m_fetched, name](const Engine::Ptr<Engine::Object>& found) {
            fetched->Assets[name] = found.Shared();
            --fetched->PendingCount;
        },
        [fetched = m_fetched, name] {
            Engine::Log::Warning("can't load " + name + "; the story continues without it");
            --fetched->PendingCount;
        });
}

} // namespace Gui::Adventure
