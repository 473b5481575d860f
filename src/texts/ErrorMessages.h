#pragma once

namespace Gui::MessageConstants {

inline constexpr char ErrMsg_ConnectError[] = "通信エラーが発生しました\n"
                                              "しばらくお待ちの上\n"
                                              "もう一度お試しください";
inline constexpr char ErrMsg_SystemError[] = "システムエラーが発生しました\n"
                                             "しばらくお待ちの上\n"
                                             "再度タイトルからやり直してください";
inline constexpr char ErrMsg_MasterVersion[] = "新しいデータがあります\n"
                                               "タイトルからやり直してください";
inline constexpr char ErrMsg_AppVersion[] =
    "<color=yellow>アプリがアップデートされました\n"
    "ストアから最新バージョンに更新してください</color>\n"
    "\n"
    "ストアで新しいバージョンのアプリが\n"
    "配信されていない場合、\n"
    "時間をおいてから再度お試しください\n"
    "\n"
    "誤ってアプリをアンインストールされた場合、\n"
    "<color=red>プレイデータは保持されません</color>のでご注意ください";
inline constexpr char ErrMsg_TimeOut[] = "処理がタイムアウトしました\n"
                                         "しばらくお待ちの上\n"
                                         "再度タイトルからやり直してください";
inline constexpr char ErrMsg_TimeOutRetry[] = "通信エラーが発生しました\n"
                                              "リトライしますか？";
inline constexpr char ErrMsg_MaintenanceTime[] = "\n"
                                                 "{0}ただいま{1}メンテナンス中です。\n"
                                                 "{2}恐れ入りますが、メンテナンス終了まで\n"
                                                 "お待ちください。{3}";
inline constexpr char ErrMsg_DLFailed[] = "データのダウンロード中にエラーが発生しました\n"
                                          "通信環境によっては\n"
                                          "長時間かかる場合がございます";
inline constexpr char ErrMsg_ForbiddenUserAccess[] = "\n"
                                                     "ゲームコンテンツ保護のため\n"
                                                     "アクセスがブロックされています\n"
                                                     "後ほどもう一度アクセスし直してください\n"
                                                     "\n"
                                                     "このブロックが何らかの間違いであると\n"
                                                     "思われる場合は、お問い合わせフォームより\n"
                                                     "お問い合わせください";
inline constexpr char ErrMsg_IntentionalDeleteRequestedUserAccess[] = "ゲームデータの取得に失敗しました\n"
                                                                      "しばらくお待ちの上\n"
                                                                      "アクセスし直してください";
inline constexpr char ErrMsg_ConnectFailed[] = "通信に失敗しました\n"
                                               "しばらくお待ちの上\n"
                                               "再度やり直してください";
inline constexpr char ErrMsg_BackToTitleWithCode[] = "システムエラーが発生しました\n"
                                                     "しばらくお待ちの上\n"
                                                     "再度タイトルからやり直してください\n"
                                                     "エラー番号";
inline constexpr char ErrMsg_UnavailableFeatureMessage[] = "現在、この機能は利用できません";
inline constexpr char ErrMsg_UnavailableFeatureAndTryAgainMessage[] = "現在、この機能は利用できません\n"
                                                                      "しばらくお待ちの上\n"
                                                                      "再度やり直してください";
inline constexpr char ErrMsg_UnavailableFeatureAndToTitleMessage[] = "現在、この機能は利用できないため\n"
                                                                     "通信に失敗しました\n"
                                                                     "タイトルからやり直してください";
inline constexpr char ErrMsg_ExpiredMessage[] = "利用期限が過ぎているため正常に処理できません";
inline constexpr char ErrMsg_NotEnoughStamina[] = "スタミナが足りません";
inline constexpr char ErrMsg_NotEnoughItem[] = "アイテムが不足しています";
inline constexpr char ErrMsg_NotEnoughGem[] = "蒼輝晶が足りません";
inline constexpr char ErrMsg_OverMaxLevel[] = "最高のレベルに達しています";
inline constexpr char ErrMsg_OverMaxAwakeningCount[] = "これ以上昇級はできません";
inline constexpr char ErrMsg_OverLimitCount[] = "利用上限に達しているため\n"
                                                "正常に処理できませんでした";
inline constexpr char ErrMsg_Default[] = "エラーが発生しました\n"
                                         "改善されない場合、下記の番号を記載し\n"
                                         "お問い合わせフォームからお問い合わせください\n"
                                         "エラー番号";
inline constexpr char ErrMsg_UserTypeUNKNOWN[] = "ユーザー情報が正常に取得できませんでした\n"
                                                 "しばらくお待ちの上\n"
                                                 "再度ゲームを開始して下さい";
inline constexpr char ErrMsg_Login[] = "ログインに失敗しました\n"
                                       "しばらくお待ちの上\n"
                                       "再度タイトルからやり直してください";
inline constexpr char ErrMsg_LumexLogin[] = "サービス提供元のアカウント情報が\n"
                                            "見つかりません。\n"
                                            "アカウント情報をご確認の上\n"
                                            "ゲームを再起動してください。";
inline constexpr char ErrMsg_OverLimitUserFriend[] = "盟友リストに空きがありません。";
inline constexpr char ErrMsg_OverLimitOtherFriend[] = "相手の盟友リストに空きがありません。";
inline constexpr char ErrMsg_OverLimitMaxStamina[] = "スタミナ上限に達しています";
inline constexpr char ErrMsg_OverLimitMaxPlayerBattlePoint[] = "BPが上限に達しています";
inline constexpr char ErrMsg_OverLimitMaxPlayerRankBattlePoint[] = "RPの回復に失敗しました\n"
                                                                   "しばらくお待ちの上、やり直してください";
inline constexpr char ErrMsg_OverLimitMaxRaidPoint[] = "CPの回復に失敗しました\n"
                                                       "しばらくお待ちの上、やり直してください";
inline constexpr char ErrMsg_OverMaxReceiveGold[] = "銀貨の所持上限を超えてしまうなどの\n"
                                                    "理由により受け取りに失敗しました";
inline constexpr char ErrMsg_OverMaxReceivePoint[] = "盟友ポイントの所持上限を超えてしまうなどの\n"
                                                     "理由により受け取りに失敗しました";
inline constexpr char ErrMsg_OverMaxReceiveItem[] = "受け取るアイテムの所持上限を超えてしまうなどの\n"
                                                    "理由により受け取りに失敗しました";
inline constexpr char ErrMsg_WithoutConnectOverLimitMaxRaidPoint[] =
    "現在、CPの回復は実行できません\n"
    "しばらくお待ちの上、再度やり直してください";
inline constexpr char ErrMsg_OverLimitedDuration[] = "購入アイテムの対象期間が終了しました。";
inline constexpr char ErrMsg_OverMaxEquipmentAwakeningProcess[] = "鍛錬処理中にエラーが発生しました。\n"
                                                                  "しばらくお待ちの上、やり直してください。";
inline constexpr char ErrMsg_AssetDownloadFailed[] = "データのダウンロード中に\n"
                                                     "エラーが発生しました\n"
                                                     "しばらくお待ちの上、やり直してください。";
inline constexpr char ErrMsg_StorageFull[] = "端末の空き容量が足りないため\n"
                                             "データを保存できません\n"
                                             "空き容量を増やしてから\n"
                                             "もう一度お試しください";
inline constexpr char ErrMsg_InitialDataNotSet[] = "初期情報が受取れず\n"
                                                   "エラーが発生しました\n"
                                                   "しばらくお待ちの上\n"
                                                   "再度ゲームを開始して下さい";
inline constexpr char ErrMsg_OnetimeTokenExpired[] = "認証トークンが\n"
                                                     "失効してます。\n"
                                                     "ゲームプレイヤーを再起動の上\n"
                                                     "ゲームを開始してください";
inline constexpr char ErrMsg_PrepareShopService[] = "現在、購入をすることはできません";
inline constexpr char ErrMsg_MaintenanceShopService[] = "現在、該当のアイテムはメンテナンス中のため\n"
                                                        "購入できません";
inline constexpr char ErrMsg_DeferredPurchaseShopService[] = "決済完了後、ストアに数分から数日以内に\n"
                                                             "反映されてから購入した内容が反映されます\n"
                                                             "決済完了後は購入内容の反映完了まで\n"
                                                             "しばらくお待ちください\n"
                                                             "\n"
                                                             "また、決済完了後しばらく経っても\n"
                                                             "反映されない場合は\n"
                                                             "再起動の上、もう一度お試しください";
inline constexpr char ErrMsg_PlatformLoginRequired[] = "サービス提供元のアカウントが\n"
                                                       "ログアウトしてます。\n"
                                                       "ログインしゲーム再起動の上\n"
                                                       "ゲームを開始してください";
inline constexpr char ErrMsg_UserInfoNotFound[] = "サービス提供元のアカウント情報が\n"
                                                  "見つかりません。\n"
                                                  "アカウント情報をご確認の上\n"
                                                  "ゲームを開始してください";
inline constexpr char ErrMsg_ExtServiceInternalError[] = "サービス提供元にて\n"
                                                         "障害の可能性があります。\n"
                                                         "しばらくお待ちの上、やり直してください。";
inline constexpr char ErrMsg_ExtServiceInMaintenance[] = "サービス提供元にて\n"
                                                         "メンテナンス実施しております。\n"
                                                         "しばらくお待ちの上、やり直してください。";
inline constexpr char ErrMsg_NotEnoughPlayerBattlePoint[] = "BPが不足しています";
inline constexpr char ErrMsg_NotEnoughPlayerRankBattlePoint[] = "RPが不足しています";
inline constexpr char ErrMsg_NotEnoughRaidPoint[] = "CPが不足しています";
inline constexpr char ErrMsg_PlayerBattleInvalidParameter[] = "データの取得に失敗しました";
inline constexpr char ErrMsg_PlayerBattleNotFoundEntryData[] = "現在武闘会は開催されていません\n"
                                                               "次回開催の情報は\n"
                                                               "お知らせにてご案内いたします\n"
                                                               "お知らせよりご確認ください";
inline constexpr char ErrMsg_NotEntryPlayerBattle[] = "通信エラーが発生しました\n"
                                                      "しばらくお待ちの上\n"
                                                      "もう一度お試しください";
inline constexpr char ErrMsg_AggregatingPlayerBattleRanking[] = "現在集計中です\n"
                                                                "しばらくお待ちの上\n"
                                                                "もう一度お試しください";
inline constexpr char ErrMsg_AlreadyReceivedPlayerBattleReward[] = "報酬は受け取り済みです";
inline constexpr char ErrMsg_NotFoundPlayerBattleDeck[] = "編成情報の取得できませんでした";
inline constexpr char ErrMsg_PlayerBattleExpired[] = "データの取得に失敗しました\n"
                                                     "開催期間は終了しています";
inline constexpr char ErrMsg_NotFoundPlayerBattleSessionData[] = "バトルセッションデータが\n"
                                                                 "取得できませんでした";
inline constexpr char ErrMsg_DungeonInvalidParameter[] = "データの取得に失敗しました";
inline constexpr char ErrMsg_NotEntryDungeon[] = "通信エラーが発生しました\n"
                                                 "しばらくお待ちの上\n"
                                                 "もう一度お試しください";
inline constexpr char ErrMsg_AlreadyEnteredDungeon[] = "再度入場するには\n"
                                                       "一度リタイアをしてください";
inline constexpr char ErrMsg_AlreadyReceivedDungeonReward[] = "報酬は受け取り済みです";
inline constexpr char ErrMsg_AlreadyProgressMaxDungeonFloor[] = "これ以上進むことができません。";
inline constexpr char ErrMsg_NotFoundDungeonDeck[] = "編成情報が取得できませんでした\n"
                                                     "再度選択し直してください。";
inline constexpr char ErrMsg_DungeonExpired[] = "データの取得に失敗しました\n"
                                                "開催期間は終了しています";
inline constexpr char ErrMsg_NotFoundDungeonSessionData[] = "バトルセッションデータが\n"
                                                            "取得できませんでした";
inline constexpr char ErrMsg_NotYetReceivableRaidTeamRankReward[] = "RANK報酬の配布はまだ準備中です\n"
                                                                    "しばらくお待ちの上\n"
                                                                    "もう一度お試しください";
inline constexpr char ErrMsg_ExpireRaidTeamEntry[] = "エントリー期間は終了しています。\n"
                                                     "再度、災凶戦画面に入り直してください。";
inline constexpr char ErrMsg_AlreadyStartedExpedition[] = "すでに探索中のエリアです";
inline constexpr char ErrMsg_AlreadyStartedAnotherExpedition[] = "メンバー内に探索中のキャラが含まれています";
inline constexpr char ErrMsg_AlreadyEndedExpedition[] = "すでに探索が完了しています";
inline constexpr char ErrMsg_NotEndedExpeditionTime[] = "まだ探索終了していません";
inline constexpr char ErrMsg_NotAvailableCollectEndExpedition[] = "探索結果報酬を受け取り可能な\n"
                                                                  "探索先が見つかりませんでした\n"
                                                                  "時間をおいてから再度お試しください";
inline constexpr char ErrMsg_ShortageExpeditionMember[] = "探索メンバーが不足しています";
inline constexpr char ErrMsg_NotAvailableImmediateExpedition[] = "処理に失敗しました\n"
                                                                 "しばらくお待ちの上\n"
                                                                 "もう一度お試しください";
inline constexpr char ErrMsg_VotePerformExpired[] = "投票期限を過ぎているため\n"
                                                    "投票できません";
inline constexpr char ErrMsg_VotePlaceExpired[] = "現在投票所は開催されていません\n"
                                                  "町に戻ります";
inline constexpr char ErrMsg_VoteAggregating[] = "現在投票結果の集計中のため\n"
                                                 "処理できません";
inline constexpr char ErrMsg_IntegrateParamInvalid[] = "入力されたデータ連携パスワードは無効です";
inline constexpr char ErrMsg_IntegrateOnce[] = "データ連携予定の端末はすでに連携済です";
inline constexpr char ErrMsg_SameAccountIntegrateUser[] = "データ連携コードを発行した端末では\n"
                                                          "データ連携出来ません\n"
                                                          "別の端末から連携を行ってください";
inline constexpr char ErrMsg_AccountIntegrateNotFound[] =
    "データ連携に失敗しました。\n"
    "「データ連携コード」と「データ連携パスワード」を再確認してください";
inline constexpr char ErrMsg_SamePlatformIntegrate[] = "お使いの端末間では、データ連携を\n"
                                                       "行うことはできません\n"
                                                       "データ連携を行う端末のOSを確認してください";
inline constexpr char ErrMsg_NoneAmzPlatformIntegrate[] = "データ連携は\n"
                                                          "異なるストアよりインストールした\n"
                                                          "アプリ同士の連携できません。\n"
                                                          "利用される端末をご確認ください。";
inline constexpr char ErrMsg_PrepareIntegrateService[] = "現在、データ連携は利用できません";
inline constexpr char ErrMsg_MaintenanceIntegrateService[] = "現在、データ連携はメンテナンス中のため\n"
                                                             "利用できません";
inline constexpr char ErrMsg_AdvertisingExpired[] = "現在開催期間外です";
inline constexpr char ErrMsg_AdRewardError[] = "動画視聴に失敗しました\n"
                                               "時間をおいて再度お試しください\n"
                                               "エラーコード:{0}";
inline constexpr char ErrMsg_AdRewardCancel[] = "視聴が中断されたため、\n"
                                                "処理を中止します";
inline constexpr char ErrMsg_BattlePassExpire[] = "現在バトルパスは開催されていません\n"
                                                  "次回開催の情報は\n"
                                                  "お知らせにてご案内いたします\n"
                                                  "お知らせよりご確認ください";
inline constexpr char ErrMsg_AlreadyUserAccountDeleteRequestReceived[] =
    "既にアカウント削除リクエスト済みです\n"
    "通信エラーなどの理由により\n"
    "継続的にこの画面が表示される場合は\n"
    "アプリを再起動してください";

} // namespace Gui::MessageConstants
