/*
 * Checks whether trading features are enabled, disabled or hidden for a user. The answers come
 * from server properties, the kind of user, the loaded instruments and accounts, and a flag in
 * Parties. A test fills in properties and rows, calls login(), which works the rights out anew,
 * and then asks through check(). A context that names an account or instrument can get a stricter
 * answer than the global one.
 */
#include "model/access/FeatureAccessController.h"

#include "model/commands/Parties.h"
#include "model/order/TradingFixture.h"

namespace model {

namespace {

class FeatureAccessTest : public TradingFixture {
protected:
    using enum FeatureStatus;

    // The rights of a user whose accounts and instruments are loaded.
    void login(UserKind kind = UserKind::Trader) {
        model.applyTradingProperties(kind);
        model.properties().initConnection(kind);
    }
    void set(std::string_view key, std::string_view value) { model.properties().setProperty(key, value); }
    FeatureStatus check(Feature feature, const FeatureContext& context = FeatureContext::Global()) const {
        return model.properties().featureAccess()->check(feature, context);
    }
};

}  // namespace

TEST_F(FeatureAccessTest, followsTheRightsOfTheUser) {
    EXPECT_EQ(check(Feature::OpenPosition), Disabled);  // before the login nothing is allowed
    login();
    for (auto feature : {Feature::OpenPosition, Feature::ClosePosition, Feature::CreateEntryOrder,
                         Feature::DeleteOrder, Feature::CreateStopLimit}) {
        EXPECT_EQ(check(feature), Enabled) << code(feature);
    }
    EXPECT_EQ(check(Feature::CloseByOpen), Hidden);
    EXPECT_EQ(check(Feature::NetStopLimitOrders), Hidden);

    set("TP_94", "N");  // no stops and limits: positions close by opening others, and net orders take their place
    login();
    EXPECT_EQ(check(Feature::CreateStopLimit), Hidden);
    EXPECT_EQ(check(Feature::ClosePosition), Hidden);
    EXPECT_EQ(check(Feature::CloseByOpen), Enabled);
    EXPECT_EQ(check(Feature::AnyStopLimit), Hidden);
    EXPECT_EQ(check(Feature::NetStopLimitOrders), Enabled);
    EXPECT_EQ(check(Feature::NetClosePosition), Enabled);
    // No login follows, yet ClosePosition turns from Hidden to Enabled: this flag acts at once,
    // unlike the property above.
    Parties::instance().isECNExecution = true;
    EXPECT_EQ(check(Feature::ClosePosition), Enabled);
    EXPECT_EQ(check(Feature::NetQuantityOrders), Hidden);

    // TP_94 and the flag still stand from above, so the dealer gets two kinds of refusal: opening
    // is Disabled, stops and limits are Hidden.
    login(UserKind::Dealer);
    EXPECT_EQ(check(Feature::OpenPosition), Disabled);
    EXPECT_EQ(check(Feature::CreateStopLimit), Hidden);
}

TEST_F(FeatureAccessTest, anInstrumentOverridesWhatItNames) {
    // Offer 1 says N to 171 and loses OpenPosition. Offer 2 says Y to 88 and keeps it until its
    // status changes.
    auto refused = make(offers, {{"currency", "EUR/USD"}, {"offerId", 1}, {"permissionsText", "171,N"}});
    auto closed = make(offers, {{"currency", "GBP/USD"}, {"offerId", 2}, {"permissionsText", "88,Y"}});
    offers.addRow(refused);
    offers.addRow(closed);
    login();
    EXPECT_EQ(check(Feature::OpenPosition, FeatureContext("", 1)), Disabled);
    EXPECT_EQ(check(Feature::OpenPosition, FeatureContext("", 2)), Enabled);
    closed->setObject("tradingStatusFlag", "C");  // seen at once
    EXPECT_EQ(check(Feature::OpenPosition, FeatureContext("", 2)), Disabled);
    // One status flag gives two answers: opening is Disabled, closing is Hidden. The global
    // question below names no instrument and stays Enabled.
    EXPECT_EQ(check(Feature::ClosePosition, FeatureContext("", 2)), Hidden);
    EXPECT_EQ(check(Feature::OpenPosition), Enabled);
}

TEST_F(FeatureAccessTest, accountsDecideOnNettingAndDeposits) {
    set("ELS_SUPPORTED", "Y");
    set("TP_322", "Y");
    set("QOMB_IB", "BRIXA");
    putAccount({{"accountId", "N"}, {"hedging", "0"}});
    login();
    // Hedging "0" holds back both features when account N is named; the global question still
    // finds ELS Enabled.
    EXPECT_EQ(check(Feature::CreateStopLimit, FeatureContext::Account("N")), Disabled);
    EXPECT_EQ(check(Feature::ELS, FeatureContext::Account("N")), Disabled);
    EXPECT_EQ(check(Feature::ELS), Enabled);
    EXPECT_EQ(check(Feature::DayNetting), Hidden);
    EXPECT_EQ(check(Feature::ACHDeposits), Enabled);
    // With these two accounts loaded, the next login turns two global answers round: DayNetting
    // from Hidden to Enabled, ACHDeposits from Enabled to Hidden.
    putAccount({{"accountId", "D"}, {"hedging", "D"}});
    putAccount({{"accountId", "M"}, {"kind", "36"}});
    login();
    EXPECT_EQ(check(Feature::DayNetting), Enabled);
    EXPECT_EQ(check(Feature::ACHDeposits), Hidden);
}

TEST_F(FeatureAccessTest, aCustomerMayOnlyLook) {
    for (auto key : {"CP_88", "CP_171", "CP_94", "CP_172"}) set(key, "Y");
    for (auto key : {"TRAILING_DYNAMIC", "TRAILING_FLUCTUATE"}) set(key, "Y");
    login(UserKind::Customer);
    EXPECT_EQ(check(Feature::OpenPosition), Disabled);
    EXPECT_EQ(check(Feature::ShowStopLimit), Enabled);
    EXPECT_EQ(check(Feature::TrailingDynamic), Enabled);
    EXPECT_EQ(check(Feature::TrailingFixed), Disabled);

    // A status set by hand holds until the next login, which works the rights out again and
    // returns it to Disabled.
    model.properties().featureAccess()->setStatus(Feature::OpenPosition, Enabled);
    EXPECT_EQ(check(Feature::OpenPosition), Enabled);
    login(UserKind::Customer);
    EXPECT_EQ(check(Feature::OpenPosition), Disabled);
}

}  // namespace model
