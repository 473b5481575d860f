#include "features/gacha/screens/menu/GachaLineupPopup.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/gacha/screens/GachaContext.h"
#include "features/gacha/screens/GachaView.h"
#include "features/item/records/ItemMasterModel.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "records/Rarity.h"
#include "texts/CommonMessages.h"
#include "texts/GachaMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/UITabButtonController.h"
#include "ui/lists/ScrollHelper.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaLineupPopup, Core::BaseBehaviour, FIELD("window", window), FIELD("list", scrollPanel),
               FIELD("group", scrollPanelCG), FIELD("scroll", m_scroll), FIELD("empty", emptyAlertMessage),
               FIELD("close", closeButton), FIELD("title", m_titleText),
               FIELD("listTitle", m_lineupTitleText), FIELD("odds", oddsWindow),
               FIELD("oddsRows", oddsItemParent), FIELD("content", contentWindow),
               FIELD("oddsRow", oddsTemplate), FIELD("rarity", characterRarityTemplate),
               FIELD("things", characterWindowTemplate), FIELD("thing", itemHandlerTemplate),
               FIELD("explanation", m_explain), FIELD("caution", m_caution), FIELD("tabs", m_tab),
               FIELD("tab1", m_tab1Button), FIELD("tab2", m_tab2Button), FIELD("group1", m_tab1Group),
               FIELD("group2", m_tab2Group));
COMPONENT_TYPE(GachaLineupUnitItem, Core::BaseBehaviour, FIELD("icon", charaIcon), FIELD("rate", lineupRate),
               FIELD("rateUp", rateUpIcon), FIELD("limited", limitedIcon));

namespace Texts = MessageConstants;
using CoreManager::Gacha::GachaLineupModel;
using Engine::Format;

namespace {

void ShowMessage(const std::string& message, const std::string& title = "") {
    AlertPopupManager::Show(message, {.Title = title, .Button = Texts::Button_Close});
}

} // namespace

void GachaLineupPopup::OnCreated() {
    Listen(closeButton, Core::SeType::Cancel, [this] { Close(); });
    Listen(m_tab1Button, Core::SeType::MenuSelect, [this] { OpenTab(/*isFirst=*/true); });
    Listen(m_tab2Button, Core::SeType::MenuSelect, [this] { OpenTab(/*isFirst=*/false); });
}

void GachaLineupPopup::Open(const std::string& gachaName, const Lineup& lineup, bool isDisplayOdds) {
    m_isDisplayOdds = isDisplayOdds;
    Host().SetActive(true);
    OpenTab(/*isFirst=*/true);
    ResetParameter();
    SetTitle(gachaName, lineup);
    emptyAlertMessage->SetActive(lineup->lineupItems.empty());
    if (lineup->lineupItems.empty()) {
        OpenPopupWindow(*window);
        return;
    }

    if (m_isDisplayOdds) SetLineup(*lineup);
    m_explain->SetText(lineup->Explain);
    m_caution->SetText(lineup->Caution);
    SetLineupList(InOrder(lineup->lineupItems));
    OpenPopupWindow(*window);
    // Opens the tab again to show the odds, which ResetParameter has hidden, and to scroll to the top, which
    // takes a finished layout.
    CallLater(0, [this] {
        OpenTab(/*isFirst=*/true);
        scrollPanelCG->SetAlpha(1);
    });
}

void GachaLineupPopup::SetTitle(const std::string& gachaName, const Lineup& lineup) {
    const bool hasOthers = std::ranges::any_of(lineup->lineupItems, [](const LineupItem& item) {
        return item->ItemKind != static_cast<int32_t>(Core::ItemType::Character);
    });
    m_titleText->SetText(Format(Texts::Gacha_LineupTitle, gachaName));
    m_lineupTitleText->SetText(hasOthers ? Texts::Gacha_LineupContentCharacterAndOtherItemTitle
                                         : Texts::Gacha_LineupContentCharacterTitle);
}

std::vector<GachaLineupPopup::LineupItem> GachaLineupPopup::InOrder(std::vector<LineupItem> items) {
    std::ranges::stable_sort(items, {}, [](const LineupItem& item) {
        return std::pair(item->LineupItemType(), -static_cast<int32_t>(item->Rarity()));
    });
    return items;
}

