#include "features/character/widgets/CharacterGainView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "ui/sound/SoundManager.h"

namespace Gui {

COMPONENT_TYPE(CharacterGainView, Core::BaseBehaviour, FIELD("window", m_window), FIELD("figure", m_figure),
               FIELD("title", m_title), FIELD("name", m_name), FIELD("next", m_next));

namespace {

const auto& Owned() {
    return Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserCharacters;
}

} // namespace

void CharacterGainView::Remember() {
    m_before.clear();
    for (const auto& character : Owned())
        m_before[character->MasterId] = {character->ExceedLimitCount, character->ExSkillLevel(),
                                         character->AwakeningSkillLevel()};
}

void CharacterGainView::Play(const std::vector<int32_t>& characterIds, const UnloadListAction& addUnloadList,
                             Callback done) {
    std::vector<Page> newcomers, limitBreaks, skills;
    for (const auto& character : Owned()) {
        if (!character->MainMaster ||
            std::ranges::find(characterIds, character->MasterId) == characterIds.end())
            continue;
        const auto found = m_before.find(character->MasterId);
        const Standing before = found == m_before.end() ? Standing() : found->second;
        if (found == m_before.end()) newcomers.push_back({character->MainMaster, "新しい仲間"});
        if (const int32_t gained = character->ExceedLimitCount - before.ExceedLimitCount; gained > 0)
            limitBreaks.push_back({character->MainMaster, Engine::Format("限界突破 +{0}", gained)});
        if (const int32_t level = character->ExSkillLevel(); level > before.ExSkillLevel)
            skills.push_back({character->MainMaster, Engine::Format("EXスキル Lv {0}", level)});
        if (const int32_t level = character->AwakeningSkillLevel(); level > before.AwakeningSkillLevel)
            skills.push_back({character->MainMaster, Engine::Format("覚醒スキル Lv {0}", level)});
    }
    m_pages.clear();
    for (const auto& pages : {newcomers, limitBreaks, skills})
        std::ranges::copy(pages, std::back_inserter(m_pages));
    std::ranges::reverse(m_pages);
    m_addUnloadList = addUnloadList;
    m_done = std::move(done);
    if (m_pages.empty()) return Close();
    Host().SetActive(true);
    TurnPage();
}

void CharacterGainView::TurnPage() {
    m_next->Clicked.RemoveAll();
    if (m_pages.empty()) return Close();
    const Page page = m_pages.back();
    m_pages.pop_back();
    m_title->SetText(page.Title);
    m_name->SetText(page.Who->Nickname + "\n" + page.Who->CharacterName);
    m_picture.Show(
        Engine::Format(AssetBundleNameConst::AssetName_CharacterFull, page.Who->CharacterAssetname),
        m_addUnloadList, Onto(m_figure));
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::GetReward);
    OpenPopupWindow(*m_window, [this] { Listen(m_next, [this] { TurnPage(); }); });
}

void CharacterGainView::Close() {
    Host().SetActive(false);
    if (const Callback done = std::exchange(m_done, {})) done();
}

} // namespace Gui
