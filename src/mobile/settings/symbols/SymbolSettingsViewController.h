// The page on which the trader subscribes to symbols and puts them in order. Back stores the order and sends the
// subscription changes; the page closes when the server has confirmed them.
#pragma once

#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class SubscriptionController;
class SymbolSettingsView;
class SymbolsDialogImpl;

class SymbolSettingsViewController final : public TitledChildViewController {
public:
    void initialize() override;
    void finalize() override;

protected:
    void apply() override;
    bool canClose() override { return false; }  // the subscription logic closes the page

private:
    SymbolSettingsView& page() const;
    void showUnsubscribed(bool show);
    void showSearchResult();
    void confirmReset();
    void restoreDefaultOrder();
    void storeOrder();

    std::shared_ptr<SymbolsDialogImpl> mHost;
    std::shared_ptr<SubscriptionController> mSubscriptions;
    base::Subscriptions mControls;
};

}  // namespace mobile
