#include "features/home/widgets/QuestTopPreview.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/widgets/Button.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/quest/widgets/EventAreaSelectPopup.h"
#include "features/quest/widgets/QuestCategoryButtons.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadSceneConst.h"

namespace Gui {

COMPONENT_TYPE(QuestTopPreview, ContentSelector, FIELD("doors", m_doors),
               FIELD("expedition", m_expeditionButton), FIELD("expeditionLock", m_expeditionLock),
               FIELD("expeditionOpen", m_expeditionOpen), FIELD("expeditionBadge", m_expeditionBadge),
               FIELD("events", m_events));

using Core::QuestCategory;
using CoreManager::Expedition::ExpeditionManager;

void QuestTopPreview::OnCreated() {
    ContentSelector::OnCreated();
    Listen(m_expeditionButton, [this] { MoveTo(LoadSceneConst::EXPEDITION); });
}

void QuestTopPreview::OpenQuestTop() {
    Open(/*isPopup=*/true);
}
void QuestTopPreview::OpenEventAreaSelect() {
    Open(/*isPopup=*/false);
    m_window->SetActive(false);
    ChooseEvent([this] { Hide(); });
}

// Resets both windows, because a return to the title hides this object without closing them.
void QuestTopPreview::OnDisabled() {
    m_window->SetActive(true);
    m_events->Host().SetActive(false);
}

void QuestTopPreview::Open(bool isPopup) {
    const auto categoryChosen = [this](QuestCategory category) {
        if (category == QuestCategory::Event)
            ChooseEvent();
        else
            ClickButton(category);
    };
    m_doors->Show(categoryChosen, /*addUnloadList=*/{});
    InitExpeditionButton();
    CheckExpeditionStatusBadge();
    Show(isPopup);
}

void QuestTopPreview::ChooseEvent(Callback closed) {
    m_events->Open([this] { ClickButton(QuestCategory::Event); }, std::move(closed));
}

void QuestTopPreview::ClickButton(QuestCategory questCategory) {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
    MoveTo(LoadSceneConst::QUEST, [questCategory] {
        Core::DataManager::Instance().SetData(Core::DataTransferKeys::HomeToQuestViewKey, questCategory);
    });
}

void QuestTopPreview::InitExpeditionButton() {
    const auto expeditions = Core::Library<ExpeditionManager>();
    const bool isOpen = expeditions && expeditions->HasExpeditions();
    m_expeditionOpen->Host().SetActive(isOpen);
    m_expeditionLock->Host().SetActive(!isOpen);
    m_expeditionButton->SetInteractable(isOpen);
    m_expeditionPicture.ShowFrom(AssetBundleNameConst::BundleName_QuestTopButton,
                                 isOpen ? AssetBundleNameConst::AssetName_QuestTopButton_Expedition
                                        : AssetBundleNameConst::AssetName_QuestTopButton_CommingSoon,
                                 /*addUnloadList=*/{},
                                 IntoResizedImage(isOpen ? m_expeditionOpen : m_expeditionLock));
}

void QuestTopPreview::CheckExpeditionStatusBadge() {
    const auto expeditions = Core::Library<ExpeditionManager>();
    m_expeditionBadge->SetActive(expeditions && expeditions->IsAnyBack());
}

} // namespace Gui
