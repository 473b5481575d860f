#include "engine/assets/Bundle.h"

#include "engine/Background.h"
#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/assets/TextAsset.h"

#include <gtest/gtest.h>

namespace BundleTests {

using namespace Engine;

std::span<const std::byte> BytesOf(std::string_view text) {
    return std::as_bytes(std::span(text));
}

class NoisyAsset : public Asset {
public:
    using Asset::Asset;
    static const AssetKind Kind;
};
const AssetKind NoisyAsset::Kind{"noisy", [](const std::string&, SharedBytes) -> AssetMaker {
                                     throw std::runtime_error("line 3 is odd");
                                 }};

// Another class whose kind has the same name as TextAsset's.
class StrictText : public Asset {
public:
    static const AssetKind Kind;
};
const AssetKind StrictText::Kind{TextAsset::Kind.Name, NoisyAsset::Kind.Read};

// An asset that refers to another one in its bundle.
class Quotation : public Asset {
public:
    Quotation(const std::string& name, Ptr<TextAsset> quoted) : Asset(name), Quoted(std::move(quoted)) {}
    static const AssetKind Kind;
    Ptr<TextAsset> Quoted;
};
const AssetKind Quotation::Kind{"quotation", [](const std::string& name, SharedBytes) -> AssetMaker {
                                    return [name](Bundle& home) {
                                        return MakePtr<Quotation>(name, home.Load<TextAsset>("item_1"));
                                    };
                                }};

class BundleTest : public testing::Test {
protected:
    BundleTest() {
        Log::SetListener(
            [](LogLevel, std::string_view line, void* lines) {
                static_cast<std::vector<std::string>*>(lines)->emplace_back(line);
            },
            &Lines);
        PackWriter writer("item");
        writer.Add("Item_1", "text", BytesOf("one"));
        writer.Add("item_2", "text", BytesOf(Long));
        writer.Add("item_2", "noisy", BytesOf(""));
        writer.Add("item_2", "quotation", BytesOf(""));
        Bytes = writer.Write();
    }
    ~BundleTest() override {
        Log::SetListener(nullptr, nullptr);
        EndProgram();
    }

    const std::string Long = std::string(100'000, 'x');
    std::vector<std::byte> Bytes;
    std::vector<std::string> Lines;
};

TEST_F(BundleTest, AssetsAreSharedByNameAndKind) {
    const Ptr<Bundle> bundle = Bundle::Open("test", SharedBytes(Bytes));
    EXPECT_LT(Bytes.size(), 1000u);
    EXPECT_EQ(bundle->Name(), "item");
    const Ptr<TextAsset> one = bundle->Load<TextAsset>("item_1");
    EXPECT_EQ(one->Text(), "one");
    EXPECT_EQ(one, bundle->Load<TextAsset>("ITEM_1"));
    EXPECT_EQ(bundle->Load<TextAsset>("item_2")->Text(), Long);
    EXPECT_TRUE(bundle->Contains("item_1"));
    EXPECT_FALSE(bundle->Load<NoisyAsset>("item_1"));
    EXPECT_FALSE(bundle->Load<TextAsset>("item_3"));
    EXPECT_EQ(Lines.size(), 0u);
    EXPECT_FALSE(bundle->Load<NoisyAsset>("item_2"));
    EXPECT_FALSE(bundle->Load<NoisyAsset>("item_2"));
    EXPECT_EQ(Lines, std::vector<std::string>{"noisy item_2 of bundle item is broken: line 3 is odd"});
}

TEST_F(BundleTest, FailedLoadDoesNotAffectAnotherAssetClass) {
    const Ptr<Bundle> bundle = Bundle::Open("test", SharedBytes(Bytes));
    EXPECT_FALSE(bundle->Load<StrictText>("item_1"));
    ASSERT_TRUE(bundle->Load<TextAsset>("item_1"));
}

TEST_F(BundleTest, ClosingKeepsOrReleasesLoadedAssets) {
    for (const bool release : {false, true}) {
        const Ptr<Bundle> bundle = Bundle::Open("test", SharedBytes(Bytes));
        const Ptr<TextAsset> taken = bundle->Load<TextAsset>("item_1");
        bundle->Load<TextAsset>("item_2");
        bundle->FreeUnused();
        bundle->Close(release);
        EXPECT_EQ(taken->IsReleased(), release);
        EXPECT_EQ(taken->Text(), release ? "" : "one");
        EXPECT_FALSE(bundle->Load<TextAsset>("item_1"));
    }
}

TEST_F(BundleTest, BackgroundLoadsArriveInOrderAndOnlyWhileTheirOwnerLives) {
    const Ptr<Bundle> bundle = Bundle::Open("test", SharedBytes(Bytes));
    auto owner = std::make_unique<Object>();
    Object lasting;
    std::string arrived;
    bundle->LoadInBackground<TextAsset>("item_2", lasting, [&](const Ptr<TextAsset>& text) {
        arrived += text->Text().size() == Long.size() ? "long " : "short ";
    });
    bundle->LoadInBackground<TextAsset>("item_1", owner.get(),
                                        [&](const Ptr<TextAsset>&) { arrived += "never "; });
    bundle->LoadInBackground<NoisyAsset>(
        "item_2", lasting, [&](const Ptr<NoisyAsset>& none) { arrived += none ? "noise " : "none "; });
    bundle->LoadInBackground<TextAsset>("item_3", lasting, [&](const Ptr<TextAsset>&) { arrived += "now "; });
    owner.reset();
    Background::Finish();
    EXPECT_EQ(arrived, "now long none ");
    bundle->LoadInBackground<TextAsset>("item_2", lasting,
                                        [&](const Ptr<TextAsset>&) { arrived += "known"; });
    EXPECT_EQ(arrived, "now long none known");
}

TEST_F(BundleTest, ClosingDuringALoadYieldsAWholeAssetOrNone) {
    for (const bool release : {false, true}) {
        const Ptr<Bundle> bundle = Bundle::Open("test", SharedBytes(Bytes));
        Object owner;
        std::string arrived;
        bundle->LoadInBackground<Quotation>("item_2", owner, [&](const Ptr<Quotation>& quotation) {
            arrived = quotation ? quotation->Quoted->Text() : "nothing";
        });
        bundle->Close(release);
        Background::Finish();
        EXPECT_EQ(arrived, release ? "nothing" : "one");
    }
}

TEST_F(BundleTest, RefusesTruncatedBundlesAndSurvivesDamagedOnes) {
    EXPECT_FALSE(Bundle::Open("nothing", SharedBytes()));
    EXPECT_FALSE(Bundle::Open(std::filesystem::path("/nowhere/at/all")));
    EXPECT_EQ(Lines.size(), 2u);
    for (size_t length = 0; length < Bytes.size(); ++length)
        EXPECT_THROW(Pack::Open(SharedBytes(std::span(Bytes).first(length), nullptr)), BrokenBytes);
    for (size_t place = 0; place < Bytes.size(); ++place)
        for (const int change : {1, 0x80, 0xff}) {
            std::vector<std::byte> damaged = Bytes;
            damaged[place] ^= static_cast<std::byte>(change);
            try {
                const std::shared_ptr<const Pack> pack = Pack::Open(SharedBytes(std::move(damaged)));
                for (const Pack::Entry& entry : pack->Entries()) pack->Read(entry);
            } catch (const BrokenBytes&) {
            }
        }
}

} // namespace BundleTests
