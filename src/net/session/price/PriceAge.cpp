#include "net/session/price/PriceAge.h"

#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"

namespace net {

void PriceAge::heard(Milliseconds untilNext) {
    mDeadline = mLoop.now() + untilNext + LONGEST_SILENCE;
    if (!mCheck) check();
}

void PriceAge::lost() {
    mCheck.end();
    showOld(true);
}

void PriceAge::check() {
    const auto left = mDeadline - mLoop.now();
    if (left > Milliseconds(0)) {
        mCheck = mLoop.after(left, [this] { check(); });
    } else {
        mCheck.end();
    }
    showOld(left <= Milliseconds(0));
}

void PriceAge::showOld(bool old) {
    auto* offers = mModel.mainGroup().get<model::OffersTable>();
    if (!offers || offers->hasOldPrices() == old) return;
    mModel.onBeforeServerUpdate();
    offers->setOldPrices(old);
    mModel.onAfterServerUpdate();
}

}  // namespace net
