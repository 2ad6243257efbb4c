/*
 * Reads a guide from a text file and turns it into a book of consecutive pages. read_guide takes
 * the file line by line, and read_line adds each to the last chapter or page begun, so the order
 * of the lines matters. GuideBook then flattens the chapters and gives the entries of the contents
 * their page numbers, matching them to chapters by equal text.
 */
#include "game/interface/guide_book.hpp"

#include "engine/report.hpp"

#include <algorithm>
#include <fstream>

namespace game {

namespace {
std::string picture_of(const std::string& src, const std::string& document) {
    // A source with a colon is used as it stands. Otherwise "map.png" in the document "guide/en"
    // becomes "guide/screens/map", without its ending.
    if (src.find(':') != src.npos) return src;
    return document.substr(0, document.rfind('/')) + "/screens/" + src.substr(0, src.rfind('.'));
}

// False for a line that means nothing where it stands.
bool read_line(GuideDocument& guide, const std::string& word, const std::string& rest, const std::string& path) {
    auto* pages = guide.chapters.empty() ? nullptr : &guide.chapters.back().pages;
    auto* page = !pages || pages->empty() ? nullptr : &pages->back();
    // Tested before the check for an empty rest, because "page" is the one word that needs nothing
    // after it. Before the first chapter it is refused.
    if (word == "page" && pages) pages->emplace_back();
    else if (rest.empty()) return false;
    else if (word == "title") guide.toc_header = rest;
    else if (word == "entry") guide.toc.push_back(rest);
    else if (word == "chapter") guide.chapters.push_back({rest});
    else if (word == "-" && page) page->add_item(rest);
    else if (word == "image" && page) page->add_image({picture_of(rest, path)});
    else return false;
    return true;
}

// Puts a dash before each item: two items joined by the separator become "- one" and "- two" on
// lines of their own.
std::string as_list(std::string text) {
    constexpr std::string_view mark = GuideDocument::separator;
    for (std::size_t at = 0; (at = text.find(mark, at)) != text.npos;) text.replace(at, mark.size(), "\n- ");
    return "- " + text;
}
}  // namespace

void GuideDocument::Page::add_item(const std::string& item) {
    if (!text.empty()) text += separator;
    text += item;
}

void GuideDocument::Page::add_image(Image image) {
    // A picture that is already on the page, or one too many, is dropped without a report, and
    // reading goes on.
    if (images.size() < most_images && !std::ranges::count(images, image.src, &Image::src))
        images.push_back(std::move(image));
}

std::optional<GuideDocument> read_guide(const std::filesystem::path& assets, const std::string& path) {
    const std::filesystem::path file = assets / (path + ".txt");
    std::ifstream in(file);
    GuideDocument guide;
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        ++number;
        // For a blank line nothing is found, and npos + 1 wraps to 0, so the whole line is erased
        // and then skipped.
        line.erase(line.find_last_not_of(" \t\r") + 1);
        if (line.empty() || line[0] == '#') continue;
        const std::size_t gap = line.find(' ');
        // Further spaces after the word are skipped too. A line that begins with a space has an
        // empty word, and read_line refuses it.
        const std::string rest = gap == line.npos ? "" : line.substr(line.find_first_not_of(' ', gap));
        if (read_line(guide, line.substr(0, gap), rest, path)) continue;
        engine::report(file.string() + ":" + std::to_string(number) + ": \"" + line + "\" means nothing here");
        return std::nullopt;
    }
    // A file that cannot be opened gives no lines and so no title, which is why one test covers
    // both cases.
    if (!guide.toc_header.empty()) return guide;
    engine::report(file.string() + ": cannot be read, or has no title");
    return std::nullopt;
}

GuideBook::GuideBook(const GuideDocument& document) : toc_header(document.toc_header) {
    for (const std::string& text : document.toc) toc.push_back({text});
    for (const GuideDocument::Chapter& chapter : document.chapters) {
        // Pages count from 1, and those gathered so far belong to earlier chapters: after a first
        // chapter of three pages, the second begins at 4. A chapter without an entry still adds
        // its pages.
        if (const auto entry = std::ranges::find(toc, chapter.header, &Entry::text); entry != toc.end())
            entry->page = static_cast<int>(pages.size()) + 1;
        for (const GuideDocument::Page& page : chapter.pages)
            pages.push_back({chapter.header, as_list(page.text), page.images});
    }
}

}  // namespace game
