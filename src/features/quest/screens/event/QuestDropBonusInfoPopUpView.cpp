#include "features/quest/screens/event/QuestDropBonusInfoPopUpView.h"

#include "engine/draw/Label.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "framework/LibraryManager.h"
#include "ui/lists/ScrollHelper.h"

#include <algorithm>

namespace Gui::Quest {

COMPONENT_TYPE(QuestDropBonusInfoPopUpView, PopupWindowBase, FIELD("name", m_questNameText),
               FIELD("scroll", m_scroll), FIELD("content", m_contentWindow),
               FIELD("description", m_descriptionItemTemplate), FIELD("characters", m_unitsTemplate),
               FIELD("character", m_unitTemplate), FIELD("caution", m_caution));

using CoreManager::Character::CharacterMainMasterModel;
using CoreManager::Quest::UserQuestModel;

void QuestDropBonusInfoPopUpView::Open(const UserQuestModel& quest) {
    if (quest.QuestDropBoostDic.empty()) return;
    m_questNameText->SetText(quest.Mst_QuestData->QuestName);
    SetCharacterList(quest);
    PopupWindowBase::Open();
    ScrollHelper::SetScrollVerticalNormalizedPosition(*m_scroll, ScrollVerticalNormalizedPosition::Top);
}

void QuestDropBonusInfoPopUpView::SetCharacterList(const UserQuestModel& quest) {
    auto groups = quest.Mst_QuestDropBoostConditionGroupMasterList;
    std::ranges::stable_sort(groups, std::greater(),
                             [](const auto& group) { return std::pair(group->BoostType, group->BoostRate); });
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    for (const auto& group : groups) {
        Add(m_descriptionItemTemplate, *m_contentWindow)
            .GetComponentBelow<Engine::Label>(true)
            ->SetText(group->Description);
        std::vector<Engine::Ptr<const CharacterMainMasterModel>> known;
        for (const int32_t id : group->Characters())
            if (const auto row = characters->GetCharacterMasterModel(id)) known.push_back(row);
        std::ranges::stable_sort(known, {}, [](const auto& row) {
            return std::pair(-static_cast<int32_t>(row->Rarity), row->CharacterId);
        });
        Engine::SceneObject& block = Add(m_unitsTemplate, *m_contentWindow);
        for (const auto& row : known)
            Add(m_unitTemplate, block)
                .GetComponent<CommonCharacterIconHandler>()
                ->SetCharacterInfo(row, QuestContext::AddUnloadList,
                                   [id = row->CharacterId] { QuestContext::View().OpenCharacterDetail(id); });
    }
    m_caution->SetAsLastSibling();
}

Engine::SceneObject& QuestDropBonusInfoPopUpView::Add(const Engine::Ref<Engine::SceneObject>& rowTemplate,
                                                      Engine::SceneObject& parent) {
    Engine::SceneObject& row = rowTemplate->Copy(parent);
    row.SetActive(true);
    m_rows.emplace_back(row);
    return row;
}

void QuestDropBonusInfoPopUpView::OnClose() {
    for (const auto& row : std::exchange(m_rows, {}))
        if (row) row->Destroy();
    PopupWindowBase::OnClose();
}

} // namespace Gui::Quest
