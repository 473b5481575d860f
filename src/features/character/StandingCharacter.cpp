#include "features/character/StandingCharacter.h"

#include "engine/figure/Figure.h"
#include "engine/text/Format.h"
#include "startup/bundles/AssetBundleNameConst.h"
#include "startup/bundles/AssetBundleUtils.h"

namespace Gui {

COMPONENT_TYPE(StandingCharacter, Core::BaseBehaviour);

void StandingCharacter::Show(int32_t characterAssetName, const UnloadListAction& addUnloadList) {
    if (characterAssetName == 0 || std::exchange(m_asset, characterAssetName) == characterAssetName) return;
    addUnloadList(Engine::Format(AssetBundleNameConst::AssetName_CharacterSkeleton, characterAssetName));
    AssetBundleUtils::LoadSkeleton(
        characterAssetName, [self = Engine::Ref(this), characterAssetName](const auto& character) {
            if (!self || !character || self->m_asset != characterAssetName) return;
            Engine::Figure& figure = *self->Host().template GetComponent<Engine::Figure>();
            figure.SetCharacter(character);
            figure.Play("idle", true);
        });
}

} // namespace Gui
