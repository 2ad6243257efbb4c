/*
 * Paints pictures into the bytes of an image file and checks that one name gives the same bytes
 * twice, and that SDL_image reads them back at the size asked for.
 */
#include "desktop/keepsakes.hpp"

#include "engine/assets.hpp"

#include <SDL2/SDL_image.h>
#include <gtest/gtest.h>

// Else a picture that is kept twice would make two files.
TEST(Keepsakes, APlaceBecomesAPictureFileAndAlwaysTheSameOne) {
    engine::Texts texts;
    texts.load(engine::assets() / "strings");
    const auto paint = [&](const char* picture) {
        return desktop::paint_file(engine::assets(), texts, picture, 320, 180);
    };
    const std::string bytes = paint("place:rm_hotelroom");
    // Compared inside EXPECT_TRUE so that a failure does not print the raw bytes.
    EXPECT_TRUE(bytes == paint("place:rm_hotelroom"));
    EXPECT_FALSE(bytes == paint("sketch:shape:hotel"));
    SDL_Surface* read = IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->w, 320);
    EXPECT_EQ(read->h, 180);
    SDL_FreeSurface(read);
}
