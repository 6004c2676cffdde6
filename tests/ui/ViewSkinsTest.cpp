/*
 * Lays out action bars, pages, popups and alerts with the skins of the application on a test stage
 * and compares the resulting positions and sizes. Each test shows a component, lets the stage
 * settle or run a frame where a later change needs it, and then measures. The expected numbers are
 * written as sums of margins, image sizes and text sizes, so a changed measure in a skin shows
 * which part of a sum no longer holds.
 */
#include "config/ApplicationConfig.h"
#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "ui/controls/tabs/EntViewNavigator.h"
#include "ui/controls/views/BaseView.h"
#include "ui/controls/views/MobileAlert.h"
#include "ui/controls/views/PopupDialogView.h"
#include "ui/skins/UiStyles.h"

namespace ui {
namespace {

using stage::make;

class ViewSkinsTest : public testing::Test {
protected:
    // The phone layout is a static setting, so it is set anew for each test. The images are
    // registered by size alone, and the sizes enter the expectations: the bar is 42 high and the
    // logo 17 wide.
    explicit ViewSkinsTest(const stage::TestStage::Options& options = {}) : stage(options) {
        config::ApplicationConfig::setUsePhoneLayout(options.phone);
        addUiStyles(stage.styles);
        stage.images["bars/action-bar-160"] = {1, 42};
        stage.images["bars/logo-160"] = {17, 14};
        stage.images["bars/line"] = {2, 1};
    }
    static std::shared_ptr<stage::Component> box(double width, double height) {
        auto result = make<stage::Component>();
        result->setWidth(width);
        result->setHeight(height);
        return result;
    }

