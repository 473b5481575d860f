#include "features/character/widgets/GachaPlayCharactersView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/gacha/records/GachaResultModel.h"

namespace Gui {

COMPONENT_TYPE(GachaPlayCharactersView, Core::BaseBehaviour, FIELD("figure", m_characterImage),
               FIELD("next", nextButton));

Engine::Routine GachaPlayCharactersView::Open(Results models, UnloadListAction addUnloadList) {
    Host().SetActive(true);
    for (const auto& model : models) {
        const Character& character = *model->UserCharacter;
        nextButton->Host().SetActive(false);
        Reset();
        LoadImage(character.MainMaster->CharacterAssetname, addUnloadList);
        co_await Preview(character, addUnloadList);
        while (isCharacterLoading) co_await Engine::NextFrame();
        m_isSeen = false;
        Listen(nextButton, [this] { m_isSeen = true; });
        while (!m_isSeen) co_await Engine::NextFrame();
        nextButton->Clicked.RemoveAll();
    }
    Host().SetActive(false);
}

void GachaPlayCharactersView::LoadImage(int32_t characterAssetName, const UnloadListAction& addUnloadList) {
    const std::string name =
        Engine::Format(AssetBundleNameConst::AssetName_CharacterFull, characterAssetName);
    isCharacterLoading = true;
    m_picture.TryToShow(name, name, addUnloadList, IntoImage(m_characterImage),
                        [this] { isCharacterLoading = false; });
}

} // namespace Gui
