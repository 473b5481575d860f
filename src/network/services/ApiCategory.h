#pragma once

namespace Core::Network {

// The categories of the server's interface.
struct ApiCategory {
    static constexpr const char* Action = "action";
    static constexpr const char* ActionHistory = "history";
    static constexpr const char* Adventure = "adventure";
    static constexpr const char* Arena = "arena";
    static constexpr const char* Banner = "banner";
    static constexpr const char* Battle = "battle";
    static constexpr const char* BattleContents = "battleContents";
    static constexpr const char* BossBattle = "bossBattle";
    static constexpr const char* Character = "character";
    static constexpr const char* Campaign = "campaign";
    static constexpr const char* Crc = "crc";
    static constexpr const char* Debug = "debug";
    static constexpr const char* Deck = "deck";
    static constexpr const char* LumexExe = "lumexExe";
    static constexpr const char* Enemy = "enemy";
    static constexpr const char* Equipment = "equipment";
    static constexpr const char* Friend = "friend";
    static constexpr const char* Gacha = "gacha";
    static constexpr const char* Harem = "harem";
    static constexpr const char* Town = "town";
    static constexpr const char* Information = "information";
    static constexpr const char* Item = "item";
    static constexpr const char* LoginBonus = "loginBonus";
    static constexpr const char* Mission = "mission";
    static constexpr const char* Mypage = "mypage";
    static constexpr const char* Payment = "payment";
    static constexpr const char* Picturebook = "picturebook";
    static constexpr const char* Present = "present";
    static constexpr const char* Prize = "prize";
    static constexpr const char* Pvp1 = "pvp1";
    static constexpr const char* Quest = "quest";
    static constexpr const char* Raid = "raid";
    static constexpr const char* PlayerBattle = "playerBattle";
    static constexpr const char* Dungeon = "dungeon";
    static constexpr const char* Ranking = "ranking";
    static constexpr const char* Seek = "seek";
    static constexpr const char* Serial = "serial";
    static constexpr const char* Shop = "shop";
    static constexpr const char* Skill = "skill";
    static constexpr const char* Sound = "sound";
    static constexpr const char* Spirit = "spirit";
    static constexpr const char* Story = "story";
    static constexpr const char* Tips = "tips";
    static constexpr const char* Tutorial = "tutorial";
    static constexpr const char* User = "user";
    static constexpr const char* Help = "help";
    static constexpr const char* Chat = "chat";
    static constexpr const char* PhoneToPhoneAccountTransfer = "accountTransfer/phoneToPhone";
    static constexpr const char* LumexToPhoneIntegrate = "accountIntegrate/lumexToPhone";
    static constexpr const char* PhoneToLumexIntegrate = "accountIntegrate/phoneToLumex";
    static constexpr const char* AmzToAmzIntegrate = "accountIntegrate/amzToAmz";
    static constexpr const char* NgWord = "ngWord";
    static constexpr const char* Expedition = "expedition";
    static constexpr const char* Vote = "vote";
    static constexpr const char* Advertising = "advertising";
    static constexpr const char* BattlePass = "battlePass";
};

// Functions that all categories share.
struct ApiFunction {
    static constexpr const char* GetMasterData = "getMasterData";
    static constexpr const char* GetUserData = "getUserData";
    static constexpr const char* GetImage = "getImage";
};

} // namespace Core::Network
