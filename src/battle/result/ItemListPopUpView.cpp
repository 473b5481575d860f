#include "battle/result/ItemListPopUpView.h"

#include "battle/result/ResultReveal.h"
#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/Picture.h"
#include "engine/text/Format.h"
#include "features/item/ItemManager.h"
#include "features/item/widgets/ItemIconScrollView.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

#include <algorithm>
#include <set>

namespace Gui::Battle {

COMPONENT_TYPE(ItemResModel, Core::BaseBehaviour, FIELD("boxes", m_boxList), FIELD("reward", m_reward),
               FIELD("icon", m_icon), FIELD("count", m_count));
COMPONENT_TYPE(ItemListPopUpView, ResultPopup, OPTIONAL_FIELD("few", m_few), OPTIONAL_FIELD("lines", m_lines),
               FIELD("list", m_itemList), FIELD("template", m_template),
               OPTIONAL_FIELD("winBadge", m_winBadge), FIELD("overLimit", m_overLimitMessage),
               FIELD("questBoost", m_questBoostIconImage));
COMPONENT_TYPE(ItemClearModel, Core::BaseBehaviour, FIELD("boxes", m_boxList), FIELD("reward", m_reward),
               FIELD("finish", m_finish), FIELD("icon", m_icon), FIELD("count", m_count));
COMPONENT_TYPE(FristClearItemPopUpView, ResultPopup, FIELD("items", m_itemList),
               FIELD("total", m_stoneCount));

using CoreManager::Battle::BattleClearRewardModel;
using CoreManager::Battle::BattleDropRewardModel;
using CoreManager::Battle::BattleResultModel;
using CoreManager::Battle::BattleRewardType;

namespace {

void PlayRewardSound() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::BattleResultReward);
}

} // namespace

void ItemResModel::SetReward(const BattleDropRewardModel& reward) {
    m_dropType = reward.DropType;
    BattleItemAnimation::ShowBox(*m_boxList, m_dropType);
    ShowOnTile(*m_icon, {reward.ItemKind, reward.ItemId, /*count=*/1}, /*addUnloadList=*/{});
    m_count->SetText(reward.GetDropCountFormat());
}

Engine::Tween ItemResModel::Open(float wait) {
    return BattleItemAnimation::OpenBox(*m_boxList, m_dropType, wait, *m_reward);
}

void ItemListPopUpView::OnViewShow(const BattleResultModel& result, const std::string& titleName) {
    constexpr float MostInRow = 5, LargestScale = 1.7f;
    m_winBadge->SetActive(result.ResultStatus == Core::BattleResultStatus::WIN);
    const auto count = static_cast<float>(result.DropRewards.size());
    const bool fitsInRow = count <= MostInRow;
    m_lines->SetActive(!fitsInRow);
    m_few->SetLocalScale(std::min(MostInRow / std::max(count, 1.0f), LargestScale));

    std::vector<Engine::Ref<ItemResModel>> entries;
    for (const auto& drop : result.DropRewards) {
        Engine::SceneObject& entry = m_template->Host().Copy(fitsInRow ? m_few : m_itemList);
        entry.SetName("Item" + std::to_string(entries.size() + 1));
        entry.SetActive(true);
        entries.push_back(entry.GetComponent<ItemResModel>());
        entries.back()->SetReward(*drop);
    }

    ResultPopup::Open(titleName, [this, entries = std::move(entries)] {
        CallLater(0, [this] { MeasureList(); }); // once it is laid out; decides what a tap on it does
        PlayRewardSound();
        for (const auto& entry : entries) m_opening = entry->Open(); // all boxes take equally long
    });
}

float ItemListPopUpView::MeasureList() {
    const auto view = m_itemList->Parent();
    const float beyond = m_itemList->Size().Y - view->Size().Y;
    view->Parent()->GetComponent<Engine::Image>()->SetCatchesTouches(beyond > 0);
    return beyond;
}

