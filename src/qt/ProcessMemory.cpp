#include "qt/ProcessMemory.h"

#include <fstream>
#include <string>
#include <string_view>

namespace qt {

namespace {

// Linux and Android list sizes as "VmRSS:   1234 kB".
std::size_t processStatusSize(std::string_view name) {
    std::ifstream status("/proc/self/status");
    std::size_t kilobytes = 0;
    for (std::string word; status >> word;) {
        if (word == name && status >> kilobytes) break;
    }
    return kilobytes * 1024;
}

}  // namespace

std::size_t residentMemory() { return processStatusSize("VmRSS:"); }

std::size_t privateMemory() { return processStatusSize("RssAnon:"); }

}  // namespace qt
