#include "engine/data/Field.h"

#include <gtest/gtest.h>

namespace Sample {

struct Row {
    int32_t Id{};
    std::vector<std::string> Names;
    static const Engine::RecordType Type;
};
struct Table {
    std::vector<Row> Rows;
    Engine::Ptr<Row> Best;
    static const Engine::RecordType Type;
};
RECORD(Row, FIELD("id", Id), FIELD("names", Names));
RECORD(Table, FIELD("rows", Rows), FIELD("best", Best));

TEST(FieldTest, FieldsDescribeListsAndNestedRecords) {
    Table table;
    const Engine::Field& rows = Table::Type.Fields[0];
    auto* first = static_cast<Row*>(rows.Type->Resize(reinterpret_cast<char*>(&table) + rows.Offset, 2));
    first[1].Id = 7;
    EXPECT_EQ(table.Rows.at(1).Id, 7);
    EXPECT_EQ(rows.Type->Element->Record, &Row::Type);
    EXPECT_THROW(table.Best->Id = 1, Engine::MissingReference);
}

TEST(FieldTest, CopiesAllDeclaredFields) {
    Table table;
    table.Rows = {{.Id = 1, .Names = {"a"}}, {.Id = 2, .Names = {"b", "c"}}};
    table.Best = Engine::MakePtr<Row>();
    Table copy;
    copy.Rows.resize(5);
    Engine::CopyMember(Engine::ValueTypeOf<Table>::Type, &copy, &table);
    table.Rows.clear();
    ASSERT_EQ(copy.Rows.size(), 2u);
    EXPECT_EQ(copy.Rows[1].Names, (std::vector<std::string>{"b", "c"}));
    EXPECT_EQ(copy.Best, table.Best);
}

TEST(RefTest, IsMissingOnceItsObjectIsDestroyed) {
    auto object = std::make_unique<Engine::Object>();
    const Engine::Ref<Engine::Object> ref(*object);
    EXPECT_TRUE(ref);
    object.reset();
    Engine::Object another; // reuses the old object's place in the global table
    EXPECT_FALSE(ref);
    EXPECT_THROW(*ref, Engine::MissingReference);
}

} // namespace Sample
