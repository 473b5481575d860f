#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

#include <vector>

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

class StandingCharacter;

// A character of the player's at a glance: how it looks, how strong it is, what is missing to its next level
// (the part CharacterInfo). Screens lay it out with as much of that as they need.
class BaseCharacterInfoView : public Core::BaseBehaviour {
    COMPONENT(BaseCharacterInfoView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UnloadListAction = AssetPlaceBase::UnloadListAction;

    virtual void SetCharacterInfo(const UserCharacter& characterModel, const UnloadListAction& addUnloadList);
    void SetNoInformation(); // nobody is selected

protected:
    UserCharacter m_characterData;

private:
    void LetGoOfLastFigure(int32_t shown);

    Engine::Ref<Engine::OpacityGroup> m_dataPanelCG;
    Engine::Ref<Engine::SceneObject> m_miniCharaParent; // the figure on its shadow
    Engine::Ref<StandingCharacter> m_miniCharacter;
    Engine::Ref<Engine::Label> m_charaPosition, m_charaName, m_characterPositionAndName, m_charaLevel,
        m_levelExp, m_total, m_hp, m_attack, m_defense, m_limitUp, m_level;
    Engine::Ref<Engine::Image> m_levelExpGauge, m_attribute, m_battleActionType;
    std::vector<Engine::Ref<Engine::SceneObject>> m_rank; // one for each awakening
    Engine::Ref<Engine::SceneObject> m_notSelectMessage;
    int32_t m_shownFigure = 0;
};

// The same with a lock, which keeps the character from being dismissed.
class BarrackCharacterInfoView : public BaseCharacterInfoView {
    COMPONENT(BarrackCharacterInfoView)
public:
    void OnCreated() override;
    void SetCharacterInfo(const UserCharacter& characterModel,
                          const UnloadListAction& addUnloadList) override;

    std::function<void()> LockChanged; // for lists that show it

private:
    void OnClickLockCharacter();
    void SetLockStatus();

    Engine::Ref<Engine::Button> m_charaLockButton;
    Engine::Ref<Engine::SceneObject> m_charaLockIcon, m_charaUnlockIcon;
};

} // namespace Gui
