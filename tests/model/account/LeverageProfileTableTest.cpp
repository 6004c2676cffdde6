/*
 * Checks how the margins of an account's leverage profile are read and how they replace the
 * server's margins on offers. Profile rows are matched to an offer by the profile id of the chosen
 * margin account and by offer id. Setting the margin account or ending a server batch brings the
 * offers up to date. Margins in a profile are per unit, so they are multiplied by the account's
 * baseUnitSize. The server's own margins are kept beneath and return when no profile row applies.
 */
#include "model/account/LeverageProfileTable.h"

#include "base/XmlNode.h"
#include "model/offer/OfferFixture.h"
#include "model/tables/AccountTableGroup.h"

namespace model {

namespace {

class LeverageProfileTableTest : public OfferFixture {};

}  // namespace

TEST_F(LeverageProfileTableTest, reportsMarginsByModeAndFeature) {
    auto& table = *model.mainGroup().get<LeverageProfileTable>();
    const auto element = base::XmlNode::element("Profile");
    element->setAttribute("ALPID", "P1");
    element->setAttribute("OfferId", "7");
    element->setAttribute("UsedMargin", "10");
    element->setAttribute("UsedMarginAware", "12.5");
    // MMR follows UsedMarginAware as soon as the mode is "LMR" or three margin levels are on, and
    // UsedMargin otherwise. LMR is UsedMargin in each case.
    const struct {
        const char* mode;
        const char* threeLevels;
        double mmr;
    } cases[] = {{"", "N", 10}, {"", "Y", 12.5}, {"LMR", "N", 12.5}};
    for (const auto& expected : cases) {
        model.properties().setProperty("SHOW_MR", expected.mode);
        model.properties().setProperty("THREE_LEVEL_MARGIN", expected.threeLevels);
        // The row is read anew in each round, after both properties have been set.
        const auto profile = table.addRowFromXML(*element);
        EXPECT_EQ(profile->getNumber("MMR"), expected.mmr) << expected.mode;
        EXPECT_EQ(profile->getNumber("LMR"), 10);
        EXPECT_EQ(profile->getNumber("EMR"),
                  0);  // this server doesn't tell it; not-a-number would spread to the offers
    }
}

TEST_F(LeverageProfileTableTest, offersTakeTheMarginsOfTheAccountsProfileAtTheEndOfABatch) {
    auto withProfile = add("EUR/USD");
    auto without = add("GBP/USD");
    for (const auto& offer : {withProfile, without}) {
        // These stand for margins already on the offers, so that the test can tell replaced values
        // from untouched ones.
        offer->setMmr(70);
        offer->setEMR(5);
    }
    auto account = model.accounts()->createRow();
    account->setObject("accountId", "A1");
    account->setObject("leverageProfileId", "P1");
    account->setObject("baseUnitSize", 1000);
    model.accounts()->addRow(account);
    model.calculationSettings().setMarginAccountId("A1");

    for (const char* profileId : {"P0", "P1", "P1"}) {  // the second replaces the first
        auto profile = model.leverageProfiles()->createRow();
        profile->setObject("profileId", profileId);
        profile->setObject("offerId", withProfile->offerId());
        // The row count grows from 0 to 2 during the loop, so the margins are 1, 2 and 3. The last
        // P1 row therefore holds 3, which tells it from the P1 row it replaces.
        profile->setObject("usedMargin", static_cast<std::int32_t>(model.leverageProfiles()->rowCount()) + 1);
        profile->setObject("usedMarginEntry", 3);
        model.leverageProfiles()->addRow(profile);
    }
    // Created after the offers were added, so it hears updates only.
    RowCounter counter(offers.rows());
    // Three batch ends give one notice for each offer, because the later two change nothing.
    for (int i = 0; i < 3; ++i) model.onAfterServerUpdate();
    EXPECT_EQ(counter.heard, "EUR/USD GBP/USD ");
    // Rows are identified by profile and offer together: P0 and one P1 remain.
    EXPECT_EQ(model.leverageProfiles()->rowCount(), 2u);
    // A margin of 3 times the baseUnitSize of 1000 gives 3000.
    EXPECT_EQ(withProfile->mmr(), 3000);
    EXPECT_EQ(withProfile->EMR(), 3000);
    EXPECT_EQ(without->mmr(), 70);
    // An offer without a profile row keeps its MMR of 70, but its EMR of 5 is set back to 0.
    EXPECT_EQ(without->EMR(), 0);
}

// An account has no profile, or its profile leaves some instruments out.
TEST_F(LeverageProfileTableTest, withoutAProfileTheServersMarginsAreBack) {
    const auto euro = add("EUR/USD"), pound = add("GBP/USD");
    for (const auto& [account, profileId] : {std::pair("A1", "P1"), {"A2", "P2"}, {"A3", ""}}) {
        const auto row = model.accounts()->createRow();
        row->setObject("accountId", account);
        row->setObject("leverageProfileId", profileId);
        // A unit size of 1 lets the profile margins show up unscaled in the expected texts.
        row->setObject("baseUnitSize", 1);
        model.accounts()->addRow(row);
    }
    const struct {
        const char* profileId;
        // A reference to euro or pound, which both outlive this array.
        const OfferRef& offer;
        int margin;
    } profiles[] = {{"P1", euro, 400}, {"P1", pound, 500}, {"P2", pound, 600}};
    for (const auto& each : profiles) {
        const auto row = model.leverageProfiles()->createRow();
        row->setObject("profileId", each.profileId);
        row->setObject("offerId", each.offer->offerId());
        row->setObject("usedMargin", each.margin);
        row->setObject("usedMarginEntry", each.margin + 1);
        model.leverageProfiles()->addRow(row);
    }
    // The server's margin for euro, hidden while A1 is chosen and seen again with A2 and A3.
    euro->setMmr(30);
    // Chooses the margin account and reads both offers straight away. No batch end comes between,
    // so the switch itself has to update the offers.
    const auto margins = [&](const char* account) {
        model.calculationSettings().setMarginAccountId(account);
        std::string text;
        for (const auto& offer : {euro, pound})
            text += offer->getString("mmr") + " " + offer->getString("EMR") + "; ";
        return text;
    };
    EXPECT_EQ(margins("A1"), "400.00 401.00; 500.00 501.00; ");
    const auto details = model.tableGroupManager().createAccountDetails("A1");
    // The offers table of the account's own details group shows the profile margins too.
    EXPECT_EQ(details->offers()->findRow("currency", "EUR/USD")->getString("EMR"), "401.00");
    offers.startRowUpdate(pound);
    pound->setMmr(35);  // news from the server change nothing while the profile counts
    offers.finishRowUpdate(pound);
    EXPECT_EQ(pound->mmr(), 500);
    // P2 has no row for euro, so euro falls back to the server's 30 and an EMR of 0, while pound
    // takes 600 and 601.
    EXPECT_EQ(margins("A2"), "30.00 0.00; 600.00 601.00; ");
    // The 35 that arrived while the profile hid it was remembered and now appears.
    EXPECT_EQ(margins("A3"), "30.00 0.00; 35.00 0.00; ");
    EXPECT_EQ(margins("A1"), "400.00 401.00; 500.00 501.00; ");
    // An empty account id has the same effect as an account without a profile.
    EXPECT_EQ(margins(""), "30.00 0.00; 35.00 0.00; ");
}

}  // namespace model
