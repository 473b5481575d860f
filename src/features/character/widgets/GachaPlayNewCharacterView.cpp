#include "features/character/widgets/GachaPlayNewCharacterView.h"

#include "bundles/ImageResourcesPathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/StandingCharacter.h"
#include "records/RarityExtention.h"

namespace Gui {

COMPONENT_TYPE(GachaPlayNewCharacterView, GachaPlayCharactersView, FIELD("new", newTransform),
               FIELD("rarity", rarityTransform), FIELD("stars", rarities), FIELD("words", rarityTexts),
               FIELD("nickname", NickName), FIELD("name", CharacterName), FIELD("mini", miniCharacter),
               FIELD("profile", scenarioParent), FIELD("attribute", characterAttribute),
               FIELD("fullName", characterNameText), FIELD("comment", characterCommentText));

void GachaPlayNewCharacterView::Reset() {
    for (const auto& part : {newTransform, rarityTransform, scenarioParent}) part->SetActive(false);
    miniCharacter->Host().SetActive(false);
    NickName->SetText("");
    CharacterName->SetText("");
}

Engine::Routine GachaPlayNewCharacterView::Preview(const Character& character,
                                                   const UnloadListAction& addUnloadList) {
    constexpr float Pause = 0.15f;
    const auto& main = *character.MainMaster;
    // The parts appear one after the other.
    co_await Engine::NextFrame();
    miniCharacter->Host().SetActive(true);
    miniCharacter->Show(main.CharacterAssetname, addUnloadList);
    co_await Engine::NextFrame();
    newTransform->SetActive(true);
    ShowRarity(Core::RarityExtention::ToNumberConvert(main.Rarity));
    NickName->SetText(main.Nickname);
    CharacterName->SetText(main.CharacterName);
    co_await Engine::Seconds(Pause);
    scenarioParent->SetActive(true);
    characterAttribute->SetSprite(Engine::Resources::Load<Engine::Picture>(
        Engine::Format(ImageResourcesPathConstants::CharacterAttributeIcon_N_Path, main.Attribute)));
    characterNameText->SetText(main.Nickname + main.CharacterName);
    characterCommentText->SetText(main.CharacterText);
    co_await Engine::Seconds(Pause);
    nextButton->Host().SetActive(true);
}

void GachaPlayNewCharacterView::ShowRarity(int32_t stars) {
    rarityTransform->SetActive(true);
    for (size_t index = 0; index < rarities.size(); ++index) {
        const int32_t number = static_cast<int32_t>(index) + 1;
        rarities[index]->SetActive(number <= stars);
        rarityTexts[index]->SetActive(number == stars);
    }
}

} // namespace Gui
