#pragma once

#include "engine/stage/SceneObject.h"

#include <string>
#include <vector>

namespace Gui::Battle {

class BattlePlayView;
class CharacterBase;

// Shows what holds on a unit: around its body the effects, one after the other, and for one of the player's
// five the icons on its card, one at a time. Its object is made from a template that has a child for each
// effect; it goes from unit to unit, and rests on the field meanwhile.
class ExcepEffectController : public Engine::Component {
    COMPONENT(ExcepEffectController)
public:
    using Node = Engine::Ref<Engine::SceneObject>;

    // The one that the unit has; missing without one.
    static Engine::Ref<ExcepEffectController> Of(const CharacterBase& unit);
    // With one that rests, or a new one, if need be.
    static Engine::Ref<ExcepEffectController> For(BattlePlayView& view, CharacterBase& unit);

    // A status begins, and ends; either name may be empty. Some effects are seen once, whenever their status
    // ends; the others go on until then.
    void StartExcpEffect(const std::string& EfName, const std::string& UiName, Engine::Vector3 localPos);
    void StopExcdepEffectAndUI(const std::string& efName, const std::string& uiName);
    void UpdateExcepEffectSorting(); // over its unit

    void OnLateUpdate() override; // along with the figure, which may leap at somebody

private:
    using Names = std::vector<std::string>;

    void SetExcepParam(CharacterBase& attacked, Node skeletonExcepParent);
    bool IsShown() const; // its unit lives, and the battle isn't won
    bool HasNothing() const;
    Engine::Routine ExcepOnceEffectPlay();
    void ExcepLoopEffectPlay();
    void PlayEffect(const std::string& name);
    void StopEffect(const std::string& name);
    void HidenAllEf();

    void MainArmyUiPlay(const std::string& efName);
    void MainArmyUiLoopPlay();
    void ShowIcon(const std::string& name, bool slides);
    void HideIcon(bool slides); // the one that is seen
    void CheckAndRemoveMainArmyUiName(const std::string& uiName);
    void CheckAndRemoveEffectName(const std::string& efName);
    void ExcepRemoveAllEffectAndUi();

    static constexpr float AnimaTime = 3; // seconds for each
    static constexpr float UIIconY = 40;  // where icons hide

    Names ExcepLoopEfList, ExcepOnceEfList, ExcepLoopUiList;
    size_t LoopEfIndex = 0, LoopUiIndex = 0; // what comes next
    Engine::Ref<CharacterBase> CharaExcp;
    Engine::Vector3 m_place; // beside the figure
    Node ExcepUiRoot;        // on the card
    Node m_icon;             // the one that is seen
    std::string UiKeyName;
    Node RootExcpPrarent;
};

} // namespace Gui::Battle
