#pragma once

#include "framework/BaseBehaviour.h"
#include "records/Rarity.h"
#include "ui/AssetSlot.h"

#include <string>
#include <vector>

namespace CoreManager::Gacha {
struct GachaResultModel;
}
namespace Engine {
class Animator;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

// A full-screen cut-in that celebrates a character: a new one, a higher EX skill, an awakening (the part
// CharacterCutin). Await it in a routine, which continues after the player has tapped:
//
//     co_await m_cutin->OpenNewCharacter(result);
//
// If the picture can't be loaded, the cut-in plays without it.
class GachaResultCutin : public Core::BaseBehaviour {
    COMPONENT(GachaResultCutin)
public:
    using Result = Engine::Ptr<CoreManager::Gacha::GachaResultModel>; // of a character that the player owns

    // Selects the animation; the value of the animator's parameter "PlayType".
    enum class PlayType : int32_t {
        New_R1 = 0,
        New_R2 = 1,
        New_R3 = 2,
        New_R4 = 3,
        New_R5 = 4,
        New_R6 = 5,
        ExSkill_R4 = 6, // and below
        ExSkill_R5 = 7,
        ExSkill_R6 = 8,
        ExceedLimit_R4 = 12, // and below
        ExceedLimit_R5 = 13,
        ExceedLimit_R6 = 14,
    };
    static PlayType GetPlayTypeForNewCharacter(Core::Rarity rarity);
    static PlayType GetPlayTypeForExSkill(Core::Rarity rarity);
    static PlayType GetPlayTypeForExceedLimit(Core::Rarity rarity);

    // openAction runs when the cut-in appears, or when it is skipped while loading. clickAction runs when a
    // tap or Skip() begins to close the visible cut-in.
    Engine::Routine OpenNewCharacter(Result model, Callback openAction = {}, Callback clickAction = {});
    Engine::Routine OpenExSkillCharacter(Result model, Callback openAction = {}, Callback clickAction = {});
    Engine::Routine OpenAwakeningCharacter(Result model, Callback openAction = {}, Callback clickAction = {});

    void OnClickScreen(); // starts the closing animation, once
    void Skip();          // closes it without the voice, even while it is still loading
    void OnCreated() override;

    // Called by the animation
    void PlaySe(Core::SeType type);
    void OnCompleteOutAnimation();

private:
    Engine::Routine OpenCharacter(Result model, PlayType playType, Callback openAction, Callback clickAction);
    Engine::Routine Load(int32_t assetName, bool withVoice);
    void Setup(const CoreManager::Gacha::GachaResultModel& model);
    void ShowSkill(const std::string& name, const std::string& text);
    void Show(PlayType playType);
    const Engine::Ptr<Engine::Picture>& GetExLevelNumberSprite(int32_t exLevel) const;

    Engine::Ref<Engine::Animator> m_animator;
    Engine::Ref<Engine::Image> m_characterSprite, m_exSkillLevelImage;
    Engine::Ref<Engine::Label> m_nameText, m_nickNameText, m_skillName, m_skillText;
    std::vector<Engine::Ref<Engine::SceneObject>> m_stars;
    std::vector<Engine::Ptr<Engine::Picture>> m_exSkillLevelSourceImages;
    Engine::Ref<Engine::Button> m_clikableScreen;
    Callback m_clickAction;
    AssetSlot<Engine::Picture> m_picture{*this};
    bool m_isComplete = true, m_isSkipped = false;
};

} // namespace Gui
