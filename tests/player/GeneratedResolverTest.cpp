#include "player/GeneratedResolver.h"

#include "features/battlePass/records/UserBattlePassModel.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/quest/records/QuestMasterModel.h"
#include "records/Rarity.h"

#include <gtest/gtest.h>

#include <set>

namespace {

using Core::GeneratedResolver;

TEST(GeneratedResolverTest, FindsFormattersForMasterData) {
    using namespace CoreManager;
    EXPECT_TRUE(GeneratedResolver::GetFormatter<Quest::QuestMasterModel>());
    EXPECT_TRUE(GeneratedResolver::GetFormatter<std::vector<Equipment::EquipmentBaseValueMasterModel>>());
    EXPECT_TRUE(GeneratedResolver::GetFormatter<Core::Rarity>());
    EXPECT_FALSE(GeneratedResolver::GetFormatter<std::vector<BattlePass::UserBattlePassModel>>());
    EXPECT_FALSE(GeneratedResolver::GetFormatter<std::string>());
    EXPECT_FALSE(GeneratedResolver::GetFormatter<int32_t>());
    EXPECT_EQ(GeneratedResolver::FindRecord("QuestMasterModel"), &Quest::QuestMasterModel::Type);
    EXPECT_EQ(GeneratedResolver::FindRecord("Nothing"), nullptr);
}

// Two members with the same key or offset would silently lose data.
TEST(GeneratedResolverTest, FieldKeysAndOffsetsAreUnique) {
    EXPECT_EQ(GeneratedResolver::Records().size(), 126u);
    for (const Engine::RecordType* record : GeneratedResolver::Records()) {
        std::set<std::string_view> keys;
        std::set<uint32_t> places;
        for (const Engine::Field& field : record->Fields) {
            EXPECT_TRUE(keys.insert(field.Key).second) << record->Name << "." << field.Key;
            EXPECT_TRUE(places.insert(field.Offset).second) << record->Name << "." << field.Key;
        }
    }
}

} // namespace
