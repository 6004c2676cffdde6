// Lets a host forbid commands.
#pragma once

namespace chart {

enum class PermissionCheckResult { Unknown, Enabled, Disabled, Hidden };

class IPermissionProvider {
public:
    virtual ~IPermissionProvider() = default;

    virtual PermissionCheckResult checkPermission(int command) = 0;  // Hidden disables the command, no more
};

}  // namespace chart
