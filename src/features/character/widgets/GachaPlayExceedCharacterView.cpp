#include "features/character/widgets/GachaPlayExceedCharacterView.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/gacha/records/GachaResultModel.h"
#include "features/skill/SkillUtils.h"
#include "framework/sound/SoundManager.h"
#include "records/RarityExtention.h"
#include "scenes/Screens.h"
#include "ui/lists/EndlessList.h"

namespace Gui {

COMPONENT_TYPE(GachaPlayExceedCharacterView, Core::BaseBehaviour, FIELD("window", window),
               FIELD("list", m_characters), FIELD("confirm", m_confirmButton));
COMPONENT_TYPE(GachaPlayExceedCharacterItemHandler, ScrollItemHandler, FIELD("card", m_characterIcon),
               FIELD("item", m_itemIcon), FIELD("name", m_name), FIELD("itemName", m_itemName),
               FIELD("itemText", m_itemDescription));

using Core::Sound::SoundManager;
using CoreManager::Skill::SkillUtils;
using Engine::Format;

namespace {

constexpr auto Speaker = Core::VoiceType::Cast1;
constexpr int32_t Congratulation = 6;
constexpr float PollSeconds = 0.125f; // between checks whether the list was closed

} // namespace

GachaPlayExceedCharacterView::Results GachaPlayExceedCharacterView::InOrder(Results models) {
    std::ranges::stable_sort(models, {}, [](const Result& result) {
        const auto& main = *result->UserCharacter->MainMaster;
        // Negative, so that the rarest come first.
        return std::pair(-static_cast<int32_t>(main.Rarity), main.CharacterId);
    });
    return models;
}

Engine::Routine GachaPlayExceedCharacterView::Open(Results models) {
    m_isClose = false;
    window->SetLocalScale(0);
    window->SetActive(true);
    Host().SetActive(true);
    co_await Engine::EndOfFrame();
    models = InOrder(std::move(models));
    m_characters->GoTo(0);
    m_characters->Show<GachaPlayExceedCharacterItemHandler>(
        models.size(),
        [models](GachaPlayExceedCharacterItemHandler& cell, size_t row) { cell.Show(*models[row]); });
    OpenPopupWindow(*window, [this] { Listen(m_confirmButton, [this] { ClosePopup(); }); });
    // The same speaker also announces the EX skills that follow. Lines that are already loaded stay.
    SoundManager::Instance()->LoadVoiceData(
        Speaker, [] { SoundManager::Instance()->PlayVoice(Speaker, Congratulation); },
        /*isClear=*/false);
    while (!m_isClose) co_await Engine::Seconds(PollSeconds);
    window->SetActive(false);
}

void GachaPlayExceedCharacterView::ClosePopup() {
    m_confirmButton->Clicked.RemoveAll();
    ClosePopupWindow(*window, [this] {
        m_isClose = true;
        IgnoreSecondTap(/*seconds=*/0.5f); // the result's only card may lie below the button
    });
}

void GachaPlayExceedCharacterItemHandler::Show(const CoreManager::Gacha::GachaResultModel& result) {
    const auto& main = *result.UserCharacter->MainMaster;
    m_name->SetText(main.Nickname + main.CharacterName);
    m_itemName->SetText(Format("★{0} {1}", Core::RarityExtention::ToNumberConvert(main.Rarity),
                               SkillUtils::GetCharacterSpecialSkillName(main.SpecialSkillId)));
    m_itemDescription->SetText(SkillUtils::GetCharacterSpecialSkillDescription(main.SpecialSkillId));
    m_card.Show(Format(AssetBundleNameConst::AssetName_CharacterCard, main.CharacterResources[0]),
                Screens::UnloadListOf(*this), IntoImage(m_characterIcon));
    const auto [bundle, asset] =
        AssetBundleUtils::NamesOf(Core::ItemType::InstructionSkillItems,
                                  SkillUtils::GetCharacterSpecialSkillIconId(main.SpecialSkillId));
    m_item.ShowFrom(bundle, asset, {}, IntoImage(m_itemIcon));
}

} // namespace Gui
