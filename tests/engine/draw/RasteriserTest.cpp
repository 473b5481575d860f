#include "engine/draw/Rasteriser.h"

#include "engine/draw/Picture.h"

#include <gtest/gtest.h>

namespace RasteriserTests {

using namespace Engine;

constexpr uint32_t Black = 0xff000000, White = 0xffffffff;

void Draw(Pixels& frame, const DrawCommand& command) {
    Rasterise(frame, command, {0, 0, 1000, 1000});
}

uint32_t Green(const Pixels& frame, int x, int y) {
    return frame.At(x, y) >> 8 & 255;
}

TEST(RasteriserTest, BlendsByOpacity) {
    const Pixels source(3, 1, 0x80800000); // red at half opacity
    struct Case {
        Colour Tint;
        uint32_t Expected;
    };
    for (const Case& test :
         {Case{{}, 0xffff7f7f}, Case{{0, 1, 1, 1}, 0xff7f7f7f}, Case{{1, 1, 1, 0.5f}, 0xffffbfbf}}) {
        Pixels frame(3, 1, White);
        Draw(frame, {.Source = &source, .Part = {0, 0, 3, 1}, .Clip = {0, 0, 3, 1}, .Tint = test.Tint});
        for (int x = 0; x < 3; ++x)
            for (int shift = 0; shift < 32; shift += 8)
                EXPECT_NEAR(frame.At(x, 0) >> shift & 255, test.Expected >> shift & 255, 1)
                    << x << " " << shift;
    }
}

TEST(RasteriserTest, GreyscaleKeepsTheOpacity) {
    const Pixels source(1, 1, 0x80008000);
    Pixels frame(1, 1, Black);
    Draw(frame, {.Source = &source, .Part = {0, 0, 1, 1}, .Clip = {0, 0, 1, 1}, .Look = Material::Greyscale});
    EXPECT_EQ(frame.At(0, 0), 0xff4b4b4b);
}

TEST(RasteriserTest, StretchingDoesNotSampleOutsideThePart) {
    Pixels source(4, 1, Black);
    source.At(1, 0) = source.At(2, 0) = White;
    Pixels frame(20, 2, 0xff0000ff);
    Draw(frame,
         {.Source = &source, .Part = {1, 0, 2, 1}, .ToFrame = {10, 0, 0, 2, -10, 0}, .Clip = {0, 0, 20, 2}});
    for (int x = 0; x < 20; ++x) EXPECT_EQ(frame.At(x, 1), White) << x;
}

TEST(RasteriserTest, RotatedPicturesHaveSmoothEdgesAndStayInPlace) {
    const Pixels source(20, 20, White);
    Pixels frame(60, 60, Black);
    const float half = std::sqrt(0.5f);
    // Turned by 45 degrees around its centre, which is placed at the frame's centre.
    Draw(frame, {.Source = &source,
                 .Part = {-0.5f, -0.5f, 21, 21},
                 .ToFrame = {half, half, -half, half, 30, 30 - 20 * half},
                 .Clip = {0, 0, 60, 60},
                 .IsSmooth = true});
    EXPECT_EQ(Green(frame, 30, 30), 255u);
    EXPECT_EQ(Green(frame, 30, 18), 255u);
    EXPECT_EQ(Green(frame, 22, 22), 0u);
    EXPECT_EQ(Green(frame, 30, 14), 0u);
    int between = 0;
    for (const uint32_t pixel : frame.Data) between += pixel != White && pixel != Black;
    EXPECT_GT(between, 40);
}

TEST(RasteriserTest, DrawsNothingOutsideTheFrameOrTheClip) {
    const Pixels source(8, 8, White);
    for (const float angle : {0.0f, 0.3f, 2.0f, 4.0f})
        for (const float scale : {0.01f, 1.0f, 3.3f, 500.0f})
            for (const float place : {-5000.0f, -7.5f, 0.0f, 13.0f, 1e9f}) {
                Pixels frame(16, 16, Black);
                const float cosine = std::cos(angle) * scale, sine = std::sin(angle) * scale;
                Draw(frame, {.Source = &source,
                             .Part = {-0.5f, -0.5f, 9, 9},
                             .ToFrame = {cosine, sine, -sine, cosine, place, place},
                             .Clip = {4, 4, 8, 8},
                             .IsSmooth = true});
                for (int x = 0; x < 16; ++x) EXPECT_EQ(frame.At(x, 3), Black);
            }
}

} // namespace RasteriserTests
