// The strategy guide as a document, and as the numbered pages that are made of it.
//
//   # a remark
//   title Strategy Guide          of the contents
//   entry How to play             a line of the contents; it leads to the chapter with that very header
//   chapter How to play
//   page
//   - One item of the page.
//   image hall.png                a file in "screens/" beside the document, or any picture with a ":", place:rm_hall
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// All its texts are the words themselves, not ids.
struct GuideDocument {
    static constexpr std::size_t most_images = 6;
    static constexpr std::string_view separator = "&nl&";

    struct Image {
        std::string src, caption = {};
    };
    struct Page {
        std::string text;  // items, with the separator between them
        std::vector<Image> images = {};

        void add_item(const std::string&);
        void add_image(Image);  // unless the page is full or has it already
    };
    struct Chapter {
        std::string header;
        std::vector<Page> pages = {};
    };

    std::string toc_header;
    std::vector<std::string> toc;
    std::vector<Chapter> chapters;
};

// `path` lies below `assets` and has no ending. A document that is missing or broken is reported, and gives nothing.
std::optional<GuideDocument> read_guide(const std::filesystem::path& assets, const std::string& path);

struct GuideBook {
    explicit GuideBook(const GuideDocument&);

    struct Entry {
        std::string text;
        int page = 0;  // the blank one, where no chapter has that header
    };
    struct Page {
        std::string header, text;  // each item is a line that begins with "- "
        std::vector<GuideDocument::Image> images;
    };

    std::string toc_header;
    std::vector<Entry> toc;
    std::vector<Page> pages;  // the first one has the number 1
};

}  // namespace game
