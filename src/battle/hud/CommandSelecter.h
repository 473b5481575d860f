#pragma once

#include "engine/stage/SceneObject.h"
#include "engine/time/Tween.h"

#include <array>
#include <string>

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Gui::Battle {

class BattlePlayView;
class CharacterBase;
enum class BattleSkillType : int32_t;
enum class LoadAssetType : int32_t;

// The cards of the player's characters, with portrait, gauges and status effects. Tapping a card that glows
// uses its skill; SkillCommands decides whose skill can be used. Slots count from 0.
class CommandSelecter : public Engine::Component {
    COMPONENT(CommandSelecter)
public:
    using Node = Engine::Ref<Engine::SceneObject>;
    static constexpr int32_t Slots = 5;

    std::array<Node, Slots> CardTransArrmy;
    std::array<Engine::Ref<Engine::Image>, Slots> SkillGuageMainAmount;

    void InitCommandSelecter(BattlePlayView& view, Engine::SceneObject& battleUi);
    void InitCommandMemberInfo(); // call it whenever new characters have been created

    void SetArmySkillFireOpen(int32_t slot, bool skillFire); // true: the card grows and glows
    void SetArmySkillUIName(int32_t slot, const std::string& name, BattleSkillType type);
    void SetMainArmyDeathUI(int32_t slot, bool isDead);
    void SetMainArmyGraySkillBarUI(int32_t slot, bool isGrayScale); // its skill can't be used now
    void SetSkillMaskShow(bool isShow);                             // darkens the field behind a skill

    // Fill the cut-ins with a character's pictures; the caller then plays them.
    void SetSkillCutinCharacter(int32_t assetName);
    void SetBossCutinCharacter(int32_t assetName);
    void SetBossSkillCutinCharacter(int32_t assetName);

private:
    void ShowMember(const CharacterBase& unit);
    void SetPicture(Node node, LoadAssetType type, int32_t assetName) const;

    Engine::Ref<BattlePlayView> BattleView;
    Node BattleUi;
    std::array<Engine::Ref<Engine::Button>, Slots> SkillButtonArmy;
    std::array<Node, Slots> ExSkillGuageTrans;
    Engine::Tween mSkillMaskTween;
};

} // namespace Gui::Battle
