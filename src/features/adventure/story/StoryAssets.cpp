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
        if (member.Figure == 0) continue;
        const std::string figure =
            Engine::Format(AssetBundleNameConst::AssetName_CharacterSkeleton, member.Figure);
        Fetch(std::to_string(member.Figure), figure, figure, Engine::FigureAsset::Kind);
    }
    for (const StoryScript::Step& step : script.Steps()) {
        if (step.What == Action::Place)
            Fetch(step.Name, step.Name, step.Name, Engine::Picture::Kind);
        else if (step.What == Action::Sound)
            Fetch(step.Name, AssetBundleNameConst::BundleName_Sound, step.Name, Engine::AudioClip::Kind);
        else if (step.What == Action::Music && step.Name != "none")
            Fetch(MusicName(step.Name), AssetBundleNameConst::BundleName_Sound, MusicName(step.Name),
                  Engine::AudioClip::Kind);
        else if (step.What == Action::Voice) // 405 is the fifth line of the fourth speaker
            Fetch(step.Name, Engine::Format(AssetBundleNameConst::BundleName_Voice, step.Name.substr(0, 1)),
                  step.Name, Engine::AudioClip::Kind);
    }
}

void StoryAssets::Fetch(const std::string& name, const std::string& bundle, const std::string& asset,
                        const Engine::AssetKind& kind) {
    if (!m_fetched->Assets.try_emplace(name).second) return;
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
