#include "features/character/widgets/StandingCharacter.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/figure/Figure.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "framework/ComponentUtils.h"
#include "framework/LibraryManager.h"
#include "ui/SkeletonScaleUtils.h"

namespace Gui {

COMPONENT_TYPE(StandingCharacter, Core::BaseBehaviour, OPTIONAL_FIELD("motion", m_motion),
               OPTIONAL_FIELD("shadow", m_shadow), OPTIONAL_FIELD("group", m_group));

namespace {

constexpr float FadeInTime = 0.3f;

} // namespace

void StandingCharacter::Appear(int32_t characterAssetName, const UnloadListAction& addUnloadList) {
    if (characterAssetName != m_assetName) m_group->SetAlpha(0);
    Show(characterAssetName, addUnloadList,
         [this] { m_group->FadeTo(1, FadeInTime).SetEase(Engine::Ease::Linear); });
}

void StandingCharacter::Show(int32_t characterAssetName, const UnloadListAction& addUnloadList,
                             Callback shown) {
    m_assetName = characterAssetName;
    const auto fill = [this, characterAssetName](const Engine::Ptr<Engine::FigureAsset>& character) {
        SetIsLarge(SkeletonScaleUtils::isScaleModifyAssetName(characterAssetName));
        Engine::Figure& figure = *Host().GetComponent<Engine::Figure>();
        figure.SetCharacter(character);
        Core::ComponentUtils::SetActiveSceneObject(m_shadow, static_cast<bool>(character));
        if (character) figure.Play(m_motion, /*isLooping=*/true);
    };
    if (characterAssetName == 0) {
        m_figure.Forget();
        fill(nullptr);
        return;
    }
    m_figure.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterSkeleton, characterAssetName),
                  addUnloadList, fill, std::move(shown));
}

void StandingCharacter::SetIsLarge(bool isLarge) {
    if (isLarge == m_isLarge) return;
    m_isLarge = isLarge;
    const auto resize = [isLarge](Engine::SceneObject& object, float by) {
        const float scale = object.LocalScale().X;
        object.SetLocalScale(isLarge ? scale * by : scale / by);
    };
    resize(Host(), SkeletonScaleUtils::BigUnitScale);
    if (m_shadow) resize(*m_shadow, SkeletonScaleUtils::BigUnitShadowScale);
}

void StandingCharacter::PlayMotion(const std::string& motion) {
    if (motion == m_motion) return;
    m_motion = motion;
    if (Engine::Figure& figure = *Host().GetComponent<Engine::Figure>(); figure.Character())
        figure.Play(m_motion, /*isLooping=*/true);
}

void StandingCharacter::ShowLeader(const UnloadListAction& addUnloadList, Callback shown) {
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    Show(characters->GetUserCharacterAssetName(characters->GetUserLeaderCharacterId()), addUnloadList,
         std::move(shown));
}

} // namespace Gui
