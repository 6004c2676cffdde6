/*
 * Drives the row selectors and their filters over a data model with a fake combo box, and checks
 * what is listed, what is selected and which events are sent. A test puts rows into the model,
 * builds a selector and, for those with a combo, calls initialize(), which fills the list.
 * follow() records events in heard, so the moment a test calls it decides whether events of the
 * first listing count. Removals, refreshes or new filters come next, and the labels, the selected
 * rows and heard are compared again. Filters are attached to a selector and finalized before it.
 */
#include "model/access/FeatureAccessController.h"
#include "model/access/PermissionId.h"
#include "model/order/TradingFixture.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/dialogs/FakeControls.h"
#include "ui/fields/selection/AccountReportSelectionController.h"
#include "ui/fields/selection/ByTradeRowSelectionFilter.h"
#include "ui/fields/selection/StaticRowSelectionController.h"
#include "ui/fields/selection/SymbolPermissionFilter.h"

namespace ui {
namespace {

using Labels = std::vector<std::string>;

struct SelectorsTest : model::TradingFixture {
    // The id is derived from the name: account("B") is found by "id B". The second argument is the
    // kind, the third the hedging.
    model::RowRef account(const char* name, const char* kind = "", const char* hedging = "N") {
        return putAccount({{"accountId", std::string("id ") + name},
                           {"accountName", name},
                           {"kind", kind},
                           {"hedging", hedging}});
    }
    // Writes down what a selector tells: "change", "removed NAME", "empty".
    void follow(IRowSelectionController& selector) {
        following.push_back(
            selector.subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { heard.push_back("change"); }));
        following.push_back(
            selector.subscribe(RowSelectorEvent::SELECTION_REMOVED, [this](RowSelectorEvent& event) {
                heard.push_back("removed " + event.row->getString("accountName"));
            }));
        following.push_back(selector.subscribe(RowSelectorEvent::LIST_EMPTY,
                                               [this](RowSelectorEvent&) { heard.push_back("empty"); }));
    }
    static Labels names(const std::vector<model::RowRef>& rows) {
        Labels result;
        for (auto& row : rows) result.push_back(row->getString("accountName"));
        return result;
    }

