#pragma once

// The labyrinth.
namespace Gui::MessageConstants {

inline constexpr char DungeonEntryConfirm[] = "{0}を{1}個消費して\n"
                                              "地下迷宮第{2}階層へ入場しますか？";
inline constexpr char DungeonNotEntryCaution[] = "地下迷宮に入場するには\n"
                                                 "{0}が{1}個必要です";
inline constexpr char DungeonContinueConfirm[] = "{0}階から再開します";
inline constexpr char DungeonRetireConfirm[] = "地下迷宮から帰還します。\n"
                                               "※帰還すると最初からのスタートになります。\n"
                                               "※進行した際に獲得した報酬は失われません。";
inline constexpr char DungeonAllFloorComplete[] = "迷宮踏破済みのため、帰還します";
inline constexpr char DungeonNotEntry[] = "未参加";
inline constexpr char DungeonFloorFullName[] = "地下迷宮 第{0}階層";
inline constexpr char DungeonFloor[] = "第{0}階層";
inline constexpr char DungeonSelectConfirm[] = "選択した方向に進みますがよろしいですか？\n"
                                               "※一度選択すると別の方向へは進めなくなります";
inline constexpr char DungeonHeader_SortieDeck[] = "出撃キャラクター編成";
inline constexpr char DungeonEnterSelectFloorMessage[] = "到達階層までスキップして入場ができます\n"
                                                         "開始階層を選択してください\n"
                                                         "(現在 第{0}階層までスキップ可能です)";
inline constexpr char DungeonEnterSelectFloorInvalid[] = "不明なエラーが発生しました。\n"
                                                         "選択し直してください。";
inline constexpr char DungeonEnterSelectDeepFloorInvalid[] = "不明な階層が選択されています。\n"
                                                             "選択し直してください。";

} // namespace Gui::MessageConstants
