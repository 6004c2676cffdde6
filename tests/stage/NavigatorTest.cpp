#include <gmock/gmock.h>

#include "stage/FocusManager.h"
#include "stage/Skin.h"
#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "stage/navigation/ViewTransition.h"
#include "stage/text/TextInput.h"

namespace stage {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// What a page's controller is to the navigator; it notes what happens to the page.
struct PageData : base::EventDispatcher {
    PageData(std::string name, std::vector<std::string>& log) : name(std::move(name)), log(log) {}

    void note(const char* what) { log.push_back(name + " " + what); }

    std::string name;
    std::vector<std::string>& log;
    std::function<void(View&)> onInitialize;
    std::string policy = "auto";
    std::weak_ptr<View> view;
};

class NotedView : public View {
public:
    NotedView() {
        const auto noted = [this](base::EventType<base::Event> type) {
            keep(subscribe(type, [this, type](base::Event&) { owner().note(type.name); }));
        };
        for (const auto type : {removing, removed, viewActivate}) noted(type);
        keep(subscribe(initialize, [this](base::Event&) {
            owner().note("initialize");
            setTitle(owner().name);
            setDestructionPolicy(owner().policy);
            if (owner().onInitialize) owner().onInitialize(*this);
        }));
        keep(subscribe(removedFromStage, [this](base::Event&) {
            callLater([this] {
                if (stage()) return;
                owner().note("finalized");
                EXPECT_NE(navigator(), nullptr);
                dispatch(base::Event(viewDestroy, true));
            });
        }));
    }
    void setData(ViewData data) override {
        View::setData(std::move(data));
        owner().note("made");
        owner().view = std::static_pointer_cast<View>(shared_from_this());
    }

    static constexpr base::EventType<base::Event> viewDestroy{"viewDestroy"};

private:
    PageData& owner() const { return static_cast<PageData&>(*data()); }
};

class NavigatorTest : public testing::Test {
protected:
    NavigatorTest() {
        navigator = make<ViewNavigator>();
        navigator->setPercentWidth(100);
        navigator->setPercentHeight(100);
        navigator->setTransitionsEnabled(false);
        stage.show(navigator);
    }
    std::shared_ptr<PageData> page(std::string name) { return std::make_shared<PageData>(std::move(name), log); }
    void push(std::shared_ptr<PageData> data) { navigator->push(viewClass<NotedView>(), std::move(data)); }
    void show(std::initializer_list<std::shared_ptr<PageData>> pages) {
        for (auto& each : pages) push(each);
        stage.settle();
        log.clear();
    }
    std::string shown() const { return navigator->activeView() ? navigator->activeView()->title() : "none"; }

