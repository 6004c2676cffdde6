/*
 * Keeps the options by name and moves their values between memory, profiles and listeners.
 * Profiles are registered first, then descriptors; after that loadOptions or loadProfile fetches
 * stored values, and saveProfile writes them back. Changes go through setValue, which raises an
 * event when the value differs, so loading notifies listeners too. The map of options and the list
 * of names grow together, which lets the loops use a descriptor without a null check. The static
 * methods work on the registry of the current context.
 */
#include "config/options/Options.h"

#include <algorithm>

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/Log.h"
#include "base/Map.h"
#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "config/options/IProfile.h"
#include "config/options/OptionsDescriptorReader.h"

namespace config {

namespace {

bool booleanOf(const base::Value& value) { return value.boolean() && *value.boolean(); }

// Tells a missing value from a mistyped one: with a fallback of 3, an absent value gives 3, but
// 5.5 or a text gives 0.
std::int32_t intOf(const base::Value& value, std::int32_t fallback) {
    if (value.isAbsent()) return fallback;
    return isOptionValueDataTypeValid(value, OptionDataType::Int) ? value.toInt() : 0;
}

std::uint32_t uintOf(const base::Value& value, std::uint32_t fallback) {
    if (value.isAbsent()) return fallback;
    // Read through toNumber because values above 2147483647 are held as doubles.
    return isOptionValueDataTypeValid(value, OptionDataType::Uint) ? base::toUint32(value.toNumber()) : 0;
}

double numberOf(const base::Value& value) {
    if (value.isAbsent()) return std::numeric_limits<double>::quiet_NaN();
    return value.isNumber() ? value.toNumber() : 0;
}

std::string stringOf(const base::Value& value, std::string_view fallback) {
    if (value.isAbsent()) return std::string(fallback);
    return value.isText() ? *value.text() : std::string();
}

}  // namespace

Options& Options::instance() { return base::Context::current().get<Options>(); }

void Options::registerProfile(std::string_view name, std::shared_ptr<IProfile> profile) {
    // emplace leaves an existing entry alone, so options that already hold the first profile and
    // later lookups agree on one object.
    if (!instance().mProfiles.emplace(name, std::move(profile)).second) {
        base::Log::debug(
            "Options Error: Failed register profile (skipping this profile). Reason: \n"
            "Duplicate profile name '" +
            std::string(name) + "'.");
    }
}

std::shared_ptr<IProfile> Options::getProfileByName(std::string_view name) {
    const auto& profiles = instance().mProfiles;
    if (const auto found = profiles.find(name); found != profiles.end()) return found->second;
    base::Log::debug("Options Error: Couldn't retrive the '" + std::string(name) + "' profile. Reason: " +
                     (name.empty() ? "Invalid name." : "No profile is registered under that name."));
    return nullptr;
}

void Options::registerOptions(const base::XmlNode& descriptor) {
    auto& self = instance();
    const OptionsDescriptorReader reader(getProfileByName, [&self](const auto& option) {
        // The name joins the list only if the map took the option, so each listed name has exactly
        // one descriptor. The result tells the reader whether the option was accepted.
        const bool isNew = self.mOptionsDescriptors.emplace(option->name(), option).second;
        if (isNew) self.mOptionsNames.push_back(option->name());
        return isNew;
    });
    // Each call appends its groups, even one whose name is already there; getGroupByName then
    // finds the first.
    for (const auto& group : descriptor.elements("group")) self.mOptionInfo.registerGroup(reader.readGroup(*group));
}

OptionTreeDescriptor& Options::optionsInfo() { return instance().mOptionInfo; }

const std::vector<std::string>& Options::names() { return instance().mOptionsNames; }

OptionDescriptor* Options::getOptionDescriptor(std::string_view name) {
    const auto& options = instance().mOptionsDescriptors;
    const auto found = options.find(name);
    return found == options.end() ? nullptr : found->second.get();
}

base::Value Options::getValue(std::string_view name) {
    const auto* option = getOptionDescriptor(name);
    return option ? option->value() : base::Value();
}

bool Options::setValue(std::string_view name, const base::Value& value) {
    auto* option = getOptionDescriptor(name);
    // The result says that the option exists, not that it changed: setting 5 over 5 raises no
    // event and still returns true.
    if (option && option->setValue(value)) raiseOptionChangedEvent(name);
    return option != nullptr;
}

// Stores the default as the option's own value if it differs from the current one: after 7 is
// reset to a default of 5, a later default of 6 leaves the option at 5. An absent default changes
// nothing.
bool Options::resetValue(std::string_view name) { return setValue(name, getDefaultValue(name)); }

base::Value Options::getDefaultValue(std::string_view name) {
    const auto* option = getOptionDescriptor(name);
    return option ? option->defaultValue() : base::Value();
}

void Options::setDefaultValue(std::string_view name, base::Value value) {
    // Raises no event, although an option without a value of its own reads the new default from
    // now on.
    if (auto* option = getOptionDescriptor(name)) option->setDefaultValue(std::move(value));
}

base::Value Options::getObject(std::string_view name) { return getValue(name); }
bool Options::getBoolean(std::string_view name) { return booleanOf(getValue(name)); }
std::int32_t Options::getInt(std::string_view name, std::int32_t fallback) {
    return intOf(getValue(name), fallback);
}
std::uint32_t Options::getUint(std::string_view name, std::uint32_t fallback) {
    return uintOf(getValue(name), fallback);
}
double Options::getNumber(std::string_view name) { return numberOf(getValue(name)); }
std::string Options::getString(std::string_view name, std::string_view fallback) {
    return stringOf(getValue(name), fallback);
}
// Hands out the object that the option holds. Changing it in place raises no event, and while the
// option has no value of its own, that object belongs to the default, which then changes too.
std::shared_ptr<base::ValueList> Options::getArray(std::string_view name) {
    return getValue(name).object<base::ValueList>();
}
std::shared_ptr<base::XmlNode> Options::getXML(std::string_view name) {
    return getValue(name).object<base::XmlNode>();
}
std::shared_ptr<base::Map> Options::getMap(std::string_view name) { return getValue(name).object<base::Map>(); }

base::Value Options::getDefaultObject(std::string_view name) { return getDefaultValue(name); }
bool Options::getDefaultBoolean(std::string_view name) { return booleanOf(getDefaultValue(name)); }
std::int32_t Options::getDefaultInt(std::string_view name, std::int32_t fallback) {
    return intOf(getDefaultValue(name), fallback);
}
std::uint32_t Options::getDefaultUint(std::string_view name, std::uint32_t fallback) {
    return uintOf(getDefaultValue(name), fallback);
}
double Options::getDefaultNumber(std::string_view name) { return numberOf(getDefaultValue(name)); }
std::string Options::getDefaultString(std::string_view name, std::string_view fallback) {
    return stringOf(getDefaultValue(name), fallback);
}
std::shared_ptr<base::ValueList> Options::getDefaultArray(std::string_view name) {
    return getDefaultValue(name).object<base::ValueList>();
}
std::shared_ptr<base::XmlNode> Options::getDefaultXML(std::string_view name) {
    return getDefaultValue(name).object<base::XmlNode>();
}
std::shared_ptr<base::Map> Options::getDefaultMap(std::string_view name) {
    return getDefaultValue(name).object<base::Map>();
}

base::Subscription Options::addOptionChangedListener(std::function<void(OptionChangeEvent&)> listener) {
    return instance().mEvents.subscribe(OptionChangeEvent::TYPE_CHANGE, std::move(listener));
}

// Public so that a caller can also announce an object it changed in place. The name is not looked
// up, and the event keeps its own copy of it.
void Options::raiseOptionChangedEvent(std::string_view name) {
    instance().mEvents.dispatch(OptionChangeEvent(name));
}

std::string Options::storageKey(const OptionDescriptor& option) const {
    return mNameSelector ? mNameSelector(option) : option.name();
}

base::Value Options::storedValue(const OptionDescriptor& option) const {
    const auto key = storageKey(option);
    auto value = option.profile()->getValue(key, option.defaultValue());
    // The selector's key is tried first and the plain name second, so a value stored before a
    // selector was set is still found: "b.selectedTab", then "selectedTab".
    if (value.isAbsent() && key != option.name())
        value = option.profile()->getValue(option.name(), option.defaultValue());
    return value;
}

void Options::load(const OptionDescriptor& option) {
    const auto value = storedValue(option);
    if (!value.hasValue()) return;
    // Checked here because setValue takes a value of any type. A stored text "5" for an int option
    // is logged and not used.
    if (isOptionValueDataTypeValid(value, option.dataType()))
        setValue(option.name(), value);
    else
        base::CrashReport::log("The stored option \"" + option.name() +
                               "\" is of another type; its value stays as it was");
}

void Options::loadProfile(const IProfile& profile) {
    auto& self = instance();
    // Runs over a copy of the names: load can notify listeners, and one that registers options
    // would make the original vector grow under the loop.
    for (const auto& name : std::vector(self.mOptionsNames)) {
        const auto* option = getOptionDescriptor(name);
        if (option->profile().get() == &profile) self.load(*option);
    }
}

void Options::loadOptions() {
    auto& self = instance();
    for (const auto& name : std::vector(self.mOptionsNames)) self.load(*getOptionDescriptor(name));
}

void Options::registerResourceBundle(std::string_view name) { instance().mBundleName = name; }

const std::string& Options::bundleName() { return instance().mBundleName; }

void Options::saveProfile(IProfile& profile) {
    const auto& self = instance();
    for (const auto& name : self.mOptionsNames) {
        const auto* option = getOptionDescriptor(name);
        if (option->profile().get() != &profile) continue;
        const auto stored = self.storedValue(*option);
        // True when the profile holds something that load would have refused. It is then
        // overwritten only by a value that was really set: with a stored "abc" and a default of 5,
        // saving leaves "abc" in place, but after setValue with 7 it writes 7.
        const bool unread = stored.hasValue() && !isOptionValueDataTypeValid(stored, option->dataType());
        if (!unread || option->hasOwnValue()) profile.setValue(self.storageKey(*option), option->value());
    }
}

void Options::copyProfile(IProfile& target, const IProfile& source) {
    for (const auto& name : names()) {
        const auto* option = getOptionDescriptor(name);
        // Writes the values in memory, set or default, under the plain names and not under the
        // selector's keys. The options stay tied to the source.
        if (option->profile().get() == &source) target.setValue(name, option->value());
    }
}

void Options::setNameSelector(NameSelector selector, bool reload) {
    instance().mNameSelector = std::move(selector);
    // An option with nothing stored under its new key or its plain name keeps its value, which the
    // next save then writes under the new key.
    if (reload) loadOptions();
}

std::shared_ptr<base::Record> Options::writeToExternal() {
    auto record = std::make_shared<base::Record>();
    for (const auto& name : names()) {
        const auto* option = getOptionDescriptor(name);
        option->profile()->saveValueTo(*record, *option);
    }
    return record;
}

bool Options::readFromExternal(const base::Record& record) {
    for (const auto& name : std::vector(names())) {
        const auto* option = getOptionDescriptor(name);
        option->profile()->readValueFrom(record, *option);
    }
    // No failure is reported here; checking the types in a record is a separate call,
    // isExternalValid.
    return true;
}

bool Options::isExternalValid(const base::Record& record) {
    // Looks up entries under the options' names and stops at the first that does not fit its type.
    // Entries that belong to no option are not looked at, and with no options registered the
    // result is true.
    return std::ranges::all_of(names(), [&](const std::string& name) {
        return isOptionValueDataTypeValid(record.get(name), getOptionDescriptor(name)->dataType());
    });
}

}  // namespace config
