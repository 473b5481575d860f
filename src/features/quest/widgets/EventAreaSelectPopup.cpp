#include "features/quest/widgets/EventAreaSelectPopup.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/quest/QuestManager.h"
#include "features/quest/screens/QuestContext.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "texts/QuestMessages.h"

#include <algorithm>

namespace Gui::Quest {

COMPONENT_TYPE(EventAreaInfoHandler, ScrollItemHandler, FIELD("banner", m_itemIcon), FIELD("name", m_name),
               FIELD("button", m_itemIconButton), FIELD("cursor", m_cursor));
COMPONENT_TYPE(EventAreaSelectPopup, Core::BaseBehaviour, FIELD("list", m_list), FIELD("window", m_window),
               FIELD("empty", m_emptyQuestAlertMessage), FIELD("navigator", m_naviCharacter),
               FIELD("navigatorFade", m_naviCharacterCG), FIELD("close", m_closeButton),
               FIELD("move", m_moveButton), FIELD("period", m_period), FIELD("periodText", m_periodText));

using CoreManager::Quest::QuestManager;

namespace {

// Returns the events with a quest that the player can play now, the highest Order first.
std::vector<EventAreaInfoHandler::Group> FindOpenGroups() {
    const auto quests = Core::Library<QuestManager>();
    const auto openQuests =
        quests->GetOpenQuestDataByWeek(Core::WeekType::ALL, Core::QuestCategory::Event,
                                       /*isValidity=*/true, Core::QuestDifficulty::Normal);
    auto groups = quests->GetOpenQuestEventAreaGroups();
    std::erase_if(groups, [&](const auto& group) {
        const std::vector<int32_t> areas = group->Areas();
        return std::ranges::none_of(openQuests, [&](const auto& quest) {
            return std::ranges::count(areas, quest->Mst_QuestData->AreaId) > 0;
        });
    });
    std::ranges::stable_sort(groups, std::greater(), [](const auto& group) { return group->Order; });
    return groups;
}

// Returns when the last of the event's areas closes; empty if one of them never does.
std::string EndOf(const CoreManager::Quest::QuestEventAreaGroupModel& group) {
    std::string latest; // dates are strings of equal length, so string order is time order
    for (const int32_t id : group.Areas()) {
        const auto area = Core::Library<QuestManager>()->GetQuestAreaMasterData(id);
        if (!area) continue;
        if (area->EndAt.empty()) return "";
        latest = std::max(latest, area->EndAt);
    }
    return latest;
}

} // namespace

void EventAreaInfoHandler::SetItemData(const Group& model, std::function<void(const Group&)> selectCallback) {
    m_model = model;
    m_banner.Show(model->BannerImage, QuestContext::AddUnloadList, IntoImage(m_itemIcon));
    const std::vector<int32_t> areas = model->Areas();
    const auto area =
        areas.empty() ? nullptr : Core::Library<QuestManager>()->GetQuestAreaMasterData(areas.front());
    m_name->SetText(area ? area->AreaName : "");
    Listen(m_itemIconButton, Core::SeType::MenuSelect,
           [this, selectCallback = std::move(selectCallback)] { selectCallback(m_model); });
}

void EventAreaSelectPopup::OnCreated() {
    Listen(m_closeButton, Core::SeType::Cancel, [this] { Close(); });
    Listen(m_moveButton, Core::SeType::None, [this] { OnClickMove(); }); // the callback plays the sound
}

void EventAreaSelectPopup::Open(Callback moveSuccessCallback, Callback closed) {
    // Forget the last choice. If there are no events, go on without one.
    Core::DataManager::Instance().RemoveData(Core::DataTransferKeys::RegistKeyTargetEventAreaGroupId);
    if (Core::Library<QuestManager>()->GetOpenQuestEventAreaGroups().empty()) return moveSuccessCallback();
    m_callback = std::move(moveSuccessCallback);
    m_closed = std::move(closed);
    m_questEventAreaGroups = FindOpenGroups();
    Host().SetActive(true);
    m_emptyQuestAlertMessage->SetActive(m_questEventAreaGroups.empty());
    m_list->GoTo(0);
    m_list->Show<EventAreaInfoHandler>(m_questEventAreaGroups.size(),
                                       [this](auto& cell, size_t row) { ShowRow(cell, row); });
    SelectItem(m_questEventAreaGroups.empty() ? nullptr : m_questEventAreaGroups.front());
    OpenPopupWindow(*m_window);
}

void EventAreaSelectPopup::ShowRow(EventAreaInfoHandler& cell, size_t row) {
    const Group& group = m_questEventAreaGroups[row];
    cell.SetItemData(group, [this](const Group& tapped) { SelectItem(tapped); });
    cell.SetCursorVisible(group == m_selectedEventAreaGroup);
}

void EventAreaSelectPopup::SelectItem(const Group& group) {
    m_selectedEventAreaGroup = group;
    m_moveButton->SetInteractable(static_cast<bool>(group));
    m_list->Refill();
    SetPeriod(group);
    SetEventAppearNaviCharacter(group);
}

void EventAreaSelectPopup::SetPeriod(const Group& group) {
    const std::string end = group && group->PeriodDisplay > 0 ? EndOf(*group) : "";
    m_period->SetActive(!end.empty());
    if (end.empty()) return;
    m_periodText->SetText(Engine::Format(
        MessageConstants::Event_Quest_Period,
        Core::ServerTimer::Parse(end).ToString(Core::ServerTimer::DefaultDateAndDayTimeFormatB)));
}

void EventAreaSelectPopup::SetEventAppearNaviCharacter(const Group& group) {
    constexpr float FadeDuration = 0.3f;
    m_naviCharacterCG->SetAlpha(0);
    if (!group || group->RecommendCharacterId < 1) return m_navigator.Forget();
    m_naviCharacter->Host().SetAnchoredPosition(
        {static_cast<float>(group->PositionX), static_cast<float>(group->PositionY)});
    m_navigator.Show(
        Engine::Format(AssetBundleNameConst::AssetName_CharacterFull, group->RecommendCharacterId),
        QuestContext::AddUnloadList, IntoImage(m_naviCharacter),
        [this] { m_naviCharacterCG->FadeTo(1, FadeDuration).SetEase(Engine::Ease::Linear); });
}

void EventAreaSelectPopup::OnClickMove() {
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyTargetEventAreaGroupId,
                                          m_selectedEventAreaGroup->EventAreaGroupId);
    Host().SetActive(false);
    m_callback();
}

void EventAreaSelectPopup::Close() {
    ClosePopupWindow(*m_window, [this] {
        Host().SetActive(false);
        if (m_closed) m_closed();
    });
}

} // namespace Gui::Quest
