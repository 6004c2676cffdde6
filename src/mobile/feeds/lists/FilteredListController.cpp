#include "mobile/feeds/lists/FilteredListController.h"

#include "base/AsciiCase.h"
#include "base/Utf8.h"
#include "stage/Events.h"

namespace mobile {

namespace {

struct CapitalRange {
    char32_t first, last, distance;  // to the small letters
};
constexpr CapitalRange capitalRanges[] = {
    {U'À', U'Ö', 32}, {U'Ø', U'Þ', 32}, {U'Α', U'Ω', 32}, {U'Ѐ', U'Џ', 80}, {U'А', U'Я', 32}};

}  // namespace

void FilteredListController::initialize() {
    BaseController::initialize();
    mList.setController(this);
    mSubscriptions += mList.subscribe(stage::change, [this](base::Event&) {
        if (const auto item = mList.selectedItem()) onSelected(item);
    });
}

void FilteredListController::finalize() {
    mSubscriptions.clear();
    mList.setDataProvider(nullptr);
    mList.setController(nullptr);
    BaseController::finalize();
}

void FilteredListController::setFilterText(std::string_view text) {
    if (text == mFilterText) return;
    mFilterText = searchable(text);
    applyFilter();
}

std::string FilteredListController::searchable(std::string_view text) {
    std::string result;
    for (std::size_t at = 0; at < text.size(); ++at) {
        const bool startsTwoBytes = (text[at] & 0xE0) == 0xC0 && at + 1 < text.size();
        if (!startsTwoBytes) {
            result += base::toLower(text[at]);
            continue;
        }
        auto letter = static_cast<char32_t>((text[at] & 0x1F) << 6 | (text[at + 1] & 0x3F));
        ++at;
        for (const auto& range : capitalRanges)
            if (letter >= range.first && letter <= range.last) letter += range.distance;
        base::appendCharacter(result, letter);
    }
    return result;
}

}  // namespace mobile
