// Turns the controller of a symbol's page, in either layout, into the one for public prices: the chart has the
// archive's periods, a note replaces the costs of a position, and every command asks the trader to log in.
#pragma once

#include "base/LocalizedText.h"
#include "mobile/details/rates/SymbolDetailsViewController.h"
#include "mobile/publicRates/PublicLogin.h"
#include "mobile/publicRates/PublicPrices.h"
#include "mobile/publicRates/QMRateDetails.h"
#include "mobile/publicRates/XmlRatesSession.h"

namespace mobile {

template <class Base>
class QMSymbolDetailsViewController : public Base {
public:
    explicit QMSymbolDetailsViewController(std::shared_ptr<XmlRatesSession> session)
        : mSession(std::move(session)) {
        this->chart().restrictPeriods({"m1", "H1"});
    }

    void initialize() override {
        Base::initialize();
        mCatalog = PublicPrices::instance().subscribe(PublicPrices::CATALOG_FAILED, [this](base::Event&) {
            this->chart().showLoadingError(base::localizedText("MsgNoPublicCharts"));
        });
    }

    void finalize() override {
        mCatalog.end();
        Base::finalize();
    }

protected:
    model::FXDataModel& dataModel() const override { return mSession->dataModel(); }

    std::shared_ptr<RowDetailsController> createController() override {
        auto controller = Base::createController();
        replaceCostsByLoginNote(*controller);
        return controller;
    }

    std::vector<CommandButton> buildControlButtons() override {
        auto buttons = Base::buildControlButtons();
        for (auto& button : buttons) button.enabled = true;
        return buttons;
    }

    void executeCommand(std::string_view) override { PublicLogin::showRequiredMessage(); }

    // Without the archive's catalog a chart would wait for ever, so each start of one tries it again.
    void activateView() override {
        Base::activateView();
        PublicPrices::instance().loadCatalog();
    }
    void setupRowContent() override {
        Base::setupRowContent();
        PublicPrices::instance().loadCatalog();
    }

private:
    const std::shared_ptr<XmlRatesSession> mSession;
    base::Subscription mCatalog;
};

}  // namespace mobile
