// The description of a command button on a details page.
#pragma once

#include <string>

namespace mobile {

struct CommandButton {
    std::string id;  // of the command
    bool enabled = true;
    std::string label;
};

}  // namespace mobile
