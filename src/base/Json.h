// Reads JSON documents: an object is a `Record`, an array a `ValueList`, and null is null, not absent.
#pragma once

#include <string_view>

#include "base/Result.h"
#include "base/Value.h"

namespace base {

// Anything but a complete, well-formed UTF-8 document is an error that names the position. So is nesting beyond a
// limit.
Result<Value> parseJson(std::string_view document);

}  // namespace base