// Shows how likely each number of stars is, the highest first.
void GachaLineupPopup::SetLineup(const GachaLineupModel& lineup) {
    const int32_t thousandths[] = {lineup.Rate1, lineup.Rate2, lineup.Rate3,
                                   lineup.Rate4, lineup.Rate5, lineup.Rate6};
    for (int32_t star = 6; star >= 1; --star) {
        const int32_t rate = thousandths[star - 1];
        if (rate <= 0) continue;
        const Engine::SceneObject& row = AddCopy(oddsTemplate, oddsItemParent);
        row.Find("Title")->GetComponent<Engine::Label>()->SetText(Format("★{0}", star));
        row.Find("Rate")->GetComponent<Engine::Label>()->SetText(
            Format("{0:P1}", static_cast<float>(rate) / 1000));
    }
}

void GachaLineupPopup::SetLineupList(const std::vector<LineupItem>& items) {
    for (const LineupItem& item : items) {
        const int32_t star = Core::StarsOf(item->Rarity());
        auto& group = lineupCharacterWindowList[star];
        if (!group) group = &CreateCharacterWindow(star);
        AddCopy(itemHandlerTemplate, group).GetComponent<GachaLineupUnitItem>()->Init(item);
    }
}

Engine::SceneObject& GachaLineupPopup::CreateCharacterWindow(int32_t star) {
    AddCopy(characterRarityTemplate, contentWindow)
        .Find("Title")
        ->GetComponent<Engine::Label>()
        ->SetText(Format("★{0}", star));
    return AddCopy(characterWindowTemplate, contentWindow);
}

Engine::SceneObject& GachaLineupPopup::AddCopy(const Engine::Ref<Engine::SceneObject>& original,
                                               const Engine::Ref<Engine::SceneObject>& parent) {
    Engine::SceneObject& copy = original->Copy(parent);
    copy.SetActive(true);
    m_copies.emplace_back(&copy);
    return copy;
}

void GachaLineupPopup::OpenTab(bool isFirst) {
    m_tab->OnClickTabButton((isFirst ? m_tab1Button : m_tab2Button)->Host().Name());
    for (const auto& object : m_tab1Group) object->SetActive(isFirst);
    for (const auto& object : m_tab2Group) object->SetActive(!isFirst);
    oddsWindow->SetActive(isFirst && m_isDisplayOdds);
    ScrollHelper::SetScrollVerticalNormalizedPosition(*m_scroll, ScrollVerticalNormalizedPosition::Top);
}

void GachaLineupPopup::Close() {
    ClosePopupWindow(*window, [this] {
        ResetParameter();
        Host().SetActive(false);
    });
}

void GachaLineupPopup::ResetParameter() {
    for (const auto& copy : m_copies)
        if (copy) copy->DestroyNow(); // else destroyed with the copy that contained it
    m_copies.clear();
    lineupCharacterWindowList.clear();
    oddsWindow->SetActive(false);
    scrollPanelCG->SetAlpha(0);
}

// An entry

void GachaLineupUnitItem::Init(const GachaLineupPopup::LineupItem& item) {
    constexpr int32_t MoreLikely = 1, OnlyHere = 2;
    SetIcon(item);
    rateUpIcon->SetActive(item->LineupType == MoreLikely);
    limitedIcon->SetActive(item->LineupType == OnlyHere);
    lineupRate->SetText(item->LineupRate.empty() ? "" : Format(Texts::Gacha_LineupRate, item->LineupRate));
}

void GachaLineupUnitItem::SetIcon(const GachaLineupPopup::LineupItem& item) {
    if (const auto character = item->CharacterMainMaster)
        charaIcon->SetCharacterInfo(character, GachaContext::AddUnloadList, [id = character->CharacterId] {
            Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
            GachaView::OpenCharacterInfoView(id);
        });
    else if (const auto equipment = item->EquipmentMainMaster)
        charaIcon->SetEquipmentInfo(*equipment, GachaContext::AddUnloadList, [item, equipment] {
            ShowMessage(Format("★{0} {1}", Core::StarsOf(item->Rarity()), equipment->EquipmentName));
        });
    else if (const auto itemMaster = item->ItemMainMaster)
        charaIcon->SetItemInfo(*itemMaster, GachaContext::AddUnloadList,
                               [itemMaster] { ShowMessage(itemMaster->ItemText, itemMaster->ItemName); });
}

} // namespace Gui::Gacha
