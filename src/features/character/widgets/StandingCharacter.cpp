#include "features/character/widgets/StandingCharacter.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "engine/figure/Figure.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "framework/LibraryManager.h"

namespace Gui {

COMPONENT_TYPE(StandingCharacter, Core::BaseBehaviour);

void StandingCharacter::Show(int32_t characterAssetName, const UnloadListAction& addUnloadList) {
    m_awaited = characterAssetName;
    if (characterAssetName == 0 || characterAssetName == m_present) return;
    addUnloadList(Engine::Format(AssetBundleNameConst::AssetName_CharacterSkeleton, characterAssetName));
    AssetBundleUtils::LoadSkeleton(
        characterAssetName, [self = Engine::Ref(this), characterAssetName](const auto& character) {
            if (!self || !character || self->m_awaited != characterAssetName) return;
            self->m_present = characterAssetName;
            Engine::Figure& figure = *self->Host().template GetComponent<Engine::Figure>();
            figure.SetCharacter(character);
            figure.Play("idle", true);
        });
}

void StandingCharacter::ShowLeader(const UnloadListAction& addUnloadList) {
    const auto characters =
        Core::LibraryManager::Instance().GetLibrary<CoreManager::Character::CharacterManager>();
    Show(characters->GetUserCharacterAssetName(characters->GetUserLeaderCharacterId()), addUnloadList);
}

} // namespace Gui
