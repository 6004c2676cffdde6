// A button of a details page as the page's logic describes it.
#pragma once

#include <string>

namespace mobile {

struct CommandButton {
    std::string id;  // of the command
    bool enabled = true;
    std::string label;
};

}  // namespace mobile
