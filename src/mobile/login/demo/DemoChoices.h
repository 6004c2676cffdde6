// The countries and account types that the demo sign-up offers.
#pragma once

#include <memory>
#include <string>

#include "base/ObservableList.h"

namespace base {
class Resources;
}
namespace config {
class RuntimeConfig;
}

namespace mobile {

struct DemoChoices {
    using List = std::shared_ptr<base::ObservableList>;

    // Items have "id", "label" and "countrycode". The preferred country comes first, then the top countries, then
    // all others by name.
    static List countries(const base::Resources& resources, const config::RuntimeConfig& config);
    // The country that the configuration fixes, else that of the trader's language. May be empty.
    static std::string preferredCountry(const config::RuntimeConfig& config);
    // Items have "label", "db" and "rb". Empty when the configuration offers nothing for that country.
    static List accountTypes(const config::RuntimeConfig& config, const std::string& countryId);
};

}  // namespace mobile
