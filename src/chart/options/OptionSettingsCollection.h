// Settings of one chart over the global options: a value that was never set follows the option of the same name.
#pragma once

#include <string>
#include <string_view>

#include "chart/options/SettingsCollection.h"

namespace chart {

class OptionSettingsCollection {
public:
    // The chart's own value, else the option's, else 0, false or "".
    int getInt(std::string_view id) const;
    bool getBoolean(std::string_view id) const;
    std::string getString(std::string_view id) const;

    // The global option never changes.
    void setInt(std::string_view id, int value) { mSettings.setInt(id, value); }
    void setBoolean(std::string_view id, bool value) { mSettings.setBoolean(id, value); }
    void setString(std::string_view id, std::string value) { mSettings.setString(id, std::move(value)); }
    void copyFrom(const SettingsCollection& other) { mSettings.copyFrom(other); }

    // Notified of writes to this object, not of changes of the global options.
    [[nodiscard]] base::Subscription addListener(SettingsCollection::Listener listener) {
        return mSettings.addListener(std::move(listener));
    }

    const SettingsCollection& baseSettings() const { return mSettings; }

private:
    SettingsCollection mSettings;
};

}  // namespace chart
