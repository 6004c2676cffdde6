// Reads JSON documents: an object is a `Record`, an array a `ValueList`, and null is null, not absent.
#pragma once

#include <string_view>

#include "base/Result.h"
#include "base/Value.h"

namespace base {

// Anything that is no whole, well-formed document of UTF-8 is an error that says where; so is one nested deeper
// than any of ours.
Result<Value> parseJson(std::string_view document);

}  // namespace base
