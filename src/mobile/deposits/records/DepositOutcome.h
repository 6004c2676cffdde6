// How a payment has ended, for cards and bank transfers alike.
#pragma once

namespace mobile {

// The numbers are stored on the device.
enum class DepositOutcome {
    unknown = 0,      // it may have been made
    interrupted = 1,  // before any money could move
    completed = 2,
    inReview = 3,
    cardRefused = 4,
    transferAccepted = 5,
    transferDeclined = 6,
    transferFailed = 7
};

}  // namespace mobile
