// Pages come and go, popups open, fingers touch whatever lies there, in any order: afterwards the screen must stand
// as if nothing had happened.
#include <gtest/gtest.h>

#include <random>

#include "stage/Skin.h"
#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "stage/controls/List.h"
#include "stage/navigation/DialogSlideViewTransition.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "stage/text/TextInput.h"

#include "base/Record.h"

namespace stage {
namespace {

std::shared_ptr<base::ObservableList> manyRows() {
    auto rows = std::make_shared<base::ObservableList>();
    for (int i = 0; i < 40; ++i) {
        rows->add(std::make_shared<base::Record>(
            std::vector<base::Record::Field>{{"label", "Row " + std::to_string(i)}}));
    }
    return rows;
}

// A field, a button that closes the page, and a list that scrolls.
class BusyPage : public View {
public:
    BusyPage() {
        setTitle("Page");
        auto field = make<TextInput>();
        field->setWidth(200);
        addElement(field);
        auto close = make<Button>();
        close->setPosition({0, 50});
        close->setLabel("Close");
        close->keep(close->subscribe(click, [this](PointerEvent&) {
            if (navigator()->length() > 1) navigator()->pop(DialogSlideViewTransition::closing());
        }));
        addElement(close);
        auto list = make<List>();
        list->setDataProvider(manyRows());
        list->setTop(100);
        list->setBottom(0);
        list->setLeft(0);
        list->setRight(0);
        addElement(list);
    }
};
class BarelessBusyPage final : public BusyPage {
public:
    BarelessBusyPage() { setActionBarVisible(false); }
};
class OverlaidBusyPage final : public BusyPage {
public:
    OverlaidBusyPage() {
        setOverlayControls(true);
        setDestructionPolicy("never");
    }
};

class DisturbedPages {
public:
    explicit DisturbedPages(unsigned seed) : mRandom(seed) {
        mNavigator->setPercentWidth(100);
        mNavigator->setPercentHeight(100);
        mNavigator->setFirstView(viewClass<BusyPage>());
        mStage.show(mNavigator);
        mStage.settle();
    }

    void disturb(int steps) {
        for (; steps > 0; --steps) step();
        while (!mPopups.empty()) closePopup();
        mLock.end();
        mStage.cancel();
        mStage->resize({320, 480});
        mStage.settle();
        if (mNavigator->length() > 0) return;  // two pops in a row may have taken the last page
        mNavigator->push(viewClass<BusyPage>());
        mStage.settle();
    }

    void check() {
        auto* page = mNavigator->activeView();
        ASSERT_TRUE(page);
        EXPECT_EQ(page->stage(), &*mStage);
        const auto& room = *mNavigator->contentGroup();
        EXPECT_EQ(room.children().size(), 1u);
        EXPECT_TRUE(room.includeInLayout() && room.pointerChildren());
        EXPECT_FALSE(page->cachedAsBitmap() || page->opaqueBackground() || mNavigator->clip());
        const double top = page->actionBarVisible() && !page->overlayControls() ? 42 : 0;
        EXPECT_EQ(page->localToGlobal({}), (Point{0, top}));
        EXPECT_EQ(page->height(), 480 - top);
        const auto& bar = *mNavigator->actionBar();
        EXPECT_EQ(bar.visible(), page->actionBarVisible());
        EXPECT_EQ(bar.localToGlobal({}), Point{});
        EXPECT_FALSE(bar.cachedAsBitmap());
        EXPECT_EQ(mNavigator->skin()->children().size(), 2u);

        mStage.tap(Point{20, 470});  // its list takes the finger as ever
        EXPECT_GE(dynamic_cast<List&>(*page->contentGroup()->children().back()).selectedIndex(), 0);
    }

private:
    int any(int count) { return std::uniform_int_distribution(0, count - 1)(mRandom); }
    Point anywhere() { return {static_cast<double>(any(320)), static_cast<double>(any(480))}; }

    ViewClass anyPage() {
        constexpr ViewClass classes[] = {viewClass<BusyPage>(), viewClass<BarelessBusyPage>(),
                                         viewClass<OverlaidBusyPage>()};
        return classes[any(3)];
    }
    std::shared_ptr<ViewTransition> anyTransition() {
        if (any(3) == 0) return nullptr;
        return std::make_shared<SlideViewTransition>(static_cast<SlideMode>(any(3)),
                                                     static_cast<SlideDirection>(any(4)));
    }
    void closePopup() {
        mStage->popups().remove(*mPopups.back());
        mPopups.pop_back();
    }

    void step() {
        switch (any(16)) {
            case 0:
                return mNavigator->push(anyPage(), {}, anyTransition());
            case 1:
                return mNavigator->replace(anyPage(), {}, anyTransition());
            case 2:
                if (mNavigator->length() > 1) mNavigator->pop(anyTransition());
                return;
            case 3:
                return mNavigator->popToFirst(anyTransition());
            case 4:
                return mNavigator->validateNow();
            case 5:
                return mNavigator->setTransitionsEnabled(any(4) != 0);
            case 6:
                mPopups.push_back(make<Button>());
                mStage->popups().add(mPopups.back(), mNavigator.get(), any(2) == 0);
                return mStage->popups().center(*mPopups.back());
            case 7:
                return mPopups.empty() ? void() : closePopup();
            case 8:
                if (any(2))
                    mLock = mStage->lock();
                else
                    mLock.end();
                return;
            case 9:
                return mStage->resize(any(2) ? Size{480, 320} : Size{320, 480});
            case 10:
                return mStage.back();
            case 11:
                return mStage.press(anywhere());
            case 12:
                return any(4) ? mStage.release() : mStage.cancel();
            case 13:
                return mStage.moveTo(anywhere());
            default:
                return mStage.advance(any(200));
        }
    }

    std::mt19937 mRandom;
    TestStage mStage;
    std::shared_ptr<ViewNavigator> mNavigator = make<ViewNavigator>();
    std::vector<std::shared_ptr<Button>> mPopups;
    Hold mLock;
};

TEST(DisturbedPagesTest, TheScreenEndsUpAsIfNothingHadHappened) {
    for (unsigned seed = 1; seed <= 15; ++seed) {
        SCOPED_TRACE(seed);
        DisturbedPages pages(seed);
        pages.disturb(60);
        pages.check();
        if (testing::Test::HasFailure()) return;
    }
}

}  // namespace
}  // namespace stage
