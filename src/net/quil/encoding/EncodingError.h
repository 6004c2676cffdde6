// What a batch that cannot be read fails with. The code says nothing more: it is 0.
#pragma once

#include "base/Result.h"

namespace net::quil {

using EncodingError = base::Error;

}  // namespace net::quil
