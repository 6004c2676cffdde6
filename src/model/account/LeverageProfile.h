// The margins that one leverage profile requires for one instrument, per unit of amount.
#pragma once

#include "model/rows/Row.h"

namespace model {

class LeverageProfile final : public Row {
public:
    using Row::Row;

    const RowFields& fields() const override;

    const std::string& profileId() const { return mProfileId; }
    void setProfileId(std::string_view id) { mProfileId = id; }
    std::int32_t offerId() const { return mOfferId; }
    void setOfferId(std::int32_t id) { mOfferId = id; }
    double usedMargin() const { return mUsedMargin; }
    void setUsedMargin(double margin) { mUsedMargin = margin; }
    double usedMarginAware() const { return mUsedMarginAware; }
    void setUsedMarginAware(double margin) { mUsedMarginAware = margin; }
    double usedMarginEntry() const { return mUsedMarginEntry; }  // 0 if the server does not send it
    void setUsedMarginEntry(double margin) { mUsedMarginEntry = margin; }

    // The profile and the instrument, which only one row of a table has; empty without a profile.
    std::string key() const { return keyOf(mProfileId, mOfferId); }
    static std::string keyOf(std::string_view profileId, std::int32_t offerId);

    double MMR() const { return mMmr; }
    double LMR() const { return mUsedMargin; }
    double EMR() const { return mUsedMarginEntry; }
    void recalcMMR();  // by the current display mode and features

private:
    std::string mProfileId;
    std::int32_t mOfferId = 0;
    double mUsedMargin = 0;
    double mUsedMarginAware = 0;
    double mUsedMarginEntry = 0;
    double mMmr = 0;
};

}  // namespace model
