// The answer to whether the user may do something: yes, not now, or it isn't even shown.
#pragma once

namespace model {

enum class FeatureStatus { Enabled, Disabled, Hidden };

}  // namespace model
