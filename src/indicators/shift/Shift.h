// How far a shift indicator moves what the wrapped indicator draws.
#pragma once

namespace indicators {

struct Shift {
    int periods = 0;  // positive: later
    double value = 0;
};

}  // namespace indicators
