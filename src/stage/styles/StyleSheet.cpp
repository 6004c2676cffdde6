/*
 * Resolves style rows and later written values into one map of declarations by selector. A change
 * only records its input, marks the map stale and notifies listeners; the next lookup rebuilds it
 * for the current device in declarations(), which every reader goes through. The flag is set
 * before the event, so a listener that reads at once gets the new values.
 */
#include "stage/styles/StyleSheet.h"

#include <algorithm>
#include <ranges>

#include "stage/styles/ByDevice.h"

namespace stage {

namespace {

// How specific a row is, from 0 to 2; -1 if it is for another device.
int precedenceOf(const StyleRow& row, const base::DeviceClass& device) {
    if (row.density != anyDensity && row.density != device.density) return -1;
    if (row.layout != anyLayout && row.layout != device.layout) return -1;
    // On a tablet, a row with three sizes and tabletLayout gives 2, one with only either of them
    // 1, and a plain one 0.
    return (row.density != anyDensity || row.perDensity) + (row.layout != anyLayout);
}

}  // namespace

StyleValue StyleConstant::value() const {
    switch (kind) {
        case Kind::number:
            return number;
        case Kind::text:
            return text;
        case Kind::image:
            return StyleImage{std::string(text), sliced ? std::optional(slices) : std::nullopt};
        case Kind::factory:
            return factory;
    }
    return {};
}

void StyleSheet::add(std::span<const StyleRow> rows) {
    mTables.push_back(rows);
    mStale = true;
    dispatch(base::Event(styleSheetChange));
}

void StyleSheet::set(std::string_view selector, std::string_view name, StyleValue value) {
    // Writing the value that is already held returns early, with no event and no rebuild.
    auto same =
        std::ranges::find_if(mWritten, [&](auto& each) { return each.selector == selector && each.name == name; });
    if (same == mWritten.end())
        mWritten.push_back({std::string(selector), std::string(name), std::move(value)});
    else if (same->value == value)
        return;
    else
        same->value = std::move(value);
    mStale = true;
    dispatch(base::Event(styleSheetChange));
}

void StyleSheet::deviceChanged() {
    mStale = true;
    dispatch(base::Event(styleSheetChange));
}

const StyleSheet::Declarations& StyleSheet::declarations() const {
    if (!mStale) return mDeclarations;
    // Pointers into the map, such as those from declaration(), become invalid here, so they must
    // not be kept across a change.
    mDeclarations.clear();
    const auto& device = base::DeviceClass::current();
    // Densities other than 160 and 240 take the third column.
    const int column = byDensity(0, 1, 2);
    // Going from general to specific lets each round overwrite the one before; within a round the
    // later row overwrites the earlier.
    for (int round = 0; round <= 2; ++round) {
        for (auto& row : mTables | std::views::join) {
            if (precedenceOf(row, device) != round) continue;
            mDeclarations[std::string(row.selector)].insert_or_assign(std::string(row.name),
                                                                      row.values[column].value());
        }
    }
    // Comes after the rounds so that a written value replaces even a row of precedence 2.
    for (auto& each : mWritten) mDeclarations[each.selector].insert_or_assign(each.name, each.value);
    mStale = false;
    return mDeclarations;
}

const StyleSheet::Declaration* StyleSheet::declaration(std::string_view selector) const {
    auto& all = declarations();
    auto found = all.find(selector);
    return found == all.end() ? nullptr : &found->second;
}

std::vector<std::string> StyleSheet::selectors() const {
    std::vector<std::string> result;
    for (auto& [selector, styles] : declarations()) result.push_back(selector);
    std::ranges::sort(result);
    return result;
}

StyleValue StyleSheet::get(std::string_view selector, std::string_view name) const {
    auto* styles = declaration(selector);
    if (!styles) return {};
    auto found = styles->find(name);
    return found == styles->end() ? StyleValue() : found->second;
}

}  // namespace stage
