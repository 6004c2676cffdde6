#include "model/account/LeverageProfileTable.h"

#include "base/XmlNode.h"
#include "model/offer/OfferFixture.h"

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
    const struct {
        const char* mode;
        const char* threeLevels;
        double mmr;
    } cases[] = {{"", "N", 10}, {"", "Y", 12.5}, {"LMR", "N", 12.5}};
    for (const auto& expected : cases) {
        model.properties().setProperty("SHOW_MR", expected.mode);
        model.properties().setProperty("THREE_LEVEL_MARGIN", expected.threeLevels);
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
        offer->setMmr(70);
        offer->setEMR(5);
    }
    auto account = model.accounts()->createRow();
    account->setObject("accountId", "A1");
    account->setObject("leverageProfileId", "P1");
    account->setObject("baseUnitSize", 1000);
    model.accounts()->addRow(account);
    model.calculationSettings().setMarginAccountId("A1");

    for (const char* profileId : {"P0", "P1", "P1"}) {  // of equal ones the first counts
        auto profile = model.leverageProfiles()->createRow();
        profile->setObject("profileId", profileId);
        profile->setObject("offerId", withProfile->offerId());
        profile->setObject("usedMargin", static_cast<std::int32_t>(model.leverageProfiles()->rowCount()) + 1);
        profile->setObject("usedMarginEntry", 3);
        model.leverageProfiles()->addRow(profile);
    }
    RowCounter counter(offers.rows());
    for (int i = 0; i < 3; ++i) model.onAfterServerUpdate();
    EXPECT_EQ(counter.heard, "EUR/USD GBP/USD ");
    EXPECT_EQ(withProfile->mmr(), 2000);
    EXPECT_EQ(withProfile->EMR(), 3000);
    EXPECT_EQ(without->mmr(), 70);
    EXPECT_EQ(without->EMR(), 0);
}

}  // namespace model
