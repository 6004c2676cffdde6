// The controls of the subscription list that the symbols page does not have.
#include "mobile/screens/IViewFactory.h"
#include "mobile/settings/SettingsOnPhone.h"
#include "mobile/shell/TradingApplication.h"
#include "model/TradingProperties.h"
#include "ui/contracts/BaseController.h"
#include "ui/dialogs/FakeControls.h"
#include "ui/dialogs/subscriptions/IGridController.h"
#include "ui/dialogs/subscriptions/SubscriptionListDialogControllerBase.h"

namespace mobile {
namespace {

struct UnseenGrid final : ui::BaseController, ui::IGridController {
    void setDataProvider(std::shared_ptr<base::ObservableList>) override {}
};

struct ListWithAllControls final : ui::SubscriptionListDialogControllerBase {
    ListWithAllControls() : SubscriptionListDialogControllerBase(std::make_shared<UnseenGrid>()) {
        limitLabel = limit;
        filterEdit = search;
        applyButton = apply;
    }
    using SubscriptionListDialogControllerBase::invertSelection;
    using SubscriptionListDialogControllerBase::selectAll;

    std::vector<std::string> symbolsWith(const char* flag) const {
        std::vector<std::string> symbols;
        for (const auto& item : allItems()) {
            if (item->get(flag).toBoolean()) symbols.push_back(item->get("name").toText());
        }
        return symbols;
    }

    const std::shared_ptr<ui::FakeLabel> limit = std::make_shared<ui::FakeLabel>("limit");
    const std::shared_ptr<ui::FakeEdit> search = std::make_shared<ui::FakeEdit>("search");
    const std::shared_ptr<ui::FakeButton> apply = std::make_shared<ui::FakeButton>("apply");
};

class SubscriptionList : public SettingsOnPhone {
protected:
    SubscriptionList() { begin(); }
    ~SubscriptionList() override { host->dispatchDialogEvent(ui::FXDialogEvent::FINALIZE); }

    void open() {
        list->init(host, TradingApplication::instance().viewFactory().environment());
        host->dispatchDialogEvent(ui::FXDialogEvent::INITIALIZE);
    }
    void searchFor(std::string text) {
        list->search->setText(std::move(text));
        list->search->raise(stage::change);
    }

    const std::shared_ptr<ui::FakeDialog> host = std::make_shared<ui::FakeDialog>();
    const std::shared_ptr<ListWithAllControls> list = std::make_shared<ListWithAllControls>();
};

TEST_F(SubscriptionList, SelectAllStopsAtTheLimitAndInvertKeepsSymbolsInUse) {
    session().sendCommand(marketBuy());
    advance(1500);
    const auto limit = session().dataModel().subscribedCurrencies().size() + 1;
    session().dataModel().properties().setProperty("OFFER_SUBSCRIPTION_LIMIT", std::to_string(limit));
    open();
    EXPECT_EQ(list->limit->text(), "Up to " + std::to_string(limit) + " symbols");
    list->selectAll(true);
    EXPECT_EQ(list->symbolsWith("subscribed").size(), limit);
    list->invertSelection();
    EXPECT_THAT(list->symbolsWith("subscribed"), testing::ElementsAre("EUR/USD"));
    list->invertSelection();
    EXPECT_EQ(list->symbolsWith("subscribed").size(), limit);
}

TEST_F(SubscriptionList, ApplyKeepsTheDialogOpenAndAFailedChangeMarked) {
    open();
    EXPECT_FALSE(list->apply->enabled());
    searchFor("eurchf");
    list->selectAll(false);

    broker.faults().next(broker::Faults::Kind::lostRequest);
    list->apply->raise(stage::click);
    advance(12'000);
    EXPECT_THAT(list->symbolsWith("changed"), testing::ElementsAre("EUR/CHF"));
    ASSERT_TRUE(list->apply->enabled());

    list->apply->raise(stage::click);
    advance(3000);
    EXPECT_FALSE(session().dataModel().offers()->findRow("currency", "EUR/CHF")->get("subscribed").toBoolean());
    EXPECT_THAT(list->symbolsWith("changed"), testing::IsEmpty());
    EXPECT_FALSE(list->apply->enabled());
    EXPECT_EQ(host->closed, 0);
}

}  // namespace
}  // namespace mobile
