/*
 * Keeps a deadline and marks the model's prices as old once it has passed. heard only moves the
 * deadline while a check is pending.
 */
#include "net/session/price/PriceAge.h"

#include "model/FXDataModel.h"

namespace net {

PriceAge::PriceAge(base::Loop& loop, model::FXDataModel& model)
    : mLoop(loop), mModel(model), mSleep(loop, [this] {
          if (mCheck) lost();
      }) {}

void PriceAge::start() {
    mDeadline = mLoop.now() + LONGEST_SILENCE;
    mCheck = mLoop.after(LONGEST_SILENCE, [this] { check(); });
}

void PriceAge::heard(Milliseconds untilNext) {
    mDeadline = mLoop.now() + untilNext + LONGEST_SILENCE;
    // Without a pending check, or with prices marked old, waiting would leave the model's flag
    // wrong, so it is updated at once.
    if (!mCheck || mModel.hasOldPrices()) check();
}

void PriceAge::lost() {
    mCheck.end();
    mModel.setOldPrices(true);
}

void PriceAge::check() {
    const auto left = mDeadline - mLoop.now();
    if (left > Milliseconds(0)) {
        // Started at 0 s and heard at 4 s, the check at 10 s finds 4 s left and runs again at 14
        // s.
        mCheck = mLoop.after(left, [this] { check(); });
    } else {
        mCheck.end();
    }
    mModel.setOldPrices(left <= Milliseconds(0));
}

}  // namespace net
