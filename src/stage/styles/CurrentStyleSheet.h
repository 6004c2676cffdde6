// The style sheet of the running stage, for objects that have styles but are not on the display themselves.
#pragma once

#include "base/Context.h"

namespace stage {

class StyleSheet;

struct CurrentStyleSheet {
    const StyleSheet* sheet = nullptr;  // set by the stage; null while there is none

    static CurrentStyleSheet& instance() { return base::Context::current().get<CurrentStyleSheet>(); }
};

}  // namespace stage
