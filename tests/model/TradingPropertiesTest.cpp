/*
 * Checks how server properties, stored as text, become typed settings, permissions and column
 * filters. Tests set raw properties on the model's shared TradingProperties object and then read
 * the typed getters. Permissions and column filters take an extra step: initPermissions(),
 * initConnection() or applyTradingProperties() is called after the properties are set and before
 * the result is read. The time tests also move the loop's wall clock, since the end of the trading
 * day depends on the current moment.
 */
#include "model/TradingProperties.h"

#include "ModelFixture.h"
#include "PlainTable.h"
#include "model/enums/TrailingType.h"
#include "model/tables/DefaultColumnFilter.h"

namespace model {

namespace {

class TradingPropertiesTest : public ModelFixture {
protected:
    TradingPropertiesTest() : ModelFixture(PlainTable::create) {}

    // Asks with a default FeatureContext, so the answer reflects the user's general rights and not
    // a particular order or position. A status other than Enabled counts as refused.
    bool allows(Feature feature) {
        return properties.featureAccess()->check(feature, FeatureContext()) == FeatureStatus::Enabled;
    }

    TradingProperties& properties = model.properties();
};

}  // namespace

TEST_F(TradingPropertiesTest, anEmptyTextIsNotAnAbsentOne) {
    // Nothing has been set yet, so these are the defaults for absent properties.
    EXPECT_EQ(properties.accountCurrency(), "USD");
    EXPECT_EQ(properties.baseUnitSize(), 1);
    EXPECT_EQ(properties.rateMaxDistance(), 5000);
    EXPECT_TRUE(properties.isPeggedRateEnabled());
    EXPECT_TRUE(properties.isSavePasswordEnabled());
    EXPECT_FALSE(properties.isELSSupported());
    EXPECT_FALSE(properties.isVolumeSupported());
    properties.setProperty("BASE_CRNCY", "");
    properties.setProperty("BASE_UNIT_SIZE", "");
    // A property that is present but empty replaces the default: the currency becomes empty
    // instead of "USD", and the unit size reads as 0 instead of 1.
    EXPECT_EQ(properties.accountCurrency(), "");
    EXPECT_EQ(properties.baseUnitSize(), 0);
    properties.setProperty("BASE_UNIT_SIZE", "1000.7");
    // The fraction is cut off, not rounded: 1000.7 gives 1000.
    EXPECT_EQ(properties.baseUnitSize(), 1000);
    // The value is compared with regard to case, so "cfd" is not recognised and the type stays
    // Forex.
    properties.setProperty("DATABASE_TYPE", "cfd");
    EXPECT_EQ(properties.databaseType(), DatabaseType::Forex);
    properties.setProperty("DATABASE_TYPE", "CFD");
    EXPECT_EQ(properties.databaseType(), DatabaseType::Main);
    EXPECT_EQ(defaultTrailingStep(TrailingType::Fixed, properties), 1);
}

TEST_F(TradingPropertiesTest, tellsOfLaterChangesOnly) {
    std::string heard;
    auto subscription = properties.subscribe(propertyChange, [&](PropertyChangeEvent& event) {
        heard += event.name + ":" + event.oldValue.value_or("none") + ">" + event.newValue + " ";
    });
    // Set without the third argument, this change is silent. It still counts as the old value of
    // the next one, which is why the listener hears "N>Y". SHOW_MR had no value before, so its old
    // value is absent and shows as "none".
    properties.setProperty("MARKET_OPEN", "N");
    properties.setProperty("MARKET_OPEN", "Y", true);
    properties.setProperty("SHOW_MR", "ALL", true);
    EXPECT_EQ(heard, "MARKET_OPEN:N>Y SHOW_MR:none>ALL ");
    EXPECT_TRUE(properties.isMarketOpen());
    properties.resetProperties();
    // A reset drops the "Y" set above, and a market without the property counts as closed.
    EXPECT_FALSE(properties.isMarketOpen());
    EXPECT_EQ(properties.displayModeMMR(), MMRDisplayMode::All);
}

TEST_F(TradingPropertiesTest, theTradingDayEndsTodayUntilTheNextReset) {
    properties.setProperty("END_TRADING_DAY", "21:30:05");
    auto end = properties.tradingDayEnd();
    // 21:30:05 is 21 * 3600 + 30 * 60 + 5 = 77405 seconds after midnight.
    EXPECT_EQ(end - end.startOfDay(), std::chrono::seconds(77405));
    properties.setProperty("END_TRADING_DAY", "10:00:00");
    // The end worked out first is kept, so a later property value does not move it.
    EXPECT_EQ(properties.tradingDayEnd(), end);
}

// 2026-03-08 is the Sunday on which New York goes to daylight time.
TEST_F(TradingPropertiesTest, theTradingDayKeepsToNewYorksClockWhileASessionRuns) {
    // Sets the loop's clock to half past the given hour, in UTC, on a day of March 2026. The half
    // hour keeps the clock clear of the full hours at which the trading day ends.
    const auto setClock = [this](int day, int hour) {
        const auto utc = base::CivilTime::of(2026, 3, day, hour, 30);
        loop.setWallClock(base::Instant(std::chrono::milliseconds(utc.milliseconds())));
    };
    // The first round gives the end as 22:00:00, the second clears the properties and relies on
    // the default. Both must give the same results.
    for (const bool isGiven : {true, false}) {
        setClock(6, 12);
        if (isGiven)
            properties.setProperty("END_TRADING_DAY", "22:00:00");
        else
            properties.resetProperties();
        // Set after the branch, so that the reset in the second round cannot remove it.
        properties.setProperty(TradingProperties::SERVER_TIME_ZONE, "America/New_York");
        // 22:00 UTC is 17:00 in New York in winter, five hours behind UTC.
        EXPECT_EQ(properties.nextTradingDayEnd(), base::CivilTime::of(2026, 3, 6, 22));
        setClock(9, 20);
        // With daylight time New York is four hours behind, so the same 17:00 is now 21:00 UTC. At
        // 20:30 that end is still ahead.
        EXPECT_EQ(properties.nextTradingDayEnd(), base::CivilTime::of(2026, 3, 9, 21));
        setClock(9, 21);
        // At 21:30 the end of the 9th has passed, so the next one is on the 10th.
        EXPECT_EQ(properties.nextTradingDayEnd(), base::CivilTime::of(2026, 3, 10, 21));
    }
}

TEST_F(TradingPropertiesTest, subscriptionsAreLimitedByServerOrDefault) {
    EXPECT_EQ(properties.subscriptionLimit(), 0);
    properties.setProperty("OFFER_SUBSCRIPTION_LIMIT", "50");
    EXPECT_EQ(properties.subscriptionLimit(), 50);
    properties.setProperty("UNLIMITED_CCY_SUBSCRIPTION", "Y");
    // The unlimited flag wins over the limit of 50 that is still set; 0 stands for no limit.
    EXPECT_EQ(properties.subscriptionLimit(), 0);
}

TEST_F(TradingPropertiesTest, onlyTheKeysOfTheUsersKindGiveRights) {
    properties.setProperty("TP_86", "N");
    properties.setProperty("CP_86", "y");
    properties.initPermissions(UserKind::Trader);
    // For a trader the TP_ key decides, so the "y" under CP_86 does not help.
    EXPECT_FALSE(allows(Feature::ChangeEntryOrder));
    // No key was set for this feature, and a trader has it without one.
    EXPECT_TRUE(allows(Feature::OpenPosition));
    properties.setProperty("TP_86", "y");
    // Permissions are worked out again after the property changed. The lower-case "y" counts as
    // yes.
    properties.initPermissions(UserKind::Trader);
    EXPECT_TRUE(allows(Feature::ChangeEntryOrder));
    properties.initPermissions(UserKind::Dealer);
    EXPECT_FALSE(allows(Feature::OpenPosition));
}

TEST_F(TradingPropertiesTest, aCustomerNeverGetsTheButtonsOfATrader) {
    for (auto key : {"CP_88", "CP_171"}) properties.setProperty(key, "Y");
    properties.initPermissions(UserKind::Customer);
    EXPECT_FALSE(allows(Feature::OpenPosition));
    properties.setProperty("ELS_SUPPORTED", "Y");
    properties.initConnection(UserKind::Customer);
    EXPECT_FALSE(allows(Feature::OpenPosition));
    properties.initPermissions(UserKind::Trader);  // what the connection told isn't forgotten
    // The rights that initConnection() granted outlive a later initPermissions(), even one for
    // another kind of user.
    EXPECT_TRUE(allows(Feature::ELS));
}

TEST_F(TradingPropertiesTest, serverHidesColumnsOfOneKindOfUser) {
    // A key consists of HC, the letter of the user kind, the table and the column, and upper and
    // lower case do not matter in it. With "T" asked for, the HCC key is ignored, and the value
    // "N" leaves its column visible.
    properties.setProperty("hcTplainNUMBER", "y");
    properties.setProperty("HCCPLAINrate", "Y");
    properties.setProperty("HCTPLAINname", "N");
    auto filter = DefaultColumnFilter::createFromProperties("T", *model.offers(), properties);
    EXPECT_FALSE(filter->isVisible("Number"));
    EXPECT_TRUE(filter->isVisible("rate"));
    EXPECT_TRUE(filter->isVisible("name"));

    properties.setProperty("TP_172", "N");
    // Puts the filters onto the model's own tables. The orders table also loses its number column
    // here, through the key set at the top.
    model.applyTradingProperties(UserKind::Trader);
    auto columns = model.orders()->columnFilter();
    EXPECT_FALSE(columns->isVisible("number"));
    EXPECT_FALSE(columns->isVisible("stop"));  // positions are opened, but not closed one by one
    // This column name is matched with regard to case, so "Stop" is not the hidden "stop".
    EXPECT_TRUE(columns->isVisible("Stop"));
    EXPECT_TRUE(properties.isFIFOServer());
}

}  // namespace model
