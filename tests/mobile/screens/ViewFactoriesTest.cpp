#include <fstream>
#include <regex>
#include <set>

#include "mobile/ClientOnPhone.h"
#include "mobile/Modules.h"
#include "mobile/shell/Registries.h"

namespace mobile {

namespace {

// Read from the header, so that a key that nobody registers is found too.
std::set<std::string> allScreenKeys() {
    std::ifstream file("src/mobile/screens/Screen.h");
    const std::string text(std::istreambuf_iterator<char>(file), {});
    const std::regex key(R"re(\{\s*"(\w+)"\};)re");
    std::set<std::string> keys;
    for (std::sregex_iterator each(text.begin(), text.end(), key), end; each != end; ++each)
        keys.insert(each->str(1));
    return keys;
}

// The screens that the layout cannot make.
std::set<std::string> missingScreens(base::LayoutKind layout) {
    const base::Context context;
    base::DeviceClass::current().layout = layout;
    ScreenRegistry screens;
    ApplicationMoments moments;
    stage::StyleSheet styles;
    registerModules({screens, moments, styles});

    std::set<std::string> missing;
    for (const auto& key : allScreenKeys()) {
        if (!screens.find({key})) missing.insert(key);
    }
    return missing;
}

TEST(ViewFactories, HaveAMakerForEveryScreenOfTheirLayout) {
    ASSERT_GT(allScreenKeys().size(), 70u);
    // The tablet's popups that hold pages, and those pages. The phone pushes its pages on the root navigator.
    const std::set<std::string> tabletOnly{"actionsList",
                                           "addIndicator",
                                           "editIndicators",
                                           "fundsDeposit",
                                           "fundsACHDeposit",
                                           "calendarEventDetailsPage",
                                           "chartArrowPropertiesPage",
                                           "chartEllipsePropertiesPage",
                                           "chartFibonacciExpansionPropertiesPage",
                                           "chartFibonacciRetracementPropertiesPage",
                                           "chartHorzLinePropertiesPage",
                                           "chartLinePropertiesPage",
                                           "chartRectanglePropertiesPage",
                                           "chartVertLinePropertiesPage"};
    EXPECT_EQ(missingScreens(base::LayoutKind::phone), tabletOnly);
    EXPECT_EQ(missingScreens(base::LayoutKind::tablet), std::set<std::string>{"orderConfirmation"});
}

}  // namespace

}  // namespace mobile
