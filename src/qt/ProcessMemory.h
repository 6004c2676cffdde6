// How much memory this process uses, in bytes; 0 where the system does not say.
#pragma once

#include <cstddef>

namespace qt {

std::size_t residentMemory();  // in RAM now
std::size_t privateMemory();   // the part of it that is not shared with other processes

}  // namespace qt