void ItemListPopUpView::ShowOverLimitMessage(const BattleResultModel& result) {
    m_overLimitMessage->SetActive(result.IsOverLimitGetGoldResource > 0 &&
                                  std::ranges::any_of(result.DropRewards, [](const auto& drop) {
                                      return drop->ItemKind == Core::ItemType::Gold;
                                  }));
}

void ItemListPopUpView::SetQuestBoost(int32_t boostType) {
    m_questBoostIconImage->Host().SetActive(false);
    if (boostType == 0) return;
    m_questBoost.ShowFrom(AssetBundleNameConst::BundleName_QuestDropBoostIcon,
                          Engine::Format(AssetBundleNameConst::AssetName_QuestDropBoostIcon, boostType), {},
                          [this](const auto& picture) {
                              m_questBoostIconImage->SetSprite(picture);
                              m_questBoostIconImage->Host().SetActive(static_cast<bool>(picture));
                          });
}

void ItemClearModel::Show(bool isEarned, const Engine::Ptr<BattleClearRewardModel>& reward) {
    m_isEarned = isEarned;
    m_clearReward = reward;
    const bool wasEarnedEarlier = isEarned && !reward;
    m_finish->SetActive(wasEarnedEarlier);
    // The box of a star not yet earned stays closed.
    BattleItemAnimation::ShowBox(*m_boxList, reward ? reward->DropType : Core::DropType::NORMAL);
    if (wasEarnedEarlier) BattleItemAnimation::ShowEmpty(*m_boxList);
    if (!isEarned || !reward) return;

    ShowOnTile(*m_icon, {reward->ItemKind, reward->ItemId, /*count=*/1}, /*addUnloadList=*/{});
    if (const auto item = Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(reward->ItemId))
        m_icon->SetRarity(item->Rarity);
    m_count->SetText(Engine::Format("x{0}", reward->Count));
}

void ItemClearModel::Open() {
    if (!m_isEarned || !m_clearReward) return;
    BattleItemAnimation::OpenBox(*m_boxList, m_clearReward->DropType, /*delay=*/0, *m_reward,
                                 /*closedTime=*/0.3f, /*openTime=*/0.4f)
        .AppendInterval(0.7f)
        .AppendCall([this] {
            m_finish->SetActive(true);
            m_finish->SetLocalScale(2.f);
            Engine::Tweens::Scale(*m_finish, 1, 0.25f).SetEase(Engine::Ease::OutBack);
        });
}

void FristClearItemPopUpView::OnViewShow(const BattleResultModel& result, const std::string& titleName) {
    const std::pair<int32_t, BattleRewardType> stars[] = {
        {result.IsClear, BattleRewardType::FIRST_CLEAR},
        {result.IsDownClear, BattleRewardType::DOWN_CLEAR},
        {result.IsNoDownClear, BattleRewardType::NO_DOWN_CLEAR}};
    int32_t total = 0;
    std::set<std::pair<Core::ItemType, int32_t>> distinctItems;
    for (size_t i = 0; i < std::min(m_itemList.size(), std::size(stars)); ++i) {
        const auto& [clearFlag, type] = stars[i];
        const bool isEarned = clearFlag == 1;
        const auto found = std::ranges::find(result.ClearRewards, type,
                                             [](const auto& reward) { return reward->RewardType; });
        const auto reward = found == result.ClearRewards.end() ? nullptr : *found;
        m_itemList[i]->Show(isEarned, reward);
        if (!isEarned || !reward) continue;
        total += reward->Count;
        distinctItems.emplace(reward->ItemKind, reward->ItemId);
    }
    m_stoneCount->SetText(Engine::Format("x {0}", total));
    m_stoneCount->Host().Parent()->SetActive(distinctItems.size() == 1); // different items can't be added up
    ResultPopup::Open(titleName, [this] {
        PlayRewardSound();
        for (const auto& item : m_itemList) item->Open();
    });
}

} // namespace Gui::Battle
