// The list of accounts in a popup of its own. It closes when an account is chosen, and serves one opening.
#pragma once

#include <memory>

#include "base/Subscriptions.h"
#include "stage/SkinnableContainer.h"
#include "stage/text/Label.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

class AccountsDetailedListController;

class AccountCalloutList final : public stage::SkinnableContainer {
public:
    AccountCalloutList();
    ~AccountCalloutList() override;

    const std::shared_ptr<ui::DetailedList> list = stage::make<ui::DetailedList>();

    // On a tablet it lies below its owner. On a phone it is centred, and the application is locked meanwhile.
    void open(stage::Component& owner, bool modal);
    void close();

protected:
    void createChildren() override;
    void partAdded(const stage::SkinPartBase& part) override;
    void measure() override;

private:
    void place(const stage::Component& owner);
    void release();

    stage::SkinPart<stage::Label> mTitleLabel{*this, "titleLabel", stage::Required};
    std::shared_ptr<AccountsDetailedListController> mController;
    base::Subscriptions mWhileOpen;
};

}  // namespace mobile
