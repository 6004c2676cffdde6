// Whether the user may use a feature: enabled, disabled for now, or not shown at all.
#pragma once

namespace model {

enum class FeatureStatus { Enabled, Disabled, Hidden };

}  // namespace model
