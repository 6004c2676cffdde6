// Where the latest exception of this thread was thrown. The stack is gone by the time an exception is caught, so it
// is recorded at every throw.
#pragma once

#include <string>

namespace qt {

// One frame a line, as "program(+0x1234)", which addr2line turns into a place in the source. Empty before any
// throw.
std::string lastThrowTrace();

}  // namespace qt
