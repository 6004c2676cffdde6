// The option registry: every option of the client by name, with its value, its default and its place in the
// settings.
//
//     if (Options::getBoolean(OptionId::ChartAutoScale)) ...
//     Options::setValue(OptionId::SelectedTab, 2);                     // all listeners are notified before this
//     returns mOptions = Options::addOptionChangedListener([this](auto& event) { follow(event.optionId()); });
//
// Options come from descriptors (`resources/options/`), and their stored values from the profiles that the
// descriptors name. Object values are shared: a map that is changed in place is stored with the next save.
#pragma once

#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Record.h"
#include "base/Value.h"
#include "config/options/OptionChangeEvent.h"
#include "config/options/OptionTreeDescriptor.h"

namespace base {
class Map;
class XmlNode;
}  // namespace base

namespace config {

class Options {
public:
    using NameSelector = std::function<std::string(const OptionDescriptor&)>;

    // A profile must be registered before the options that name it. If a name is registered twice, the first
    // profile is kept.
    static void registerProfile(std::string_view name, std::shared_ptr<IProfile> profile);
    static std::shared_ptr<IProfile> getProfileByName(std::string_view name);
    // A faulty option is left out and named in the log; so is one whose name is taken.
    static void registerOptions(const base::XmlNode& descriptor);

    // The bundle that holds the labels of the options; empty until one is registered.
    static void registerResourceBundle(std::string_view name);
    static const std::string& bundleName();

    static OptionTreeDescriptor& optionsInfo();
    static const std::vector<std::string>& names();  // in the order of registering
    static OptionDescriptor* getOptionDescriptor(std::string_view name);

    // An unknown name reads as absent, and writing to it returns false. An absent or equal value changes nothing.
    static base::Value getValue(std::string_view name);
    static bool setValue(std::string_view name, const base::Value& value);
    static bool resetValue(std::string_view name);
    static base::Value getDefaultValue(std::string_view name);
    static void setDefaultValue(std::string_view name, base::Value value);

    // Nothing is converted: a value of another kind reads as false, 0, "" or null. The fallback is used for an
    // unknown name only.
    static base::Value getObject(std::string_view name);
    static bool getBoolean(std::string_view name);
    static std::int32_t getInt(std::string_view name, std::int32_t fallback = 0);
    static std::uint32_t getUint(std::string_view name, std::uint32_t fallback = 0);
    static double getNumber(std::string_view name);  // not-a-number for an unknown name
    static std::string getString(std::string_view name, std::string_view fallback = {});
    static std::shared_ptr<base::ValueList> getArray(std::string_view name);
    static std::shared_ptr<base::XmlNode> getXML(std::string_view name);
    static std::shared_ptr<base::Map> getMap(std::string_view name);

    // The same getters for the default values.
    static base::Value getDefaultObject(std::string_view name);
    static bool getDefaultBoolean(std::string_view name);
    static std::int32_t getDefaultInt(std::string_view name, std::int32_t fallback = 0);
    static std::uint32_t getDefaultUint(std::string_view name, std::uint32_t fallback = 0);
    static double getDefaultNumber(std::string_view name);
    static std::string getDefaultString(std::string_view name, std::string_view fallback = {});
    static std::shared_ptr<base::ValueList> getDefaultArray(std::string_view name);
    static std::shared_ptr<base::XmlNode> getDefaultXML(std::string_view name);
    static std::shared_ptr<base::Map> getDefaultMap(std::string_view name);

    [[nodiscard]] static base::Subscription addOptionChangedListener(
        std::function<void(OptionChangeEvent&)> listener);
    static void raiseOptionChangedEvent(std::string_view name);

    // A stored value of the wrong kind is ignored, and is not overwritten with the default.
    static void loadProfile(const IProfile& profile);
    static void loadOptions();
    static void saveProfile(IProfile& profile);  // all its options, also those at their default
    static void copyProfile(IProfile& target, const IProfile& source);
    // Gives the keys under which profiles store options; without one these are the names.
    static void setNameSelector(NameSelector selector, bool reload = true);

    // All values as one record, by option.
    static std::shared_ptr<base::Record> writeToExternal();
    static bool readFromExternal(const base::Record& record);
    static bool isExternalValid(const base::Record& record);

private:
    static Options& instance();

    std::string storageKey(const OptionDescriptor& option) const;
    base::Value storedValue(const OptionDescriptor& option) const;
    void load(const OptionDescriptor& option);

    std::vector<std::string> mOptionsNames;
    std::string mBundleName;
    std::map<std::string, std::shared_ptr<OptionDescriptor>, std::less<>> mOptionsDescriptors;
    std::map<std::string, std::shared_ptr<IProfile>, std::less<>> mProfiles;
    OptionTreeDescriptor mOptionInfo;
    NameSelector mNameSelector;
    base::EventDispatcher mEvents;
};

}  // namespace config
