// A details page, opened over the main screen of a client that is logged in at the practice broker.
#pragma once

#include <gtest/gtest.h>

#include "mobile/ClientOnPhone.h"
#include "mobile/details/PhoneRowDetailsView.h"
#include "mobile/details/RowDetailsViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/FXButton.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

class DetailsOnPhone : public testing::Test {
protected:
    DetailsOnPhone() { phone.startWithSession(); }

    template <class Controller, class View>
    std::shared_ptr<Controller> open(const model::RowRef& row) {
        auto controller = std::make_shared<Controller>();
        controller->setEnvironment(TradingApplication::instance().viewFactory().environment());
        controller->setRow(row);
        navigator().push(stage::viewClass<View>(), controller);
        phone.advance(1000);
        return controller;
    }

    static TradingApplication& application() { return TradingApplication::instance(); }
    static model::FXDataModel& model() { return application().session()->dataModel(); }
    static stage::ViewNavigator& navigator() { return application().view().navigator(); }
    static PhoneRowDetailsView* page() { return dynamic_cast<PhoneRowDetailsView*>(navigator().activeView()); }

    // What can be read on the page's row.
    static std::string shown(int fieldId) {
        auto* label = page()->rowRenderer->getLabel(fieldId);
        return label && label->visible() ? label->text() : "";
    }
    // Labels let taps through to the row.
    void tapLabel(int fieldId, stage::Point beside = {}) {
        const auto* label = page()->rowRenderer->getLabel(fieldId);
        const auto center = label->localToGlobal(label->paintedBounds().center());
        phone.tap({center.x + beside.x, center.y + beside.y});
    }
    // Stops the market and waits until the page shows its last prices.
    void stopMarket() {
        phone.broker.market().setMoving(false);
        phone.advance(3000);
    }

    ClientOnPhone phone;
};

}  // namespace mobile
