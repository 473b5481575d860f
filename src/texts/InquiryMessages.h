#pragma once

// Mails to customer support.
namespace Gui::MessageConstants {

inline constexpr char InquiryMessage[] = "お問い合わせ";
inline constexpr char InquirySubject[] = "お問い合わせ【{0}】";
inline constexpr char InquiryInfo[] = "【プレイヤーID】\n"
                                      " {0}\n"
                                      "【プレイヤー名】\n"
                                      "{1}\n"
                                      "【プラットホーム】\n"
                                      "{2}\n"
                                      "【アプリバージョン】\n"
                                      "{3}\n"
                                      "【端末情報】\n"
                                      "{4}";
inline constexpr char InquiryBody[] = "\n"
                                      "{0}\n"
                                      "【通信環境(Wi-fi, 3G, 4Gなど)】\n"
                                      "\n"
                                      "【お問い合わせ内容】\n"
                                      "    ";
inline constexpr char InquiryBody_AboutGamePlay[] = "\n"
                                                    "{0}\n"
                                                    "【通信環境(Wi-fi, 3G, 4Gなど)】\n"
                                                    "\n"
                                                    "【お問い合わせ内容】\n"
                                                    "・発生日時：\n"
                                                    "・発生状況：\n"
                                                    "・お問い合わせ詳細：\n"
                                                    "    ";
inline constexpr char InquiryBody_AboutBuyItem[] =
    "\n"
    "{0}\n"
    "【通信環境(Wi-fi, 3G, 4Gなど)】\n"
    "\n"
    "【課金に関する情報】\n"
    "・購入日時：\n"
    "・決済方法：\n"
    "・注文番号：\n"
    "・注文内容：\n"
    "（※App Storeの場合、スクリーンショットを画像添付してください）\n"
    "    ";
inline constexpr char InquiryBody_AboutUserTakeOver[] =
    "\n"
    "{0}\n"
    "【通信環境(Wi-fi, 3G, 4Gなど)】\n"
    "\n"
    "【旧プレイヤーID】\n"
    "\n"
    "【旧プレイヤー名】\n"
    "\n"
    "【引き継ぎコードに関する情報】\n"
    "・引き継ぎコード：\n"
    "・設定したパスワード：\n"
    "・引き継ぎコード発行日：\n"
    "・引き継ぎコード使用有無：\n"
    "　※一度使用済のコードは再利用できません。\n"
    "・お問い合わせ詳細：\n"
    "\n"
    "　※可能な限り、全ての項目を記載してください。\n"
    "　※不明点が多い場合、対応出来ない場合もございますので予めご注意ください。\n"
    "    ";
inline constexpr char InquiryBody_AboutUserAccount[] =
    "\n"
    "{0}\n"
    "【通信環境(Wi-fi, 3G, 4Gなど)】\n"
    "\n"
    "【旧プレイヤーID】\n"
    "\n"
    "【旧プレイヤー名】\n"
    "\n"
    "【お問い合わせ内容】\n"
    "・発生日時：\n"
    "・発生状況：\n"
    "・お問い合わせ詳細：\n"
    "\n"
    "　※可能な限り、全ての項目を記載してください。\n"
    "　※不明点が多い場合、対応出来ない場合もございますので予めご注意ください。\n"
    "    ";
inline constexpr char InquiryBody_Bug[] =
    "\n"
    "{0}\n"
    "【通信環境(Wi-fi, 3G, 4Gなど)】\n"
    "\n"
    "【お問い合わせ内容】\n"
    "・発生日時：\n"
    "・発生状況（問題の再現が可能である場合は、手順・日時をご記入ください）：\n"
    "・お問い合わせ詳細：\n"
    "    ";
inline constexpr char InquiryBody_UserOpinion[] = "\n"
                                                  "{0}\n"
                                                  "【通信環境(Wi-fi, 3G, 4Gなど)】\n"
                                                  "\n"
                                                  "【ご意見・ご要望内容】\n"
                                                  "    ";
inline constexpr char InquiryBody_Others[] = "\n"
                                             "{0}\n"
                                             "【通信環境(Wi-fi, 3G, 4Gなど)】\n"
                                             "\n"
                                             "【お問い合わせ内容】\n"
                                             "    ";

} // namespace Gui::MessageConstants