    std::vector<std::string> log;
    TestStage stage;
    std::shared_ptr<ViewNavigator> navigator;
};

TEST_F(NavigatorTest, ChangesPagesInTheNextFrameAndInThisOrder) {
    navigator->setFirstView(viewClass<NotedView>(), page("wrong"));
    navigator->setFirstView(viewClass<NotedView>(), page("first"));
    stage.settle();
    EXPECT_THAT(log, ElementsAre("first made", "first initialize", "first viewActivate"));
    log.clear();

    auto length = navigator->subscribe(lengthChanged, [&](base::Event&) {
        log.push_back("length " + std::to_string(navigator->length()) + " of " + shown());
    });
    auto complete = navigator->subscribe(viewChangeComplete, [&](base::Event&) { log.push_back("complete"); });
    push(page("second"));
    EXPECT_EQ(navigator->length(), 1u);
    EXPECT_EQ(shown(), "first");
    EXPECT_THAT(log, IsEmpty());

    stage.frame();
    EXPECT_THAT(log, ElementsAre("length 2 of first", "first removing", "second made", "second initialize",
                                 "first removed", "second viewActivate", "complete"));
    log.clear();
    stage.frame();
    EXPECT_THAT(log, ElementsAre("first finalized"));
}

TEST_F(NavigatorTest, AppliesAllThatWasAskedForAtOnceAndNeverMakesThePagesBetween) {
    show({page("a"), page("b"), page("c")});
    EXPECT_EQ(navigator->length(), 3u);
    navigator->pop();
    navigator->pop();
    stage.settle();
    EXPECT_THAT(log,
                ElementsAre("c removing", "a made", "a initialize", "c removed", "a viewActivate", "c finalized"));

    struct Case {
        const char* what;
        std::function<void()> ask;
        const char* shown;
        std::size_t length;
    };
    const Case cases[] = {
        {"replace on an empty stack",
         [&] {
             navigator->popAll();
             navigator->replace(viewClass<NotedView>(), page("d"));
         },
         "d", 1},
        {"pop and push",
         [&] {
             push(page("e"));
             push(page("f"));
             navigator->pop();
             push(page("g"));
         },
         "g", 3},
        {"pop to the first", [&] { navigator->popToFirst(); }, "d", 1},
        {"pops after that",
         [&] {
             push(page("h"));
             navigator->popToFirst();
             navigator->pop();
         },
         "d", 1},
        {"first view while others are there", [&] { navigator->setFirstView(viewClass<NotedView>(), page("x")); },
         "d", 1},
        {"pop on an empty stack",
         [&] {
             navigator->popAll();
             navigator->pop();
         },
         "none", 0},
        {"first view after all have gone",
         [&] {
             push(page("h"));
             navigator->popAll();
             navigator->setFirstView(viewClass<NotedView>(), page("i"));
         },
         "i", 1},
    };
    for (auto& each : cases) {
        each.ask();
        stage.settle();
        EXPECT_EQ(shown(), each.shown) << each.what;
        EXPECT_EQ(navigator->length(), each.length) << each.what;
    }
}

TEST_F(NavigatorTest, MakesACoveredPageAnewFromItsDataUnlessItIsToBeKept) {
    for (const bool kept : {false, true}) {
        auto covered = page("covered");
        covered->policy = kept ? "never" : "auto";
        show({covered});
        const auto before = covered->view.lock();
        push(page("over"));
        stage.settle();
        log.clear();
        navigator->pop();
        stage.settle();
        EXPECT_EQ(navigator->activeView() == before.get(), kept);
        EXPECT_EQ(navigator->activeView()->data(), covered);
        EXPECT_EQ(log[1], kept ? "over removed" : "covered made");
        EXPECT_EQ(log.back(), "over finalized");
    }
}

TEST_F(NavigatorTest, ReceivesEventsOfAPageThatIsAlreadyClosed) {
    int heard = 0;
    auto destroyed = navigator->subscribe(NotedView::viewDestroy, [&](base::Event&) { ++heard; });
    auto gone = page("gone");
    show({page("a"), gone});
    navigator->pop();
    stage.settle();
    EXPECT_EQ(heard, 1);
    EXPECT_TRUE(gone->view.expired());
}

TEST_F(NavigatorTest, CarriesOutChangesAtOnceWhenValidated) {
    push(page("a"));
    navigator->validateNow();
    EXPECT_THAT(log, ElementsAre("a made", "a initialize", "a viewActivate"));
    EXPECT_EQ(navigator->activeView()->width(), 320);

    navigator->setTransitionsEnabled(true);
    push(page("b"));
    navigator->validateNow();
    EXPECT_EQ(log.back(), "b initialize");  // on its way in
    navigator->pop();
    navigator->validateNow();
    EXPECT_EQ(shown(), "a");
    EXPECT_EQ(log[log.size() - 3], "b removing");  // after it had arrived
    stage.settle();
    EXPECT_EQ(log.back(), "b finalized");
}

TEST_F(NavigatorTest, LetsAPageCloseItselfWhileItComes) {
    auto hasty = page("hasty");
    hasty->onInitialize = [&](View& view) {
        EXPECT_EQ(view.navigator()->activeView(), &view);
        view.navigator()->validateNow();  // nothing: it is in the middle of this change
        view.navigator()->pop();
    };
    show({page("a")});
    push(hasty);
    stage.frame();
    EXPECT_EQ(shown(), "hasty");
    stage.frame();
    EXPECT_EQ(shown(), "a");
    EXPECT_EQ(navigator->length(), 1u);
}

TEST_F(NavigatorTest, ContinuesWhenAPageFails) {
    show({page("a")});
    auto broken = page("broken");
    broken->onInitialize = [](View&) { throw std::runtime_error("no data"); };
    push(broken);
    EXPECT_THROW(stage.frame(), std::runtime_error);
    stage.settle();
    EXPECT_EQ(shown(), "broken");
    stage.back();
    stage.settle();
    EXPECT_EQ(shown(), "a");
}

TEST_F(NavigatorTest, PopsWithTheBackKeyUnlessThePagePreventsIt) {
    show({page("a"), page("b"), page("c")});
    {
        auto stays =
            navigator->activeView()->subscribe(backKey, [](base::Event& event) { event.preventDefault(); });
        stage.back();
        EXPECT_EQ(shown(), "c");
    }
    {
        const Hold lock = stage->lock();
        stage.back();
        EXPECT_EQ(shown(), "c");
    }
    stage->back();
    stage->back();  // the same page, which is going already
    stage.settle();
    EXPECT_EQ(shown(), "b");
    stage.back();
    stage.back();
    stage.settle();
    EXPECT_EQ(shown(), "a");
}

TEST_F(NavigatorTest, CommitsWhatWasTypedBeforeThePageCloses) {
    auto form = page("form");
    form->onInitialize = [](View& view) {
        auto field = make<TextInput>();
        field->setId("field");
        view.addElement(field);
    };
    show({form});
    auto* field = stage.find<TextInput>("field");
    stage.tap(*field);
    ASSERT_EQ(stage->focus().focused(), field);
    auto left = field->subscribe(focusOut, [&](FocusEvent&) { log.push_back("committed"); });
    push(page("next"));
    stage.frame();
    EXPECT_THAT(log, ElementsAre("committed", "form removing", "next made", "next initialize", "form removed",
                                 "next viewActivate"));
}

TEST_F(NavigatorTest, ShowsInTheActionBarWhatThePageWants) {
    auto button = [](const char* label) {
        auto result = make<Button>();
        result->setLabel(label);
        return result;
    };
    auto a = page("Rates"), b = page("Settings");
    b->onInitialize = [&](View& view) { view.setNavigationContent({button("Back")}); };
    show({a, b});
    EXPECT_THAT(stage.visibleTexts(*navigator->actionBar()), testing::UnorderedElementsAre("Back", "Settings"));
    EXPECT_EQ(navigator->actionBar()->skin()->state(), "titleWithNavigation");

    auto& view = *navigator->activeView();
    view.setTitle("About");
    view.setActionContent({button("Share")});
    stage.settle();
    EXPECT_THAT(stage.visibleTexts(*navigator->actionBar()),
                testing::UnorderedElementsAre("Back", "About", "Share"));
    EXPECT_EQ(navigator->actionBar()->skin()->state(), "titleWithNavigationAndAction");
    EXPECT_EQ(view.height(), 480 - 42);

    view.setOverlayControls(true);
    stage.settle();
    EXPECT_EQ(navigator->skin()->state(), "portraitAndOverlay");
    EXPECT_EQ(view.height(), 480);
    view.setActionBarVisible(false);
    view.setOverlayControls(false);
    stage->resize({480, 320});
    stage.settle();
    EXPECT_EQ(navigator->skin()->state(), "landscape");
    EXPECT_EQ(view.height(), 320);

    navigator->pop();
    stage.settle();
    EXPECT_THAT(stage.visibleTexts(*navigator->actionBar()), ElementsAre("Rates"));
}

}  // namespace
}  // namespace stage
