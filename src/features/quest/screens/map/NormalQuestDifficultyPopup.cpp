#include "features/quest/screens/map/NormalQuestDifficultyPopup.h"

#include "engine/widgets/Button.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

namespace Gui::Quest {

COMPONENT_TYPE(NormalQuestDifficultyPopup, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("shade", m_maskTapEvent), FIELD("close", m_closeButton), FIELD("normal", m_easyButton),
               FIELD("hard", m_hardButton));

using Core::SeType;
using Core::Sound::SoundManager;

void NormalQuestDifficultyPopup::OnCreated() {
    const auto listen = [this](const Engine::Ref<Engine::Button>& button, SeType sound, Callback clicked) {
        UiEventExtensions::AddListenerCheckEventSystem(button->Clicked, this,
                                                       [this, sound, clicked = std::move(clicked)] {
                                                           SoundManager::Instance()->PlaySe(sound);
                                                           ClosePopup();
                                                           clicked();
                                                       });
    };
    listen(m_maskTapEvent, SeType::Cancel, [] {});
    listen(m_closeButton, SeType::Cancel, [] {});
    listen(m_easyButton, SeType::Click, [this] { Choose(Core::QuestDifficulty::Normal); });
    listen(m_hardButton, SeType::Click, [this] { Choose(Core::QuestDifficulty::Hard); });
}

void NormalQuestDifficultyPopup::OpenDifficultyPopup(Callback closePopupCallback) {
    m_closePopupCallback = std::move(closePopupCallback);
    m_easyButton->SetInteractable(QuestLists::HaveQuestOtherNormalLevel(Core::QuestDifficulty::Normal));
    m_hardButton->SetInteractable(QuestLists::HaveQuestOtherNormalLevel(Core::QuestDifficulty::Hard));
    Host().SetActive(true);
    OpenPopupWindow(*m_window);
}

void NormalQuestDifficultyPopup::Choose(Core::QuestDifficulty difficulty) {
    QuestContext::View().SetNormalQuestDifficulty(difficulty);
}

void NormalQuestDifficultyPopup::ClosePopup() {
    ClosePopupWindow(*m_window, [this] {
        Host().SetActive(false);
        m_closePopupCallback();
    });
}

} // namespace Gui::Quest