    std::shared_ptr<FakeCombo> combo = std::make_shared<FakeCombo>("account");
    Labels heard;
    // Keeps the handlers subscribed. They write to heard, which is declared earlier and so is
    // destroyed after them.
    std::vector<base::Subscription> following;
};

// Sorting compares character codes, not letters: B is 66, a is 97 and c is 99. The default order
// is descending, so it gives c, a, B.
TEST_F(SelectorsTest, listsByCharacterCodeAndKeepsTheDefault) {
    for (const char* name : {"a", "B", "c"}) account(name);
    AccountSelectionController accounts(combo, model);
    accounts.setAccountId("id B");
    EXPECT_EQ(accounts.accountId(), "id B");
    follow(accounts);
    accounts.initialize();
    EXPECT_EQ(combo->labels(), (Labels{"c", "a", "B"}));
    EXPECT_EQ(combo->shown(), "B");
    // An id that no row has leaves the selection as it was and sends no event.
    accounts.setAccountId("nobody's");
    EXPECT_EQ(accounts.accountId(), "id B");
    EXPECT_EQ(heard, Labels{});
    combo->pick("c");
    EXPECT_EQ(accounts.accountId(), "id c");
    EXPECT_EQ(heard, Labels{"change"});

    // The order is applied by refresh(), which keeps the picked row although it moves from first
    // to last place.
    accounts.setDescending(false);
    accounts.refresh();
    EXPECT_EQ(combo->labels(), (Labels{"B", "a", "c"}));
    EXPECT_EQ(accounts.accountId(), "id c");
    accounts.finalize();
}

TEST_F(SelectorsTest, followsRowsThatLeave) {
    for (const char* name : {"a", "b", "c"}) account(name);
    AccountSelectionController accounts(combo, model);
    accounts.setAccountId("id b");
    accounts.initialize();
    // Subscribed after initialize(), so heard holds just what the removals cause.
    follow(accounts);
    auto& table = *model.accounts();
    const auto remove = [&](const char* name) { table.removeRow(table.findRow("accountName", name)); };
    // This row is listed but not selected, so it leaves in silence.
    remove("a");
    EXPECT_EQ(heard, Labels{});
    // The lost row is reported first, then the selection moves to c, the one row left. CHANGE
    // arrives twice, so a listener must bear a repeat.
    remove("b");
    EXPECT_EQ(heard, (Labels{"removed b", "change", "change"}));
    EXPECT_EQ(accounts.accountId(), "id c");
    heard.clear();
    // With no row to move to, LIST_EMPTY stands alone: neither SELECTION_REMOVED nor CHANGE comes
    // with it.
    remove("c");
    EXPECT_EQ(heard, Labels{"empty"});
    EXPECT_EQ(accounts.row(), nullptr);
}

TEST_F(SelectorsTest, aDefaultThatIsNotListedGivesWayToTheFirst) {
    account("a");
    // Kind 99 keeps the row out of the list, though it is in the table and can be set as the
    // default.
    const auto hidden = account("hidden", "99");
    AccountSelectionController accounts(combo, model);
    accounts.setRow(hidden);
    // Subscribed before initialize(), because the default is replaced during the first listing.
    follow(accounts);
    accounts.initialize();
    EXPECT_EQ(heard, (Labels{"removed hidden", "change"}));
    EXPECT_EQ(accounts.accountId(), "id a");
}

// Whoever closes several positions at once must not send a command for one that has gone.
TEST_F(SelectorsTest, severalRowsAreOneEntryThatLosesWhatLeaves) {
    const auto a = account("a"), b = account("b"), c = account("c"), gone = account("gone", "99");
    AccountSelectionController accounts(combo, model);
    // The joined entry and rows() keep the order given here, b, a, c, while the single entries are
    // sorted. The row with kind 99 is dropped by the first listing.
    accounts.setRows({b, gone, a, c});
    accounts.initialize();
    follow(accounts);
    EXPECT_EQ(combo->labels(), (Labels{"c", "b", "a", "b, a, c"}));
    EXPECT_EQ(combo->shown(), "b, a, c");
    EXPECT_EQ(names(accounts.rows()), (Labels{"b", "a", "c"}));

    // Losing one of several selected rows shortens the joined entry without an event. row() is
    // then the first of those left.
    model.accounts()->removeRow(b);
    EXPECT_EQ(combo->labels(), (Labels{"c", "a", "a, c"}));
    EXPECT_EQ(names(accounts.rows()), (Labels{"a", "c"}));
    EXPECT_EQ(accounts.row(), a);
    EXPECT_EQ(heard, Labels{});
    // The two removals together give a single event, and no SELECTION_REMOVED, although both rows
    // were selected.
    model.accounts()->removeRow(a);
    model.accounts()->removeRow(c);
    EXPECT_EQ(heard, Labels{"empty"});
}

TEST_F(SelectorsTest, filtersCountFromTheNextListing) {
    for (const char* name : {"a", "b"}) account(name);
    AccountSelectionController accounts(combo, model);
    accounts.initialize();
    // The returned handle ends the filter again. Each change is followed by refresh(), which
    // builds the list anew: b is missing after the first and back after the second.
    auto filter = accounts.addFilter([](auto& row) { return row->getString("accountName") != "b"; });
    accounts.refresh();
    EXPECT_EQ(combo->labels(), Labels{"a"});
    filter.end();
    accounts.refresh();
    EXPECT_EQ(combo->labels(), (Labels{"b", "a"}));
}

TEST_F(SelectorsTest, onlyCustomersReportOnManagedAccounts) {
    account("a");
    account("managed", "38");
    // Kind 38 is listed for a Customer and left out for a Trader. Both selectors use the same
    // combo, one after the other.
    for (const auto& [kind, labels] :
         {std::pair(model::UserKind::Customer, Labels{"managed", "a"}), {model::UserKind::Trader, Labels{"a"}}}) {
        AccountReportSelectionController accounts(combo, model, kind);
        accounts.initialize();
        EXPECT_EQ(combo->labels(), labels);
    }
}

TEST_F(SelectorsTest, aFixedSetReportsWhenItsLastRowLeaves) {
    const auto a = account("a"), b = account("b"), other = account("other");
    StaticRowSelectionController rows(a);
    rows.setRows({a, b});
    follow(rows);
    EXPECT_EQ(rows.table(), model.accounts());
    // One row was never in the set and the other leaves b behind, so neither is reported; row()
    // moves on from a to b.
    for (auto& row : {other, a}) model.accounts()->removeRow(row);
    EXPECT_EQ(heard, Labels{});
    EXPECT_EQ(rows.row(), b);
    // A fixed set names its last row before LIST_EMPTY, whereas the combo selector sends
    // LIST_EMPTY alone.
    model.accounts()->removeRow(b);
    EXPECT_EQ(heard, (Labels{"removed b", "empty"}));
    rows.setRow(nullptr);
    EXPECT_EQ(rows.table(), nullptr);
}

TEST_F(SelectorsTest, netStopsAreForWhatIsHeldNetted) {
    const auto euro = add("EUR/USD"), gold = add("XAU/USD");
    // The accounts tell the conditions apart: one has a position without hedging, one a position
    // with hedging, one no position. Their final kind and hedging are written by setObject below,
    // before a selector lists them.
    for (auto [name, hedging] : {std::pair("netted", "N"), {"hedged", "Y"}, {"empty", "N"}}) account(name, hedging);
    for (auto [name, hedging] : {std::pair("netted", "N"), {"hedged", "Y"}}) {
        auto row = model.accounts()->findRow("accountName", name);
        row->setObject("hedging", hedging);
        row->setObject("kind", "");
        putPosition({{"accountId", row->getString("accountId")}, {"offerId", euro->offerId()}, {"tradeId", name}});
    }
    model.accounts()->findRow("accountName", "empty")->setObject("kind", "");
    AccountSelectionController accounts(combo, model);
    // An empty owner makes a shared_ptr that points at accounts without ever deleting it. accounts
    // is declared before the filter, so it outlives it.
    NetStopLimitAccountFilter accountFilter(
        std::shared_ptr<IRowSelectionController>(std::shared_ptr<void>(), &accounts), model);
    accounts.initialize();
    // The filter takes effect here without a refresh() from the test.
    accountFilter.initialize();
    EXPECT_EQ(combo->labels(), Labels{"netted"});

    const auto symbolCombo = std::make_shared<FakeCombo>("symbol");
    const auto symbols = std::make_shared<RowSelectionController>(symbolCombo, model, model.offers(), "currency");
    const auto account = std::make_shared<StaticRowSelectionController>(accounts.row());
    // Offers are judged by the positions of the account: it holds EUR/USD and no XAU/USD, so gold
    // is left out.
    NetStopLimitSymbolFilter symbolFilter(symbols, account, model);
    symbols->initialize();
    symbolFilter.initialize();
    EXPECT_EQ(symbolCombo->labels(), Labels{"EUR/USD"});
    // Without an account there is no position to look for, so no symbol passes.
    account->setRow(nullptr);
    symbols->refresh();
    EXPECT_EQ(symbolCombo->labels(), Labels{});

    // This was the account's one position. The account list changes with no refresh() from the
    // test, so the filter must follow the positions itself.
    model.openPositions()->removeRow(model.openPositions()->findRow("tradeId", "netted"));
    EXPECT_EQ(combo->labels(), Labels{});
    // Each filter is finalized before the selector it is attached to. The casts give the list one
    // element type.
    for (BaseController* each :
         {static_cast<BaseController*>(&symbolFilter), static_cast<BaseController*>(symbols.get()),
          static_cast<BaseController*>(&accountFilter), static_cast<BaseController*>(&accounts)})
        each->finalize();
}

TEST_F(SelectorsTest, ordersAreChangedOnlyWhileTheyWaitAndMayBe) {
    const auto euro = add("EUR/USD");
    const auto order = [&](const char* id, const char* status, const char* stage, int contingency = 0) {
        putOrder({{"orderId", id},
                  {"offerId", euro->offerId()},
                  {"statusCode", status},
                  {"stage", stage},
                  {"side", 1},
                  {"contingencyType", contingency}});
    };
    // Apart from the id, each of the other three orders differs from this one in a single field:
    // contingency type, status or stage.
    order("waiting", "N", "O");
    order("linked", "N", "O", model::ContingencyType::ELS);
    order("executing", "E", "O");
    order("closing", "N", "C");
    struct Access final : model::IFeatureAccessController {
        // Grants a feature for offer 1 alone, so a filter has to put the order's offer into the
        // context to get anything listed.
        model::FeatureStatus check(model::Feature feature, const model::FeatureContext& context) const override {
            return enabled.contains(feature) && context.offerId() == 1 ? model::FeatureStatus::Enabled
                                                                       : model::FeatureStatus::Disabled;
        }
        void setStatus(model::Feature, model::FeatureStatus) override {}
        std::set<model::Feature> enabled;
    };
    const auto access = std::make_shared<Access>();
    // The filter is made before initialize(), so the first listing is already filtered. The labels
    // are copied before both are finalized.
    const auto listed = [&](auto makeFilter, std::set<model::Feature> enabled) {
        access->enabled = std::move(enabled);
        const auto orders = std::make_shared<RowSelectionController>(combo, model, model.orders(), "orderId");
        const auto filter = makeFilter(orders);
        orders->initialize();
        const auto labels = combo->labels();
        filter->finalize();
        orders->finalize();
        return labels;
    };
    const auto change = [&](auto& orders) { return std::make_shared<ChangeOrderFilter>(orders, access); };
    const auto protect = [&](auto& orders) { return std::make_shared<OrderStopLimitFilter>(orders, access); };
    using enum model::Feature;
    // Status E and stage C each rule an order out. Ids are sorted descending, hence w before l.
    EXPECT_EQ(listed(change, {ChangeEntryOrder}), (Labels{"waiting", "linked"}));
    EXPECT_EQ(listed(change, {CreateStopLimit}), Labels{});
    // The ELS feature alone does not admit an order whose contingency type is ELS; CreateStopLimit
    // admits both.
    EXPECT_EQ(listed(protect, {ELS}), Labels{"waiting"});
    EXPECT_EQ(listed(protect, {CreateStopLimit}), (Labels{"waiting", "linked"}));
    EXPECT_EQ(listed(protect, {}), Labels{});
}

}  // namespace
}  // namespace ui
