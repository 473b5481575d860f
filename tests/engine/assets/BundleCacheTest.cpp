#include "engine/assets/BundleCache.h"

#include "engine/ProgramWide.h"
#include "engine/assets/TextAsset.h"
#include "engine/storage/DataFolder.h"
#include "server/http/HttpServer.h"

#include <gtest/gtest.h>
#include <zlib.h>

#include <fstream>

namespace BundleCacheTests {

using namespace Engine;
using namespace std::chrono_literals;

// Each test runs once with a data folder and once without.
class BundleCacheTest : public testing::TestWithParam<bool> {
protected:
    BundleCacheTest() {
        std::filesystem::remove_all(Folder);
        if (GetParam()) DataFolder::Set(Folder);
        Serve("first");
    }
    ~BundleCacheTest() override {
        EndProgram();
        DataFolder::Set({});
        std::filesystem::remove_all(Folder);
    }

    void Serve(std::string_view text) {
        PackWriter writer("item");
        writer.Add("text", "text", std::as_bytes(std::span(text)));
        const std::vector<std::byte> bytes = writer.Write();
        Served.assign(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    }
    Ptr<BundleRequest> Fetch(const std::string& path, uint32_t version = 1, uint32_t checksum = 0) {
        const Ptr<BundleRequest> request = BundleCache::Fetch({.Url = Address + path}, version, checksum);
        while (!request->IsDone()) HttpClient::RunTransfers(50ms);
        return request;
    }
    static std::string TextOf(const Ptr<Bundle>& bundle) {
        return std::string(bundle->Load<TextAsset>("text")->Text());
    }

    const std::filesystem::path Folder = std::filesystem::path(testing::TempDir()) / "bundle-cache-test";
    std::string Served;
    int Requests = 0;
    Server::HttpServer Server{0, [this](const Server::HttpRequest& request) -> Server::HttpReply {
                                  ++Requests;
                                  if (request.Path == "/Android/none") return {.Status = 404};
                                  if (request.Path == "/Android/broken") return {.Body = "<html>"};
                                  return {.Body = Served};
                              }};
    const std::string Address = "http://127.0.0.1:" + std::to_string(Server.Port()) + "/Android/";
};

INSTANTIATE_TEST_SUITE_P(, BundleCacheTest, testing::Bool(),
                         [](const auto& run) { return std::string(run.param ? "OnDisk" : "InMemory"); });

TEST_P(BundleCacheTest, FetchesEachVersionOnce) {
    EXPECT_EQ(TextOf(Fetch("item")->Open()), "first");
    Serve("second");
    EXPECT_TRUE(BundleCache::Holds(Address + "item", 1));
    EXPECT_FALSE(BundleCache::Holds(Address + "item", 2));
    const Ptr<Bundle> first = BundleCache::Fetch({.Url = Address + "item"}, 1)->Open();
    EXPECT_EQ(Requests, 1);
    Fetch("items");
    BundleCache::Forget("item");
    EXPECT_TRUE(BundleCache::Holds(Address + "items", 1));
    EXPECT_EQ(TextOf(Fetch("item")->Open()), "second");
    EXPECT_EQ(TextOf(first), "first"); // an open bundle stays readable
    BundleCache::Clear();
    EXPECT_FALSE(BundleCache::Holds(Address + "items", 1));
}

TEST_P(BundleCacheTest, DoesNotCacheBrokenBundles) {
    const uint32_t checksum =
        static_cast<uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(Served.data()), Served.size()));
    EXPECT_EQ(Fetch("none")->Status(), 404);
    for (const Ptr<BundleRequest>& failed :
         {Fetch("none"), Fetch("broken"), Fetch("item", 1, checksum + 1)}) {
        EXPECT_FALSE(failed->Error().empty());
        EXPECT_FALSE(failed->Open());
    }
    EXPECT_FALSE(BundleCache::Holds(Address + "broken", 1));
    EXPECT_FALSE(BundleCache::Holds(Address + "item", 1));
    EXPECT_EQ(Fetch("item", 1, checksum)->Error(), "");
    if (!GetParam()) return;
    // If the file on the disk is damaged, the first attempt fails and the next one downloads it again.
    const std::filesystem::path kept = std::filesystem::directory_iterator(Folder / "bundles")->path();
    const size_t size = std::filesystem::file_size(kept);
    for (const size_t place : {size_t{0}, size / 2, size - 6, size - 1}) {
        std::fstream(kept, std::ios::in | std::ios::out).seekp(static_cast<long>(place)).put('\xff');
        EXPECT_FALSE(Fetch("item")->Open()) << place;
        EXPECT_EQ(TextOf(Fetch("item")->Open()), "first");
    }
}

} // namespace BundleCacheTests
