// Shows the rows of the account that the trader has selected, and calculates with its unit size and margin.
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

    void selectFirst();  // of those that may be shown; none changes nothing
    void follow();       // shows the tables of the selected account, from now on
    bool isOneOfMany() const;

    bool isHedgingEnabled() const;

private:
    void show();
    void release();
    void applySettings();

    ViewConfig& mView;
    model::FXDataModel& mModel;
    std::shared_ptr<model::TableGroup> mGroup;  // none while the main group is shown
    base::Subscription mChange;
};

}  // namespace mobile
