// The logic of the page about all positions of one symbol. It offers to close them, and a net stop and limit where
// single positions cannot have any.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "mobile/details/RowDetailsViewController.h"

namespace mobile {

class SummaryDetailsViewController : public RowDetailsViewController {
public:
    SummaryDetailsViewController();

    bool canChangeStopLimit(bool isStop) const override;

protected:
    CommandButtons buildControlButtons() override;
    void executeCommand(std::string_view commandId) override;
    void updateContent() override;

private:
    bool canClose(std::string_view amountField) const;
    std::string netStopText() const;
    std::string netLimitText() const;
    std::string netOrderText(std::string_view rateField, std::string_view newId, std::string_view changeId) const;
};

class SummaryDetailsPhoneViewController final : public SummaryDetailsViewController {
protected:
    std::shared_ptr<RowDetailsController> createController() override;
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
    CommandButtons buildControlButtons() override;
    void setupRowContent() override;
};

}  // namespace mobile
