#pragma once

namespace Server {

// The kinds of items, as in the item_kind columns of the tables. The game calls them ItemType.
enum ItemKind {
    Gem = 100,
    PaidGem = 101,
    Gold = 200,
    UserExp = 201,
    BoostExp = 202,
    ExtendFriendBox = 203,
    ExtendCharacterBox = 204,
    ExtendEquipmentBox = 205,
    ExtendDeckBox = 206,
    GachaPoint = 207,
    AddLoginBonus = 251,
    Recovery = 300, // potions of all kinds, up to 309
    RecoveryStamina = 301,
    RecoveryPlayerBattlePoint = 302,
    RecoveryRaidPoint = 303,
    RecoveryPlayerRankBattlePoint = 307,
    GachaTicket = 402,
    SkillExp = 420, // and 421 to 426, one for each battle type
    Loyalty = 430,  // and 431 to 435, one for each attribute
    Character = 500,
    Equipment = 510,
    SetItem = 600,
    ExchangeItem = 700,
    LimitBreak = 800, // plus rarity and attribute, up to 869
    Advertise = 901,
};

constexpr bool IsPotion(int itemKind) {
    return itemKind / 10 == Recovery / 10;
}

} // namespace Server
