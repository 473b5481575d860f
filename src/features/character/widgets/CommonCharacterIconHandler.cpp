#include "features/character/widgets/CommonCharacterIconHandler.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "ui/EventSystemUtils.h"

namespace Gui {

COMPONENT_TYPE(CommonCharacterIconHandler, Core::BaseBehaviour, FIELD("button", m_charTapEvent),
               FIELD("picture", m_characterImage), FIELD("base", m_base), FIELD("frame", m_frame),
               FIELD("attribute", m_attribute), FIELD("battleType", m_battleType),
               FIELD("stars", m_starImages), FIELD("selected", m_selectMask));

namespace {

using Paths = ImageResourcesPathConstants;

void Show(Engine::Image& image, Engine::Ptr<Engine::Picture> picture) {
    image.SetEnabled(static_cast<bool>(picture));
    image.SetSprite(std::move(picture));
}

Engine::Ptr<Engine::Picture> Builtin(const std::string& path) {
    return Engine::Resources::Load<Engine::Picture>(path);
}

} // namespace

void CommonCharacterIconHandler::SetCharacterInfo(
    const CoreManager::Character::CharacterMainMasterModel& character, const UnloadListAction& addUnloadList,
    Callback tapAction) {
    if (tapAction) {
        m_charTapEvent->Clicked.RemoveAll();
        UiEventExtensions::AddListenerCheckEventSystem(m_charTapEvent->Clicked, this, std::move(tapAction));
    }
    const int32_t stars = static_cast<int32_t>(character.Rarity) / 10;
    Show(*m_base, Builtin(stars == 6  ? Paths::CharacterIconBackground_R6_Path
                          : stars > 3 ? Paths::CharacterIconBackground_R45_Path
                                      : Paths::CharacterIconBackground_R123_Path));
    Show(*m_frame,
         Builtin(Engine::Format(Paths::CharacterIconFrame_Path, "R" + std::to_string(std::max(stars, 1)))));
    Show(*m_attribute, Builtin(Engine::Format(Paths::CharacterAttributeIcon_N_Path, character.Attribute)));
    Show(*m_battleType,
         Builtin(Engine::Format(Paths::CharacterBattleTypeIcon_N_Path, character.BattleUnitType)));
    for (size_t index = 0; index < m_starImages.size(); ++index)
        m_starImages[index]->SetActive(static_cast<int32_t>(index) < stars);
    SetMaskSelected(false);

    const std::string asset =
        Engine::Format(AssetBundleNameConst::AssetName_CharacterItemIcon, character.CharacterAssetname);
    if (std::exchange(m_asset, asset) == asset) return;
    Show(*m_characterImage, nullptr);
    addUnloadList(asset);
    AssetBundleUtils::LoadAsset<Engine::Picture>(
        asset, [self = Engine::Ref(this), asset](const Engine::Ptr<Engine::Picture>& picture) {
            if (self && self->m_asset == asset) Show(*self->m_characterImage, picture);
        });
}

void CommonCharacterIconHandler::SetMaskSelected(bool isShown) {
    m_selectMask->SetActive(isShown);
}

} // namespace Gui
