#pragma once

#include "engine/stage/SceneObject.h"

#include <string>
#include <vector>

namespace Gui::Battle {

class BattlePlayView;
class CharacterBase;

// Shows a unit's status effects: animations around its body and, for the player's characters, icons on the
// card. If there are several, they take turns. The object is made from a template that has a child for each
// effect. It moves from unit to unit, and waits on the field while it is unused.
class ExcepEffectController : public Engine::Component {
    COMPONENT(ExcepEffectController)
public:
    using Node = Engine::Ref<Engine::SceneObject>;

    // Returns the unit's controller, or null.
    static Engine::Ref<ExcepEffectController> Find(const CharacterBase& unit);
    // The same, but gives the unit an unused or new one if it has none.
    static Engine::Ref<ExcepEffectController> GetOrCreate(BattlePlayView& view, CharacterBase& unit);

    // Call these when a status begins and ends; either name may be empty. Some effects play only once,
    // however long the status lasts. The others continue until it ends.
    void StartExcpEffect(const std::string& EfName, const std::string& UiName, Engine::Vector3 localPos);
    void StopExcdepEffectAndUI(const std::string& efName, const std::string& uiName);
    void UpdateExcepEffectSorting(); // draws the effects over the unit

    void OnLateUpdate() override; // follows the figure, which may leap at an opponent

private:
    using Names = std::vector<std::string>;

    void SetExcepParam(CharacterBase& attacked, Node skeletonExcepParent);
    bool IsShown() const; // the unit is alive, and the battle isn't won
    bool HasNothing() const;
    Engine::Routine ExcepOnceEffectPlay();
    void ExcepLoopEffectPlay();
    void PlayEffect(const std::string& name);
    void StopEffect(const std::string& name);
    void HidenAllEf();

    void MainArmyUiPlay(const std::string& efName);
    void MainArmyUiLoopPlay();
    void ShowIcon(const std::string& name, bool slides);
    void HideIcon(bool slides); // the visible one
    void CheckAndRemoveMainArmyUiName(const std::string& uiName);
    void CheckAndRemoveEffectName(const std::string& efName);
    void ExcepRemoveAllEffectAndUi();

    static constexpr float AnimaTime = 3; // seconds for each
    static constexpr float UIIconY = 40;  // how far icons slide
    static constexpr float SlideSeconds = 0.25f;

    Names ExcepLoopEfList, ExcepOnceEfList, ExcepLoopUiList;
    size_t LoopEfIndex = 0, LoopUiIndex = 0; // the next to show
    Engine::Ref<CharacterBase> CharaExcp;
    Engine::Vector3 m_place; // relative to the figure
    Node ExcepUiRoot;        // on the card
    Node m_icon;             // the visible one
    std::string UiKeyName;
    Node RootExcpPrarent;
};

} // namespace Gui::Battle
