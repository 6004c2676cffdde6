// The controller of the page of one open position: close it, and set its stop and limit.
#pragma once

#include "mobile/details/RowDetailsViewController.h"

namespace mobile {

class TradeDetailsViewController : public RowDetailsViewController {
public:
    TradeDetailsViewController();

    bool canChangeStopLimit(bool isStop) const override;

protected:
    CommandButtons buildControlButtons() override;
    void executeCommand(std::string_view commandId) override;
    void updateContent() override;

private:
    std::string stopText() const;
    std::string limitText() const;
};

class TradeDetailsPhoneViewController final : public TradeDetailsViewController {
protected:
    std::shared_ptr<RowDetailsController> createController() override;
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
    CommandButtons buildControlButtons() override;
    void setupRowContent() override;
};

}  // namespace mobile
