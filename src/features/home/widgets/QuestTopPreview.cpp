#include "features/home/widgets/QuestTopPreview.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/quest/QuestLimitUtils.h"
#include "features/quest/widgets/EventAreaSelectPopup.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/IAssetBundles.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadSceneConst.h"

namespace Gui {

COMPONENT_TYPE(QuestTopPreview, ContentSelector, FIELD("main", m_mainQuestButton),
               FIELD("weekday", m_dallyQuestButton), FIELD("timeLimit", m_timeLimitQuestButton),
               FIELD("event", m_eventQuestButton), FIELD("expedition", m_expeditionButton),
               FIELD("time", m_limitTimeText), FIELD("timeLimitLock", m_timeLimitLock),
               FIELD("eventLock", m_eventLock), FIELD("expeditionLock", m_expeditionLock),
               FIELD("expeditionOpen", m_expeditionOpen), FIELD("expeditionBadge", m_expeditionBadge),
               FIELD("events", m_events));

using Core::QuestCategory;
using CoreManager::Expedition::ExpeditionManager;
using CoreManager::Quest::QuestLimitUtils;
using CoreManager::Quest::QuestManager;

namespace {

QuestManager::Areas AreasOf(QuestCategory category) {
    const auto quests = Core::Library<QuestManager>();
    if (!quests) return {};
    return quests->GetOpenQuestAreaModelsByWeek(Core::WeekType::ALL, category, false,
                                                Core::QuestDifficulty::Normal);
}

} // namespace

void QuestTopPreview::OnCreated() {
    ContentSelector::OnCreated();
    Listen(m_mainQuestButton, [this] { ClickButton(QuestCategory::Normal); });
    Listen(m_dallyQuestButton, [this] { ClickButton(QuestCategory::Daily); });
    Listen(m_timeLimitQuestButton, [this] { ClickButton(QuestCategory::TimeLimit); });
    Listen(
        m_eventQuestButton, [this] { ChooseEvent(); }, Core::SeType::None);
    Listen(m_expeditionButton, [this] { MoveTo(LoadSceneConst::EXPEDITION); });
}

void QuestTopPreview::OpenQuestTop() {
    Open(true);
}
void QuestTopPreview::OpenEventAreaSelect() {
    Open(false);
    m_window->SetActive(false);
    ChooseEvent([this] { Hide(); });
}

// A return to the title leads away beside the events.
void QuestTopPreview::OnDisabled() {
    m_window->SetActive(true);
    m_events->Host().SetActive(false);
}

void QuestTopPreview::Open(bool isPopup) {
    InitButtonImage();
    InitExpeditionButton();
    CheckExpeditionStatusBadge();
    Show(isPopup);
}

void QuestTopPreview::ChooseEvent(Callback closed) {
    m_events->Open(
        [this] {
            Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
            ClickButton(QuestCategory::Event);
        },
        std::move(closed));
}

void QuestTopPreview::ClickButton(QuestCategory questCategory) {
    MoveTo(LoadSceneConst::QUEST, [questCategory] {
        Core::DataManager::Instance().SetData(Core::DataTransferKeys::HomeToQuestViewKey, questCategory);
    });
}

void QuestTopPreview::UpdateCountDown() {
    const auto timeLimited = AreasOf(QuestCategory::TimeLimit);
    const bool isTimeLimitOpen = QuestLimitUtils::IsOpenTimeLimitQuest(timeLimited);
    const bool isEventOpen = QuestLimitUtils::IsOpenEventQuest(AreasOf(QuestCategory::Event));
    m_timeLimitQuestButton->SetInteractable(isTimeLimitOpen);
    m_eventQuestButton->SetInteractable(isEventOpen);
    m_timeLimitLock->SetActive(!isTimeLimitOpen);
    m_eventLock->SetActive(!isEventOpen);
    const std::string time = isTimeLimitOpen ? QuestLimitUtils::GetTimeLimitQuestString(timeLimited)
                                             : QuestLimitUtils::GetNextTimeLimitQuestString(timeLimited);
    m_limitTimeText->SetText(time);
    m_limitTimeText->Host().Parent()->SetActive(!time.empty());
}

void QuestTopPreview::InitExpeditionButton() {
    const auto expeditions = Core::Library<ExpeditionManager>();
    const bool isOpen = expeditions && expeditions->IsOffered();
    m_expeditionOpen->Host().SetActive(isOpen);
    m_expeditionLock->Host().SetActive(!isOpen);
    m_expeditionButton->SetInteractable(isOpen);
}

void QuestTopPreview::CheckExpeditionStatusBadge() {
    const auto expeditions = Core::Library<ExpeditionManager>();
    m_expeditionBadge->SetActive(expeditions && expeditions->IsAnyBack());
}

void QuestTopPreview::InitButtonImage() {
    if (std::exchange(m_isInitButtons, true)) return;
    using Names = AssetBundleNameConst;
    const auto imageOf = [](const Engine::Ref<Engine::Button>& button) {
        return button->Host().GetComponent<Engine::Image>();
    };
    LoadButtonImage(imageOf(m_mainQuestButton), Names::AssetName_QuestTopButton_Main);
    LoadButtonImage(imageOf(m_dallyQuestButton), Names::AssetName_QuestTopButton_Week);
    LoadButtonImage(imageOf(m_timeLimitQuestButton), Names::AssetName_QuestTopButton_Time);
    LoadButtonImage(imageOf(m_eventQuestButton), Names::AssetName_QuestTopButton_Event);
    LoadButtonImage(m_expeditionLock, Names::AssetName_QuestTopButton_CommingSoon);
    LoadButtonImage(m_expeditionOpen, Names::AssetName_QuestTopButton_Expedition);
}

void QuestTopPreview::LoadButtonImage(const Engine::Ref<Engine::Image>& image, const char* assetName) {
    Core::IAssetBundles::Current().GetAsset(
        AssetBundleNameConst::BundleName_QuestTopButton, assetName, Engine::Picture::Kind,
        [image](const Engine::Ptr<Engine::Object>& loaded) {
            const auto picture = std::dynamic_pointer_cast<Engine::Picture>(loaded.Shared());
            if (!image || !picture) return;
            image->SetSprite(picture);
            image->SetColour({});
            image->SetNativeSize();
        },
        WhileHere([this] { m_isInitButtons = false; })); // asked for again the next time
}

} // namespace Gui
