/*
 * Asks for the status of the feature bound to a column, in the global context; a column without a
 * binding is visible.
 */
#include "model/access/AccessBasedColumnFilter.h"

#include <algorithm>

namespace model {

bool AccessBasedColumnFilter::isVisible(std::string_view column) const {
    auto binding = std::ranges::find(mBindings, column, [](auto& bound) { return std::string_view(bound.first); });
    return binding == mBindings.end() ||
           mAccess->check(binding->second, FeatureContext::Global()) != FeatureStatus::Hidden;
}

}  // namespace model
