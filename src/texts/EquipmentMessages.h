#pragma once

// Equipment and the blacksmith.
namespace Gui::MessageConstants {

inline constexpr char EquipmentSkillNameAndCount[] = "{0} +{1}";
inline constexpr char EquipmentSkillName[] = "{0}";
inline constexpr char SetEquipmentMessage[] = "装備の設定が完了しました";
inline constexpr char UnequipOtherCharacterConfirmMessage[] = "すでに他のキャラが装備しています\n"
                                                              "装備を外しますか？";
inline constexpr char QuitEquipmentMessage[] = "装備が変更されています\n"
                                               "設定を保存しますか？";
inline constexpr char Equipped[] = "<#FF88FF>装";
inline constexpr char EquippedAndArtsComplete[] = "<#FF6040>★<#FF88FF>装";
inline constexpr char EquipmentList[] = "装備一覧";
inline constexpr char EquipFrameUnlockMessage[] = "Lv {0}\n"
                                                  "解放";
inline constexpr char BlackSmithHeader_Title[] = "鍛冶屋";
inline constexpr char BlackSmithHeader_EqLvup[] = "装備鍛錬";
inline constexpr char BlackSmithHeader_EqDev[] = "装備製造";
inline constexpr char BlackSmithHeader_EqSell[] = "装備売却";
inline constexpr char Sp_Attack[] = "攻撃力";
inline constexpr char Sp_Defense[] = "防御力";
inline constexpr char Sp_Hp[] = "HP";
inline constexpr char Sp_Quickness[] = "素早さ";
inline constexpr char Sp_MoveSpeed[] = "移動速度";
inline constexpr char Sp_Critical[] = "クリティカル率";
inline constexpr char Sp_Avoid[] = "回避率";
inline constexpr char Sp_HitRate[] = "命中率";
inline constexpr char Sp_NoSpecial[] = "なし";
inline constexpr char NoSelectEquipmentRecipeItemAlertMessage[] = "装備レシピを選択してください";
inline constexpr char NotEnoughRecipeItemAlertMessage[] = "素材が足りません";
inline constexpr char EquipmentLevelupStart[] = "装備鍛錬を開始します\n"
                                                "よろしいですか？\n"
                                                "\n"
                                                "必要銀貨：<color=#00FF00>{0}</color>";
inline constexpr char SelectedMaterialEquipment[] = "選択された中に\n"
                                                    "<color=red>鍛錬済みの装備</color>が含まれていますが\n"
                                                    "よろしいですか？";
inline constexpr char UseMaterialAmountLabel[] = "所持数：{0} → {1} (装備数：{2})";
inline constexpr char EquipArtsTypeValue[] = "{0} +{1}";
inline constexpr char AwakeningCountAlertMessage[] = "これ以上鍛錬はできません";
inline constexpr char OverLimitDevelopTotalAmount[] = "同時製造可能最大数に達しています\n"
                                                      "製造中の装備を完了してから製造可能です";
inline constexpr char DevelopEquipmentToFinish[] = "装備が完成しました";
inline constexpr char EquipmentDevelopStart[] = "装備製造を開始しました";
inline constexpr char DevelopAmountLabel[] = "同時製造\n"
                                             "{0}/{1}";
inline constexpr char FinishDevelopNowNG[] = "蒼輝晶が足りません！\n"
                                             "\n"
                                             "{0}個の蒼輝晶が必要です";
inline constexpr char FinishDevelopNowNeed[] = "{0}を{1}個消費して\n"
                                               "すぐに製造を完了できます";
inline constexpr char RemainderGem[] = "所持蒼輝晶：{0}個";
inline constexpr char CheckCostNG[] = "所持銀貨が足りません";
inline constexpr char CheckMaterialNG[] = "合成装備を選択してください";
inline constexpr char CheckAwakeningOverMaterialConfirm[] =
    "<color=red>+値の上限を超える装備</color>が選択されています\n"
    "装備鍛錬を続けますか";
inline constexpr char CheckMaterialOver[] = "これ以上素材を追加できません";
inline constexpr char CheckSelectUnitByGoldResourceOver[] = "銀貨の所持上限を超えてしまうため\n"
                                                            "処理ができません";
inline constexpr char GettingQuestDifficulty[] = "難易度：<color=#FFFF00>{0}</color>";
inline constexpr char GettingQuestName[] = "{0}  {1}話";
inline constexpr char RareEquipSellConfirmMessage[] = "選択された中に\n"
                                                      "★4以上の装備が含まれていますが\n"
                                                      "よろしいですか？";
inline constexpr char EquipSellConfirmMessage[] = "選択した装備を売却しますか？\n"
                                                  "\n"
                                                  "売却額：<color=#00FF00>+{0}</color>";
inline constexpr char EquipSellFinishMessage[] = "選択した装備を売却しました\n"
                                                 "\n"
                                                 "売却額：<color=#00FF00>+{0}</color>\n"
                                                 "<color=#00FF00>所持銀貨：{1}</color>";
inline constexpr char EquipTotalSellGold[] = "売却額：<color=#00FF00>+{0}</color>";
inline constexpr char EquipmentMakeUpTime[] = "製造完了まで：{0}分";
inline constexpr char EquipmentCampaignMakeUpTime[] = "製造完了まで：<size=24>{0}分</size> → {1}分";
inline constexpr char EquipmentAmount[] = "所持数：{0} / {1}";
inline constexpr char EquipmentDevAmountLabel[] = "所持数：{0} (装備数: {1})";
inline constexpr char EquipmentDevTime[] = "所要時間：{0}分";
inline constexpr char EquipmentCampaignDevTime[] = "所要時間：{0}分 → {1}分";
inline constexpr char EquipmentDevInfoTile[] = "装備詳細";
inline constexpr char EquipmentDevInfoTileCampaign[] = "装備詳細    <size=24>{0}</size>";
inline constexpr char EquipmentDevLimitTime[] = "M月d日 H時mm分まで";
inline constexpr char EquipmentDevelopingTimeSec[] = "製造完了まで：{0}秒";
inline constexpr char EquipmentDevelopingTimeMinSec[] = "製造完了まで：{0}分{1}秒";
inline constexpr char CreatingEquipment_TransactionReduceName[] = "装備製造時間短縮";
inline constexpr char CreatingEquipment_TransactionReduceDescription[] = "[{0}]の製造をすぐに完了します\n"
                                                                         "※蒼輝晶1個あたり{1}秒短縮されます";
inline constexpr char NoFreeEquipmentSlot[] = "装備欄に空きがありません\n"
                                              "先に装備を外してください";
inline constexpr char EquipmentAlreadyTaken[] = "この装備はもう受け取っています";

} // namespace Gui::MessageConstants
