// Names of hosts that only these tests can look up. All others are looked up as usual.
#pragma once

#include <atomic>
#include <semaphore>

namespace names {

inline constexpr const char* twoAddresses = "two-addresses.test";    // [::1] and 127.0.0.1, in this order
inline constexpr const char* twoOfOneKind = "two-of-one-kind.test";  // 127.0.0.2 and 127.0.0.1
inline constexpr const char* unanswered = "unanswered.test";         // its look-up fails after some seconds
inline constexpr const char* behindAGap = "behind-a-gap.test";       // the same during the gap, then 127.0.0.1

inline std::counting_semaphore<> endOfLookUp{0};  // each release ends one look-up of `unanswered` at once
inline std::atomic<bool> isGap = false;

}  // namespace names
