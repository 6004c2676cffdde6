// Processor time and memory of this process, for benchmarks that measure parts of their own run.
#pragma once

#include <malloc.h>
#include <time.h>

namespace bench {

inline double processorTime() {  // milliseconds
    timespec time{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

template <class Call>
double timeOf(const Call& call) {
    const double start = processorTime();
    call();
    return processorTime() - start;
}

inline double heapInKilobytes() {
    const auto heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / 1024;
}

}  // namespace bench
