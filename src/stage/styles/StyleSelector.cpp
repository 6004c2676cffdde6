/*
 * Decides whether a group of variables applies to the current device and language. The constructor
 * turns the comma-separated conditions into lists; match() compares them with the device class and
 * the locale chain at every call, and all of them must hold. An empty layout or list stands for no
 * restriction. getVariable() does not test the condition, so match() has to be asked separately.
 */
#include "stage/styles/StyleSelector.h"

#include <algorithm>

#include "base/Context.h"
#include "base/DeviceClass.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"

namespace stage {

namespace {

// Keeps empty pieces: "160," gives "160" and an empty one, and empty text gives one empty piece.
std::vector<std::string_view> splitAtCommas(std::string_view text) {
    std::vector<std::string_view> pieces;
    for (std::size_t start = 0;;) {
        const auto comma = text.find(',', start);
        pieces.push_back(text.substr(start, comma == text.npos ? text.npos : comma - start));
        if (comma == text.npos) return pieces;
        start = comma + 1;
    }
}

}  // namespace

StyleSelector::StyleSelector(std::string_view screenDPI, std::string_view layout, std::string_view locales)
    : mLayoutId(layout == "all" ? "" : layout) {
    for (const auto piece : splitAtCommas(screenDPI)) {
        if (piece == "all") {
            // An empty list means every density, so "160,all" drops the 160 already read.
            mDPIList.clear();
            break;
        }
        mDPIList.push_back(base::leadingInt(piece));  // what is no number is a density that no device has
    }
    // Splitting empty text would leave one empty locale in the list and so restrict the match.
    if (!locales.empty()) {
        for (const auto piece : splitAtCommas(locales)) mLocaleList.emplace_back(piece);
    }
}

bool StyleSelector::match() const {
    const auto& device = base::DeviceClass::current();
    const std::string_view layout = device.layout == base::LayoutKind::tablet ? "tablet" : "phone";
    if (!mLayoutId.empty() && mLayoutId != layout) return false;
    if (!mDPIList.empty() && std::ranges::find(mDPIList, device.density) == mDPIList.end()) return false;
    if (mLocaleList.empty()) return true;
    const auto& chain = base::ResourceManager::instance().localeChain();
    // Only the first locale of the chain counts, not its fallbacks.
    return !chain.empty() && std::ranges::find(mLocaleList, chain.front()) != mLocaleList.end();
}

void StyleSelector::addVariable(StyleVariable variable) {
    auto name = variable.name();
    mVariables.insert_or_assign(std::move(name), std::move(variable));
}

const StyleVariable* StyleSelector::getVariable(std::string_view name) const {
    auto found = mVariables.find(name);
    return found == mVariables.end() ? nullptr : &found->second;
}

}  // namespace stage
