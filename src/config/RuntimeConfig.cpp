/*
 * Builds the current configuration by merging layers into a fresh record: the embedded defaults,
 * then the customizations that apply, then the server's document, each overriding the ones before.
 * The section and text getters read that result and give null or an empty text where a key is
 * absent or has another type. The language is taken at the moment of building, so buildConfig has
 * to run again after the language changes; setServerConfig runs it itself.
 */
#include "config/RuntimeConfig.h"

#include <algorithm>

#include "base/Json.h"
#include "base/Log.h"
#include "base/ResourceManager.h"
#include "base/Resources.h"

namespace config {

namespace {

using base::Record;
using base::Value;
using base::ValueList;

Value copyOfJson(const Value& value);

// Objects are merged into objects of the same name; all else replaces what was there. The source stays as it is.
void mergeJson(const Record& source, Record& target) {
    for (const auto& [key, value] : source.fields()) {
        const auto inner = value.object<Record>();
        const auto present = target.get(key).object<Record>();
        // A source {a: {y: 3}} merged into {a: {x: 1, y: 2}} gives {a: {x: 1, y: 3}}, while a
        // source {a: 5} replaces the whole of a.
        if (inner && present)
            mergeJson(*inner, *present);
        else
            target.set(key, copyOfJson(value));
    }
}

// Records and lists are held by shared pointers. If they were stored without this deep copy, a
// later merge into the target would write through into the embedded defaults.
Value copyOfJson(const Value& value) {
    if (const auto record = value.object<Record>()) {
        const auto copy = std::make_shared<Record>();
        mergeJson(*record, *copy);
        return copy;
    }
    if (const auto list = value.object<ValueList>()) {
        const auto copy = std::make_shared<ValueList>();
        for (const auto& item : list->items) copy->items.push_back(copyOfJson(item));
        return copy;
    }
    return value;
}

// The condition may be a single text or a list of them. An empty list, or a value of another type,
// matches nothing.
bool namesOneOf(const Value& list, std::string_view name) {
    if (list.isText()) return *list.text() == name;
    const auto names = list.object<ValueList>();
    return names && std::ranges::any_of(names->items, [&](const Value& item) { return item == Value(name); });
}

// A value of another type, such as a number, gives an empty text and is not converted.
std::string textOf(const Value& value) { return value.isText() ? *value.text() : std::string(); }

}  // namespace

RuntimeConfig::RuntimeConfig(std::string ib, const base::Resources& resources) : mIb(std::move(ib)) {
    const auto document = base::parseJson(resources.read("config/runtime.json").value_or(""));
    mEmbedded = document ? document->object<Record>() : nullptr;
    if (!mEmbedded) {
        base::Log::error("The embedded runtime configuration cannot be read");
        // buildConfig dereferences mEmbedded without a check, so it must never stay null.
        mEmbedded = std::make_shared<Record>();
    }
    buildConfig();
}

void RuntimeConfig::setServerConfig(Section document) {
    // Null is allowed and takes the server's layer out again.
    mServer = std::move(document);
    buildConfig();
}

void RuntimeConfig::buildConfig() {
    const auto& chain = base::ResourceManager::instance().localeChain();
    // Set before the customizations are merged, because applies compares against it.
    mLocale = chain.empty() ? std::string() : chain.front();

    // A new record for each build: sections handed out earlier keep their old values and must be
    // fetched again to see the new ones.
    const auto result = std::make_shared<Record>();
    if (const auto defaults = mEmbedded->get("default").object<Record>()) mergeJson(*defaults, *result);
    if (const auto customizations = mEmbedded->get("customization").object<ValueList>()) {
        // The order of the list counts: where two entries that apply set the same key, the later
        // one wins.
        for (const auto& item : customizations->items) {
            const auto entry = item.object<Record>();
            const auto changes = entry && applies(*entry) ? entry->get("config").object<Record>() : nullptr;
            if (changes) mergeJson(*changes, *result);
        }
    }
    if (mServer) mergeJson(*mServer, *result);
    mCurrent = result;
}

// Both conditions must hold, and one that is absent holds for everybody. An entry with neither
// thus changes the defaults for all brokers and languages.
bool RuntimeConfig::applies(const Record& customization) const {
    return (!customization.has("ibs") || namesOneOf(customization.get("ibs"), mIb)) &&
           (!customization.has("locales") || namesOneOf(customization.get("locales"), mLocale));
}

RuntimeConfig::Section RuntimeConfig::section(std::string_view name, std::string_view inner) const {
    const auto outer = mCurrent->get(name).object<Record>();
    // An empty inner name gives the outer section itself, so getNewsConfig("") returns all of
    // "news".
    return outer && !inner.empty() ? outer->get(inner).object<Record>() : outer;
}

RuntimeConfig::Section RuntimeConfig::getNewsConfig(std::string_view kind) const { return section("news", kind); }

RuntimeConfig::Section RuntimeConfig::getDemoDefaultCurrency() const { return section("demo", "default"); }

RuntimeConfig::List RuntimeConfig::getDemoCurrencies() const {
    const auto demo = section("demo");
    return demo ? demo->get("currencies").object<ValueList>() : nullptr;
}

RuntimeConfig::Section RuntimeConfig::getConnectionsConfig() const { return section("connections"); }

RuntimeConfig::List RuntimeConfig::getTextLabels() const { return mCurrent->get("text").object<ValueList>(); }

RuntimeConfig::Section RuntimeConfig::getUserGuideConfig() const { return section("userGuide"); }

std::string RuntimeConfig::connectionTestUrl() const { return textOf(mCurrent->get("connectionTestUrl")); }

std::string RuntimeConfig::pushServiceUrl() const { return textOf(mCurrent->get("pushServiceUrl")); }

}  // namespace config
