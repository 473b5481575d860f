#include "features/character/widgets/StandingCharacter.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/figure/Figure.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "framework/LibraryManager.h"

namespace Gui {

COMPONENT_TYPE(StandingCharacter, Core::BaseBehaviour, OPTIONAL_FIELD("motion", m_motion));

void StandingCharacter::Show(int32_t characterAssetName, const UnloadListAction& addUnloadList) {
    const auto fill = [this](const Engine::Ptr<Engine::FigureAsset>& character) {
        Engine::Figure& figure = *Host().GetComponent<Engine::Figure>();
        figure.SetCharacter(character);
        if (character) figure.Play(m_motion, true);
    };
    if (characterAssetName != 0)
        return m_figure.Show(
            Engine::Format(AssetBundleNameConst::AssetName_CharacterSkeleton, characterAssetName),
            addUnloadList, fill);
    m_figure.Forget();
    fill(nullptr);
}

void StandingCharacter::Do(const std::string& motion) {
    if (std::exchange(m_motion, motion) == motion) return;
    if (Engine::Figure& figure = *Host().GetComponent<Engine::Figure>(); figure.Character())
        figure.Play(m_motion, true);
}

void StandingCharacter::ShowLeader(const UnloadListAction& addUnloadList) {
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    Show(characters->GetUserCharacterAssetName(characters->GetUserLeaderCharacterId()), addUnloadList);
}

} // namespace Gui