    base::Context context;
    stage::TestStage stage;
};

TEST_F(ViewSkinsTest, CentresTheTitleBetweenTheButtonsAsFarAsTheyLeaveRoom) {
    struct Case {
        const char* what;
        double left, right;  // widths of the buttons
        std::size_t letters;
        double x, width;  // 7 a letter, 5 around them
    };
    // A title of 5 letters is 7 * 5 + 5 = 40 wide. With buttons at both sides it is centred
    // between them: (100 + 280) / 2 - 20 = 170. With buttons at one side it is centred in the
    // whole bar, (320 - 40) / 2 = 140, unless it would come closer than 10 to them: buttons of 160
    // push it to 170. Between two of 100 there remain 320 - 200 - 2 * 10 = 100, too few for 20
    // letters.
    constexpr Case cases[] = {
        {"alone", 0, 0, 5, 140, 40},
        {"between both", 100, 40, 5, 170, 40},
        {"over the whole bar", 100, 0, 5, 140, 40},
        {"pushed to the right", 160, 0, 5, 170, 40},
        {"pushed to the left", 0, 160, 5, 110, 40},
        {"shortened at both sides", 100, 100, 20, 110, 100},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        auto bar = make<LogoActionBar>();
        bar->setLogoVisible(false);
        bar->setStyle("titleAlign", "center");
        bar->setTitle(std::string(each.letters, 'W'));
        if (each.left > 0) bar->setNavigationContent({box(each.left, 41)});
        if (each.right > 0) bar->setActionContent({box(each.right, 41)});
        bar->setWidth(320);
        stage.show(bar);
        auto* text = stage.findText(bar->title());
        ASSERT_TRUE(text);
        EXPECT_EQ(text->localToGlobal({}).x, each.x);
        EXPECT_EQ(text->asComponent()->width(), each.width);
        EXPECT_EQ(bar->height(), 42);
        // Several cases have the same title, so a bar left on the stage could be found in place of
        // the next one.
        stage.application->removeElement(*bar);
    }
}

class PlainScreen final : public BaseView {
public:
    PlainScreen() { setTitle("Settings"); }
};

TEST_F(ViewSkinsTest, ShowsTheLogoOnPagesThatWantIt) {
    auto navigator = make<EntViewNavigator>();
    navigator->setPercentWidth(100);
    navigator->setPercentHeight(100);
    navigator->setFirstView(stage::viewClass<PlainScreen>());
    stage.show(navigator);
    auto& page = dynamic_cast<BaseView&>(*navigator->activeView());
    // The title follows the logo, with a margin of 10 on each side of it. Without the logo it
    // moves to the first margin.
    EXPECT_EQ(stage.visibleText("Settings").localToGlobal({}).x, 10 + 17 + 10);
    page.setLogoVisible(false);
    page.setTitle("About");
    stage.settle();
    EXPECT_EQ(stage.visibleText("About").localToGlobal({}).x, 10);
}

TEST_F(ViewSkinsTest, GivesAPopupTheWidthOfThePhoneAndItsContentTheRest) {
    auto popup = make<PopupDialogView>();
    popup->setTitle("Question");
    const auto content = box(50, 60), actions = box(50, 70);
    popup->setContent(content);
    popup->setActionContent(actions);
    popup->onControllerInitialized();
    stage->popups().add(popup, nullptr, true);
    stage->popups().center(*popup);
    // The height of the title is measured, because the sums below depend on it.
    const double title = stage.visibleText("Question").asComponent()->height();
    EXPECT_EQ(popup->width(), 320 - 2 * 16);
    EXPECT_EQ(popup->height(), 10 + 3 + title + 9 + 60 + 70);  // the buttons may be higher than their usual strip
    EXPECT_EQ(content->position(), (base::Point{5, 10 + 3 + title + 9}));
    EXPECT_EQ(content->width(), popup->width() - 10);
    EXPECT_EQ(actions->y(), content->y() + 60);

    // Content that is too high must not push the buttons out. The popup stops at the screen height
    // less its margins, 480 - 2 * 16 = 448, the buttons keep their height at the bottom, and the
    // content gets what remains.
    content->setHeight(5000);
    stage->popups().center(*popup);
    EXPECT_EQ(popup->height(), 480 - 2 * 16);
    EXPECT_EQ(actions->y() + actions->height(), popup->height());
    EXPECT_EQ(content->height(), actions->y() - content->y());

    stage->resize({1600, 900});
    stage.frame();
    // The width follows the shorter side, also when the screen lies on its side: 320 - 32 = 288,
    // not 480 - 32.
    stage->resize({480, 320});
    stage.frame();
    EXPECT_EQ(popup->width(), 320 - 2 * 16);
    stage->resize({480, 200});
    stage.frame();
    EXPECT_EQ(popup->width(), 320 - 2 * 16);  // a keyboard makes it no narrower
}

TEST_F(ViewSkinsTest, TheBusyIndicatorCoversNoText) {
    auto page = make<BaseView>();
    page->setPercentWidth(100);
    page->setPercentHeight(100);
    stage.show(page);
    // The indicator is the last child of the page while it is busy. It is switched off before
    // returning, so that the next call places it anew around the text as it is then.
    const auto topOfIndicator = [&] {
        stage.settle();
        page->setBusy(true);
        stage.settle();
        const double top = page->children().back()->y();
        page->setBusy(false);
        return top;
    };
    const double height = 6 + 2 * 4, middle = (480 - height) / 2;
    EXPECT_EQ(topOfIndicator(), middle);
    auto text = make<stage::Label>("A long text across the page");
    text->setPosition({100, 240});
    page->addElement(text);
    // The text crosses the middle at y 240, so the indicator has to move above it. Its lower edge
    // may reach 2 into the box of the label.
    EXPECT_LE(topOfIndicator() + height, 240 + 2);
    text->setPosition({220, 240});  // beside it
    EXPECT_EQ(topOfIndicator(), middle);
}

TEST_F(ViewSkinsTest, CentresAShortMessageAndWrapsALongOne) {
    for (const char* text :
         {"Sure?", "An answer that takes more than one line on a phone of this width, and says a lot."}) {
        auto alert = MobileAlert::create(text, AlertResult::YES | AlertResult::NO);
        stage->popups().add(alert, nullptr, true);
        stage->popups().center(*alert);
        const auto& label = *stage.findText(text)->asComponent();
        EXPECT_EQ(alert->width(), 320 - 2 * 16);
        // The short text keeps its own width, 5 letters of 6 plus 5 around them, while the long
        // one takes the alert less 30. A line is 15 high, with 3 between two lines and 4 around
        // them, so the labels are 19 and 37 high.
        const bool isLong = std::string_view(text).size() > 10;
        EXPECT_EQ(label.width(), isLong ? alert->width() - 30 : 5 * 6 + 5);
        EXPECT_EQ(label.height(), isLong ? 15 * 2 + 3 + 4 : 15 + 4);
        // The alert adds fixed strips above and below its text: 56 + 19 + 61 = 136 for the short
        // one, 154 for the long one.
        EXPECT_EQ(alert->height(), 56 + label.height() + 61);
        stage->popups().remove(*alert);
    }
}

}  // namespace
}  // namespace ui
