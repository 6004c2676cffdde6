// The stored profile of the chart's options, and the registration of their descriptor.
#pragma once

#include <memory>

#include "config/options/UserProfile.h"

namespace base {
class Resources;
}

namespace chart {

// Made with `std::make_shared`, because the option registry shares it.
class ChartOptions final : public config::UserProfile, public std::enable_shared_from_this<ChartOptions> {
public:
    static constexpr std::string_view profileName = "Charts";

    explicit ChartOptions(base::LocalStore& stores);

    // Registers this profile and the options of `resources/chart/options.xml`, and loads their stored values.
    // Later calls do nothing.
    void registerOptions(const base::Resources& resources);

    // Stores all options of the profile "Charts"; also works on an object that was never registered.
    void save();

private:
    bool mRegistered = false;
};

}  // namespace chart
