/*
 * Stores each setting as a variant under its id and converts it when it is read as another type.
 * The setters and `copyFrom` write through `set`, which replaces the entry and then dispatches a
 * `SettingChange` with the id. The getters look the entry up with `find`, where null means that
 * the id was never written.
 */
#include "chart/options/SettingsCollection.h"

#include "base/NumberText.h"

namespace chart {
namespace {

struct SettingChange : base::Event {
    static constexpr base::EventType<SettingChange> type{"settingsChange"};

    explicit SettingChange(std::string_view id) : Event(type), id(id) {}

    // An own copy, so the event does not depend on the caller's text. Listeners get a view of it
    // that ends with the event.
    std::string id;
};

}  // namespace

const SettingsCollection::Entry* SettingsCollection::find(std::string_view id) const {
    const auto found = mEntries.find(id);
    return found == mEntries.end() ? nullptr : &found->second;
}

std::string_view SettingsCollection::getType(std::string_view id) const {
    constexpr std::string_view types[] = {TYPE_INT, TYPE_BOOL, TYPE_STRING};  // in the order of `Entry`
    const auto* entry = find(id);
    return entry ? types[entry->index()] : TYPE_UNDEFINED;
}

std::vector<std::string> SettingsCollection::getIdList() const {
    std::vector<std::string> ids;
    for (const auto& [id, entry] : mEntries) ids.push_back(id);
    return ids;
}

int SettingsCollection::getInt(std::string_view id, int fallback) const {
    const auto* entry = find(id);
    if (!entry) return fallback;
    // Text goes through the lenient parser; a flag gives 1 or 0.
    if (const auto* text = std::get_if<std::string>(entry)) return base::lenientInt(*text);
    if (const auto* flag = std::get_if<bool>(entry)) return *flag;
    return std::get<int>(*entry);
}

bool SettingsCollection::getBoolean(std::string_view id, bool fallback) const {
    const auto* entry = find(id);
    if (!entry) return fallback;
    // Only empty text is false: "0" and "false" both count as true.
    if (const auto* text = std::get_if<std::string>(entry)) return !text->empty();
    return getInt(id) != 0;
}

std::string SettingsCollection::getString(std::string_view id, std::string_view fallback) const {
    const auto* entry = find(id);
    if (!entry) return std::string(fallback);
    if (const auto* number = std::get_if<int>(entry)) return base::toText(*number);
    if (const auto* flag = std::get_if<bool>(entry)) return *flag ? "true" : "false";
    return std::get<std::string>(*entry);
}

void SettingsCollection::set(std::string_view id, Entry value) {
    // Stored before the dispatch, so a listener that reads the id gets the new value. The new
    // entry may also have another type than the old one.
    mEntries.insert_or_assign(std::string(id), std::move(value));
    mChanges.dispatch(SettingChange(id));
}

void SettingsCollection::copyFrom(const SettingsCollection& other) {
    const auto entries = other.mEntries;  // a listener may write to either collection
    // This merges: ids that only this collection has keep their values, and listeners are called
    // once per copied id.
    for (const auto& [id, entry] : entries) set(id, entry);
}

base::Subscription SettingsCollection::addListener(Listener listener) {
    return mChanges.subscribe(SettingChange::type,
                              [listener = std::move(listener)](SettingChange& change) { listener(change.id); });
}

}  // namespace chart
