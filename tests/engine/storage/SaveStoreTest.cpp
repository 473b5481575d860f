#include "engine/storage/SaveStore.h"

#include "engine/ProgramWide.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/Preferences.h"

#include <gtest/gtest.h>

#include <fstream>

namespace Engine {

struct SavedRow {
    int32_t Count{};
    static const RecordType Type;
};
RECORD(SavedRow, FIELD("count", Count));

// Each test has a folder of its own. Restart simulates the next start of the program.
class SaveStoreTest : public testing::Test {
protected:
    SaveStoreTest() {
        char name[] = "/tmp/velmora-saves-XXXXXX";
        m_folder = mkdtemp(name);
        DataFolder::Set(m_folder / "data");
    }
    ~SaveStoreTest() override {
        EndProgram();
        DataFolder::Set({});
        std::filesystem::remove_all(m_folder);
    }
    void Restart() { EndProgram(); }

    std::filesystem::path m_folder;
};

TEST_F(SaveStoreTest, ValuesSurviveARestart) {
    using Texts = std::vector<std::string>;
    using Counts = std::map<std::string, int32_t>;
    SaveStore* store = &SaveStore::Current();
    store->Save<std::string>("text", "改行\nと, 3:");
    store->Save<std::string>("empty", "");
    store->Save("../../../../tmp/path", Texts{"", "a,1:b"});
    store->Save("flag", true);
    store->Save("number", int32_t{-7});
    store->Save("counts", Counts{{"a", 1}, {"b", 2}});
    store->Save("gone", true);
    store->Delete("gone");
    Restart();
    store = &SaveStore::Current();
    EXPECT_EQ(store->Load<std::string>("text"), "改行\nと, 3:");
    EXPECT_EQ(store->Load<std::string>("empty"), "");
    EXPECT_EQ(store->Load<std::string>("missing"), std::nullopt);
    EXPECT_EQ(store->Load<std::string>("number"), std::nullopt);
    EXPECT_EQ(store->Load<Texts>("../../../../tmp/path"), (Texts{"", "a,1:b"}));
    EXPECT_EQ(store->Load<bool>("flag"), true);
    EXPECT_EQ(store->Load<int32_t>("number"), -7);
    EXPECT_EQ(store->Load<Counts>("counts"), (Counts{{"a", 1}, {"b", 2}}));
    EXPECT_FALSE((store->Load<std::map<std::string, SavedRow>>("counts")));
    EXPECT_EQ(store->Keys().size(), 6u);
}

TEST_F(SaveStoreTest, CreatesOnlyFilesReadableByTheOwner) {
    SaveStore::Current().Save("key", true);
    Preferences::Current().SetText("token", "secret");
    Restart();
    using std::filesystem::perms;
    const std::filesystem::path data = m_folder / "data";
    EXPECT_EQ(std::filesystem::status(data).permissions(), perms::owner_all);
    int files = 0;
    for (const auto& entry : std::filesystem::directory_iterator(data)) {
        EXPECT_EQ(entry.status().permissions(), perms::owner_read | perms::owner_write) << entry.path();
        ++files;
    }
    EXPECT_EQ(files, 2);
    EXPECT_EQ(Preferences::Current().GetText("token"), "secret");
    EXPECT_EQ(Preferences::Current().GetInteger("token", 4), 4);
}

// Wherever a file is damaged, the previous one is used instead. Without one, whatever can still be read is
// used.
TEST_F(SaveStoreTest, DamagedFileLosesOnlyTheLastSave) {
    const std::filesystem::path file = m_folder / "data" / "saves";
    SaveStore::Current().Save("a", int32_t{1});
    SaveStore::Current().Save("b", int32_t{2});
    SaveStore::Current().Save("c", int32_t{3});
    Restart();
    const size_t size = std::filesystem::file_size(file);
    for (size_t place = 0; place < size; ++place) {
        std::fstream bytes(file, std::ios::in | std::ios::out | std::ios::binary);
        bytes.seekg(static_cast<long>(place));
        const char byte = static_cast<char>(bytes.get() ^ 1);
        bytes.seekp(static_cast<long>(place));
        bytes.put(byte);
        bytes.close();
        EXPECT_EQ(SaveStore::Current().Load<int32_t>("b"), 2) << place;
        EXPECT_EQ(SaveStore::Current().Load<int32_t>("c"), std::nullopt) << place;
        SaveStore::Current().Save("c", int32_t{3});
        Restart();
        EXPECT_EQ(SaveStore::Current().Load<int32_t>("c"), 3) << place;
        Restart();
    }
    std::filesystem::remove(file.string() + ".last");
    std::filesystem::resize_file(file, size - 2);
    EXPECT_EQ(SaveStore::Current().Load<int32_t>("a"), 1);
    EXPECT_EQ(SaveStore::Current().Load<int32_t>("c"), std::nullopt);
    EXPECT_TRUE(std::filesystem::exists(file.string() + ".broken"));
    for (std::string_view broken : {"", "3", "3:", "3:ab", "3:abcd", "-1:,", "99999999999999999999:a,",
                                    "18446744073709551615:a,", ":a,", "1;a,"})
        EXPECT_EQ(TakePiece(broken), std::nullopt) << broken;
}

// The same applies if the disk fails, which is simulated with a file that gives an I/O error when read. If
// the previous file fails as well, neither is replaced, as both may be readable again later.
TEST_F(SaveStoreTest, UnreadableFileLosesOnlyTheLastSave) {
    const std::filesystem::path file = m_folder / "data" / "saves";
    const auto fail = [](const std::filesystem::path& path) {
        std::filesystem::remove(path);
        std::filesystem::create_symlink("/proc/self/mem", path);
    };
    SaveStore::Current().Save("a", int32_t{1});
    SaveStore::Current().Save("b", int32_t{2});
    Restart();
    fail(file);
    EXPECT_EQ(SaveStore::Current().Load<int32_t>("a"), 1);
    EXPECT_EQ(SaveStore::Current().Load<int32_t>("b"), std::nullopt);
    SaveStore::Current().Save("b", int32_t{3});
    Restart();
    EXPECT_EQ(SaveStore::Current().Load<int32_t>("b"), 3);
    Restart();
    fail(file);
    fail(file.string() + ".last");
    EXPECT_THROW(SaveStore::Current(), std::ios_base::failure);
}

} // namespace Engine
