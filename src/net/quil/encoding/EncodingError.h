// The error for a batch that cannot be read. Its code is always 0.
#pragma once

#include "base/Result.h"

namespace net::quil {

using EncodingError = base::Error;

}  // namespace net::quil
