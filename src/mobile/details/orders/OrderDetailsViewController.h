// The controller of the page of one entry order: change it, delete it, and set its stop and limit.
#pragma once

#include "mobile/details/RowDetailsViewController.h"

namespace mobile {

class RemoveOrderController;

class OrderDetailsViewController : public RowDetailsViewController {
public:
    OrderDetailsViewController();

    bool canChangeStopLimit(bool isStop) const override;

protected:
    CommandButtons buildControlButtons() override;
    void executeCommand(std::string_view commandId) override;
    void updateContent() override;
    bool isRemoving() const { return mRemoving; }  // from the question until No or the broker's answer

private:
    bool isCommandEnabled(std::string_view commandId) const;
    std::string stopLimitText(bool stop) const;
    void showStopLimit(bool stop);
    void showChangeOrder();

    std::shared_ptr<RemoveOrderController> mRemoval;  // the last removal started from this page
    bool mRemoving = false;
};

class OrderDetailsPhoneViewController final : public OrderDetailsViewController {
protected:
    std::shared_ptr<RowDetailsController> createController() override;
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
    CommandButtons buildControlButtons() override;
    void setupRowContent() override;
};

}  // namespace mobile
