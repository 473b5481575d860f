#pragma once

// Special skills.
namespace Gui::MessageConstants {

inline constexpr char EquipSkillConfirmMessage[] = "{0}を習得します\n"
                                                   "よろしいですか？";
inline constexpr char DropSkillAlertMessage[] = "現在のスキルを忘却します\n"
                                                "よろしいですか？\n"
                                                "忘却したスキルは元に戻せません！";
inline constexpr char DropSkillAlertAddMessage[] = "\n"
                                                   "(忘却すると、{0} x{1}を獲得します)";
inline constexpr char NoSelectItemAlertMessage[] = "アイテムを選択してください";
inline constexpr char DropSkillResultMessage[] = "{0}を忘れました";
inline constexpr char DropSkillResultAddMessage[] = "\n"
                                                    "{0} x{1}を\n"
                                                    "プレゼントボックスに送りました";
inline constexpr char SkillLevelupConfirmMessage[] = "スキルをレベルアップします\n"
                                                     "よろしいですか？";
inline constexpr char ExSkillLvStep[] = "Lv {0}";
inline constexpr char NeedLimitCount[] = "(限界突破+{0}で解放)";
inline constexpr char NeedAwakening[] = "(覚醒で解放)";
inline constexpr char SkillLocked[] = "未習得";
inline constexpr char SkillFrameUnlockMessage[] = "キャラレベル{0}で解放";
inline constexpr char BattleActionTypeBody[] = "体";
inline constexpr char BattleActionTypeSpeed[] = "速";
inline constexpr char BattleActionTypeStrength[] = "力";
inline constexpr char BattleActionTypeTechnique[] = "技";
inline constexpr char BattleActionTypeMental[] = "心";
inline constexpr char BattleActionTypeKnowledge[] = "知";
inline constexpr char SetEquipSkillInfoMessage[] = "{0}タイプのスキルを習得できます";
inline constexpr char NoSetting[] = "未習得";
inline constexpr char SetSkillMessage[] = "タップして習得するスキルを選択";
inline constexpr char NoneSkillMessage[] = "スキルは習得されていません";
inline constexpr char DisableSetSkill[] = "習得不可";
inline constexpr char LockOpenMessage[] = "キャラレベル{0}で解放";
inline constexpr char RareEquipSkillSellConfirmMessage[] = "★4以上の魔法品が選択されています\n"
                                                           "よろしいですか？";

} // namespace Gui::MessageConstants
