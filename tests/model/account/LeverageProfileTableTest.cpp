#include "model/account/LeverageProfileTable.h"

#include "model/ModelFixture.h"
#include "base/XmlNode.h"

namespace model {

namespace {

class LeverageProfileTableTest : public ModelFixture {};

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
        EXPECT_EQ(profile->getNumber("EMR"), 0);  // this server doesn't tell it; not-a-number would spread to the offers
    }
}

}  // namespace model
