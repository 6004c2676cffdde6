/*
 * Each getter asks first whether the chart has an entry for the id and goes to `config::Options`
 * only without one. Presence decides, so a stored 0, false or "" still hides the option.
 */
#include "chart/options/OptionSettingsCollection.h"

#include "config/options/Options.h"

namespace chart {

int OptionSettingsCollection::getInt(std::string_view id) const {
    return mSettings.contains(id) ? mSettings.getInt(id) : config::Options::getInt(id);
}

bool OptionSettingsCollection::getBoolean(std::string_view id) const {
    return mSettings.contains(id) ? mSettings.getBoolean(id) : config::Options::getBoolean(id);
}

std::string OptionSettingsCollection::getString(std::string_view id) const {
    return mSettings.contains(id) ? mSettings.getString(id) : config::Options::getString(id);
}

}  // namespace chart
