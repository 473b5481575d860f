#include "features/deck/widgets/BarrackRecommendDeckView.h"

#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/buttons/UITabButtonController.h"

namespace Gui {

COMPONENT_TYPE(BarrackRecommendDeckView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("attributes", m_attributes), FIELD("statuses", m_statuses),
               FIELD("back", m_returnButton), FIELD("choose", m_formationButton));

using Core::SeType;
using Core::Sound::SoundManager;

void BarrackRecommendDeckView::OnCreated() {
    using Core::AttributeType;
    using Core::CharacterStatus;
    Offer(m_attributes,
          {AttributeType::All, AttributeType::Fire, AttributeType::Water, AttributeType::Wood,
           AttributeType::Light, AttributeType::Dark},
          m_currentAttribute);
    Offer(m_statuses,
          {CharacterStatus::General, CharacterStatus::Hp, CharacterStatus::Attack, CharacterStatus::Defense},
          m_currentCharacterStatus);
    UiEventExtensions::AddListenerCheckEventSystem(m_returnButton->Clicked, this, [this] {
        SoundManager::Instance()->PlaySe(SeType::Cancel);
        Close();
    });
    UiEventExtensions::AddListenerCheckEventSystem(m_formationButton->Clicked, this, [this] {
        SoundManager::Instance()->PlaySe(SeType::Click);
        Close();
        m_callback(m_currentAttribute, m_currentCharacterStatus);
    });
}

// The tabs stand for these values, in this order. `chosen` is a member of this view, so the listener, which
// ends with the view, can keep a reference to it.
template <class Value> void BarrackRecommendDeckView::Offer(const Engine::Ref<UITabButtonController>& tabs,
                                                            const std::vector<Value>& values, Value& chosen) {
    tabs->Chosen.Add(this,
                     [values, &chosen](int32_t index) { chosen = values.at(static_cast<size_t>(index)); });
}

void BarrackRecommendDeckView::OpenStageRecommendDeck(Chosen callback) {
    m_callback = std::move(callback);
    Host().SetActive(true);
    OpenPopupWindow(*m_window);
}

void BarrackRecommendDeckView::Close() {
    ClosePopupWindow(*m_window, [this] { Host().SetActive(false); });
}

} // namespace Gui
