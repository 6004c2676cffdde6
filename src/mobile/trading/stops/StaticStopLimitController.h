// The stop or limit that a dialog does not edit: it never changes, so nothing is sent for it.
#pragma once

#include "ui/contracts/BaseController.h"
#include "ui/fields/stops/IStopLimitEditController.h"

namespace mobile {

// Fills the member of the side that is not edited, so that code which asks both sides never meets
// a null pointer. It keeps only the enabled state and the default rate; the other setters drop
// their argument.
class StaticStopLimitController final : public ui::BaseController, public virtual ui::IStopLimitEditController {
public:
    bool enabled() const override { return mEnabled; }
    void setEnabled(bool enabled) override { mEnabled = enabled; }
    // Returns what setDefaultRate() stored: after setDefaultRate(1.25) this is 1.25, while rate()
    // is still 0.
    double serverRate() const override { return mRate; }
    void setDefaultRate(double rate) override { mRate = rate; }

    double rate() const override { return 0; }
    double regularRate() const override { return 0; }
    void setRegularRate(double) override {}
    double peggedRate() const override { return 0; }
    void setPeggedRate(double) override {}
    bool isPegged() const override { return false; }
    void setPegged(bool) override {}
    bool exists() const override { return false; }
    bool isLost() const override { return false; }
    bool isChanged() const override { return false; }
    double marketDistance() const override { return 0; }
    void setMarketDistance(double) override {}
    // Null even after setRateFormatter(), so a caller has to check it before use.
    std::shared_ptr<ui::RateFormatter> rateFormatter() const override { return nullptr; }
    void setRateFormatter(std::shared_ptr<ui::RateFormatter>) override {}

private:
    bool mEnabled = false;
    double mRate = 0;
};

}  // namespace mobile
