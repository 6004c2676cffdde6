// Switches the tables to the selected account, and the calculations to its unit size and margin.
#pragma once

#include <memory>

#include "base/Subscription.h"

namespace model {
class FXDataModel;
class TableGroup;
}  // namespace model

namespace mobile {

class ViewConfig;

class SelectedAccount {
public:
    SelectedAccount(ViewConfig& view, model::FXDataModel& model) : mView(view), mModel(model) {}
    ~SelectedAccount();

    void selectFirst();  // the first visible account; does nothing if there is none
    void follow();       // starts following the selected account
    bool isOneOfMany() const;

    bool isHedgingEnabled() const;

private:
    void show();
    void release();
    void applySettings();

    ViewConfig& mView;
    model::FXDataModel& mModel;
    std::shared_ptr<model::TableGroup> mGroup;  // null while the main group is shown
    base::Subscription mChange;
};

}  // namespace mobile
