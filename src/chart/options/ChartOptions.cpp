#include "chart/options/ChartOptions.h"

#include <utility>

#include "base/Log.h"
#include "base/Resources.h"
#include "base/XmlNode.h"
#include "config/options/Options.h"

namespace chart {

using config::Options;

ChartOptions::ChartOptions(base::LocalStore& stores) : UserProfile(stores, "RVChartsProfile") {}

void ChartOptions::registerOptions(const base::Resources& resources) {
    if (std::exchange(mRegistered, true)) return;
    Options::registerProfile(profileName, shared_from_this());
    const auto descriptor = base::XmlNode::parse(resources.read("chart/options.xml").value_or(""));
    if (descriptor.ok())
        Options::registerOptions(*descriptor.value());
    else
        base::Log::debug("the chart's options descriptor cannot be read");
    Options::loadProfile(*this);
}

// Profiles of one store name share their values, so it doesn't matter which object is the registered one.
void ChartOptions::save() {
    if (const auto registered = Options::getProfileByName(profileName)) Options::saveProfile(*registered);
    close();
}

}  // namespace chart
