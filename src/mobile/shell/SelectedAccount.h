// Switches the tables to the selected account, and the calculations to its unit size and margin.
#pragma once

#include <memory>
#include <string>

#include "base/Subscription.h"

namespace model {
class FXDataModel;
class TableGroup;
}  // namespace model

namespace mobile {

class ViewConfig;

class SelectedAccount {
public:
    // `last` is the id of the account that this trader worked on last, and is kept up to date. It must outlive
    // this.
    SelectedAccount(ViewConfig& view, model::FXDataModel& model, std::string& last)
        : mView(view), mModel(model), mLast(last) {}
    ~SelectedAccount();

    void selectLast();  // or the first, if that is not visible; does nothing if no account is
    void follow();      // starts following the selected account
    bool isOneOfMany() const;

    bool isHedgingEnabled() const;

private:
    void show();
    void release();
    void applySettings();

    ViewConfig& mView;
    model::FXDataModel& mModel;
    std::string& mLast;
    std::shared_ptr<model::TableGroup> mGroup;  // null while the main group is shown
    base::Subscription mChange;
};

}  // namespace mobile
