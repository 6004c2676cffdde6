// The tablet's screen of public rates: the Rates tab over the public prices, as a page of its own.
#pragma once

#include "mobile/main/SymbolsPortraitViewController.h"

namespace mobile {

class XmlRatesSession;

class LoginRatesViewTabletController final : public SymbolsPortraitViewController {
public:
    void initialize() override;

protected:
    model::FXDataModel& dataModel() const override;
    std::shared_ptr<RowDetailsViewController> createDetailsViewController() override;
    std::string loadEmptyViewMessage() const override { return {}; }

private:
    std::shared_ptr<XmlRatesSession> mSession;
};

}  // namespace mobile
