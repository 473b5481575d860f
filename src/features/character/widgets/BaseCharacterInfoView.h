#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
} // namespace Engine

namespace Gui {

class RankThumbnailHandler;
class StandingCharacter;

// Shows one of the player's characters at a glance: figure, stats, experience missing to the next level (the
// part CharacterInfo). Screens leave out what they don't need.
class BaseCharacterInfoView : public Core::BaseBehaviour {
    COMPONENT(BaseCharacterInfoView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UnloadListAction = AssetSlotBase::UnloadListAction;

    virtual void SetCharacterInfo(const UserCharacter& characterModel, const UnloadListAction& addUnloadList);
    void SetNoInformation(); // no character is selected
    void AppearChara();      // the figure pops up; has no caller yet

protected:
    UserCharacter m_characterData;

private:
    void UnloadPreviousFigure(int32_t shown);

    Engine::Ref<Engine::OpacityGroup> m_dataPanelCG;
    Engine::Ref<Engine::SceneObject> m_miniCharaParent; // the figure and its shadow
    Engine::Ref<StandingCharacter> m_miniCharacter;
    Engine::Ref<Engine::Label> m_charaPosition, m_charaName, m_characterPositionAndName, m_charaLevel,
        m_levelExp, m_total, m_hp, m_attack, m_defense, m_limitUp, m_level;
    Engine::Ref<Engine::Image> m_levelExpGauge, m_attribute, m_battleActionType;
    Engine::Ref<RankThumbnailHandler> m_rankThumbnailHandler;
    Engine::Ref<Engine::SceneObject> m_notSelectMessage;
    int32_t m_shownFigure = 0;
};

// The same with a lock button. A locked character can't be dismissed.
class BarrackCharacterInfoView : public BaseCharacterInfoView {
    COMPONENT(BarrackCharacterInfoView)
public:
    void OnCreated() override;
    void SetCharacterInfo(const UserCharacter& characterModel,
                          const UnloadListAction& addUnloadList) override;

    std::function<void()> LockChanged; // for lists that show the lock

private:
    void OnClickLockCharacter();
    void SetLockStatus();

    Engine::Ref<Engine::Button> m_charaLockButton;
    Engine::Ref<Engine::SceneObject> m_charaLockIcon, m_charaUnlockIcon;
};

} // namespace Gui
