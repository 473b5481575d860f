#include "ui/SpriteUtils.h"

#include "engine/ProgramWide.h"
#include "ui/ConvertImageUtils.h"
#include "ui/ImageNumber.h"
#include "ui/SkeletonScaleUtils.h"

#include <gtest/gtest.h>

namespace Gui {
namespace {

using namespace Engine;

TEST(SpriteUtilsTest, PivotIsRelativeToThePictureSize) {
    const Ptr<Picture> picture = MakePtr<Picture>(Pixels(200, 100));
    EXPECT_EQ(SpriteUtils::GetPivot(picture), (Vector2{0.5f, 0.5f}));
    picture->SetPivot({50, 50});
    EXPECT_EQ(SpriteUtils::GetPivot(picture), (Vector2{0.25f, 0.5f}));
    EXPECT_EQ(SpriteUtils::GetPivot({}), (Vector2{0.5f, 0.5f}));
}

TEST(SpriteUtilsTest, ReadsPicturesFromFiles) {
    // A PNG file with two pixels: half-transparent red, and blue.
    constexpr unsigned char File[] = {
        0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a, 0x00, 0x00, 0x00, 0x0d, 0x49, 0x48, 0x44,
        0x52, 0x00, 0x00, 0x00, 0x02, 0x00, 0x00, 0x00, 0x01, 0x08, 0x06, 0x00, 0x00, 0x00, 0xf4,
        0x22, 0x7f, 0x8a, 0x00, 0x00, 0x00, 0x11, 0x49, 0x44, 0x41, 0x54, 0x78, 0xda, 0x63, 0xf8,
        0xcf, 0xc0, 0xd0, 0xc0, 0xc0, 0xf0, 0xff, 0x3f, 0x00, 0x0d, 0x7e, 0x03, 0x7e, 0x97, 0xf1,
        0x88, 0x3f, 0x00, 0x00, 0x00, 0x00, 0x49, 0x45, 0x4e, 0x44, 0xae, 0x42, 0x60, 0x82};
    const auto bytes = std::as_bytes(std::span(File));
    ConvertImageUtils converter;
    const Ptr<Picture> picture = converter.ConvertSprite(bytes);
    EXPECT_EQ(picture->GetPixels().Data, (std::vector<uint32_t>{0x80800000, 0xff0000ff}));
    EXPECT_EQ(picture->Pivot(), (Vector2{0, 0}));
    EXPECT_THROW(converter.ConvertSprite(bytes.first(50)), BrokenBytes);
    EXPECT_THROW(converter.ConvertSprite({}), BrokenBytes);
    converter.Dispose();
    EXPECT_TRUE(picture->IsReleased());
}

TEST(SkeletonScaleUtilsTest, TwoLargeCharactersAreSmallerWithLargerShadows) {
    for (const char* large : {"1110001", "u1110001", "1110002"})
        EXPECT_TRUE(SkeletonScaleUtils::isScaleModifyAssetName(large)) << large;
    for (const char* usual : {"U1110001", "uu1110001", "1110003", "11100011", "u", ""})
        EXPECT_FALSE(SkeletonScaleUtils::isScaleModifyAssetName(usual)) << usual;

    SceneObject& object = SceneObject::Make("character");
    SkeletonScaleUtils::ChangeShadowScale(object, 1110002, 0.5f);
    EXPECT_EQ(object.LocalScale(), (Vector3{0.5f * 1.4f, 0.5f * 1.4f, 1.4f}));
    SkeletonScaleUtils::ChangeShadowScale(object, 1110003, 0.5f);
    EXPECT_EQ(object.LocalScale(), (Vector3{0.5f, 0.5f, 1}));
    SkeletonScaleUtils::ChangeSkeletonScale(object, 1110003);
    EXPECT_EQ(object.LocalScale(), (Vector3{0.5f, 0.5f, 1}));
    SkeletonScaleUtils::ChangeSkeletonScale(object, 1110001);
    EXPECT_EQ(object.LocalScale(), (Vector3{0.8f, 0.8f, 1}));
    EndProgram();
}

TEST(ImageNumberTest, DigitsFillTheImagesFromTheLeft) {
    SceneObject& object = SceneObject::Make("timer");
    auto& number = object.AddComponent<ImageNumber>();
    const auto member = [&](const char* name) {
        return reinterpret_cast<std::byte*>(&number) + number.GetType().FindMember(name)->Offset;
    };
    auto& images = *reinterpret_cast<std::vector<Ref<Image>>*>(member("images"));
    auto& digits = *reinterpret_cast<std::vector<Ptr<Picture>>*>(member("digits"));
    for (int i = 0; i < 4; ++i) images.push_back(SceneObject::Make("digit").AddComponent<Image>());
    images.push_back({}); // an image that was removed from the scene
    for (int i = 0; i < 10; ++i)
        digits.push_back(MakePtr<Picture>(Pixels(1, 1), PictureBorder(), std::to_string(i)));
    const auto shown = [&] {
        std::string text;
        for (const Ref<Image>& image : images)
            if (image && image->Host().IsActive()) text += image->Sprite()->Name();
        return text;
    };
    for (const int32_t value : {305, 0, 1234, 77}) {
        number.SetNumber(value);
        EXPECT_EQ(shown(), std::to_string(value));
    }
    number.SetNumber(-1);
    EXPECT_EQ(shown(), "77");
    EndProgram();
}

} // namespace
} // namespace Gui
