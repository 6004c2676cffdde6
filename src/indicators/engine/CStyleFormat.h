// Fills a pattern such as "%s Color" or "%i:%02i" with values. It is safe for patterns that come from outside.
//
//   %i %s  the value as text       %x %X  hexadecimal       %f %g  fixed notation
//   %q     the same in quotes      %e %E  exponential       %%     a percent sign
//
// "%05.1f" has one decimal and is filled with zeros to five characters; a width without the 0 has no effect.
// Any other letter prints nothing, and a conversion without a value prints "<null>".
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "base/Value.h"

namespace indicators {

struct CStyleFormat {
    static std::string format(std::string_view pattern, std::initializer_list<base::Value> values);
};

}  // namespace indicators
