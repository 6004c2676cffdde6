// The ways from the public screens to the login page.
#pragma once

#include <memory>
#include <vector>

namespace stage {
class Component;
}

namespace mobile {

struct PublicLogin {
    // With `automatic`, a saved password logs in at once.
    static void show(bool automatic);
    static void showRequiredMessage();  // asks first
    // The right end of the action bar: a separator and the Log in button.
    static std::vector<std::shared_ptr<stage::Component>> makeActionContent(bool automatic);
};

}  // namespace mobile
