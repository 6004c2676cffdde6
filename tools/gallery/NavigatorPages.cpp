/*
 * Shows a working view navigator with small sample pages, and popups both lying in the column and
 * in front of the stage. The first page pushes the others onto its navigator, and each of those
 * pops itself to return. The page classes stand in reverse order of use, because a page can name
 * only classes defined before it. The popup that opens in front also holds a lock on the stage
 * from the click until it is answered.
 */
#include "gallery/Page.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/navigation/DialogSlideViewTransition.h"
#include "stage/styles/Look.h"
#include "stage/text/TextInput.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/controls/tabs/EntViewNavigator.h"
#include "ui/controls/views/MobileAlert.h"
#include "ui/controls/views/PopupDialogView.h"

namespace gallery {

namespace {

using stage::make;

// The callback receives the button it belongs to, which gives it a way to the stage without
// capturing anything. The button keeps the subscription, so the lambda holds a raw pointer to it
// and not a shared one that would keep it alive for good.
std::shared_ptr<stage::Button> action(std::string label, std::function<void(stage::Button&)> run) {
    auto button = make<stage::Button>();
    button->setLabel(std::move(label));
    button->keep(button->subscribe(
        stage::click, [run = std::move(run), button = button.get()](stage::PointerEvent&) { run(*button); }));
    return button;
}

std::shared_ptr<stage::Button> barButton(const char* icon) {
    auto button = make<stage::Button>();
    button->setStyleName("actionBarButton");
    // The size and the colour are part of the image's name: "account" at density 320 becomes
    // "icons/account@40#B3BECC". The cast keeps decimals out of it.
    button->setIcon(stage::StyleImage{
        std::string("icons/") + icon + "@" + std::to_string(static_cast<int>(scaled(40))) + "#B3BECC", {}});
    return button;
}

std::shared_ptr<stage::Group> centred() {
    auto group = make<stage::Group>();
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(scaled(12));
    layout->setPadding(scaled(20));
    // Children are stretched over the width between the paddings, so fields and buttons need no
    // width of their own.
    layout->setHorizontalAlign(stage::Align::stretch);
    group->setLayout(layout);
    group->setPercentWidth(100);
    group->setPercentHeight(100);
    return group;
}

// Each page opens the next one in another way.
class SamplePage : public ui::BaseView {
protected:
    // Takes a function that makes the transition, not a transition, so that every push gets a new
    // one. With a null function, the push is given no transition. The navigator is looked up at
    // the click, as the page has none yet while its constructor runs.
    void addWay(stage::Group& group, const char* label, std::shared_ptr<stage::ViewTransition> (*transition)(),
                stage::ViewClass next) {
        group.addChild(action(label, [this, transition, next](stage::Button&) {
            navigator()->push(next, {}, transition ? transition() : nullptr);
        }));
    }
};

class SampleDialog final : public SamplePage {
public:
    SampleDialog() {
        setTitle("Dialog page");
        setLogoVisible(false);
        // The button and the back key both go through close, so both leave with the same
        // transition.
        auto back = action("Back", [this](stage::Button&) { close(); });
        back->setStyleName("backButton");
        setNavigationContent({back, make<ui::ActionBarSeparator>()});
        keep(subscribe(stage::backKey, [this](base::Event& event) {
            // Stops the default handling of the key, as the page has already dealt with it by
            // closing itself.
            event.preventDefault();
            close();
        }));
        auto group = centred();
        auto field = make<stage::TextInput>();
        field->setPrompt("Type something");
        group->addChild(field);
        addElement(group);
    }

private:
    // The counterpart of the opening transition with which the first page pushes this one.
    void close() { navigator()->pop(stage::DialogSlideViewTransition::closing()); }
};

class SampleFullPage final : public SamplePage {
public:
    SampleFullPage() {
        // With the bar hidden there is no place for navigation content, so the way back is a
        // button within the page.
        setActionBarVisible(false);
        auto group = centred();
        group->addChild(make<stage::Label>("A page without action bar"));
        group->addChild(action("Back", [this](stage::Button&) { navigator()->pop(); }));
        addElement(group);
    }
};

class SampleFirstPage final : public SamplePage {
public:
    SampleFirstPage() {
        setTitle("Trading");
        setNavigationContent({barButton("account"), make<ui::ActionBarSeparator>()});
        setActionContent({make<ui::ActionBarSeparator>(), barButton("logout")});
        auto group = centred();
        // The plus turns the lambda into the plain function pointer that addWay takes. The written
        // return type converts the result to the base class, as the pointer's type has to match
        // exactly.
        const auto open =
            +[]() -> std::shared_ptr<stage::ViewTransition> { return stage::DialogSlideViewTransition::opening(); };
        addWay(*group, "Open a dialog page", open, stage::viewClass<SampleDialog>());
        addWay(*group, "Slide to a page without bar", nullptr, stage::viewClass<SampleFullPage>());
        addElement(group);
    }
};

void addNavigator(stage::Group& column) {
    auto navigator = make<ui::EntViewNavigator>();
    navigator->setPercentWidth(100);
    // The navigator gets a fixed height, since its pages take their height in percent and the
    // column grows with its contents.
    navigator->setHeight(scaled(420));
    navigator->setFirstView(stage::viewClass<SampleFirstPage>());
    column.addChild(navigator);
}

using Answer = std::function<void(stage::Button&)>;

// Both buttons run the same answer. A caller that has to tell Reject from Accept must look at the
// button it is given.
std::shared_ptr<stage::Group> popupButtons(const Answer& answer) {
    auto buttons = row(9);
    buttons->layoutAs<stage::HorizontalLayout>()->setPadding({0, scaled(9), 0, scaled(9)});
    for (const char* label : {"Reject", "Accept"}) {
        auto button = action(label, answer);
        // Compared as a string_view, because comparing the two char pointers would compare
        // addresses and not the text.
        button->setStyleName(std::string_view(label) == "Accept" ? "primary" : "popupButton");
        button->setHeight(scaled(70));
        // Both ask for the full width, so the row shares its space between them.
        button->setPercentWidth(100);
        buttons->addChild(button);
    }
    return buttons;
}

std::shared_ptr<ui::PopupDialogView> popup(const Answer& answer) {
    struct Line {
        const char *text, *weight;
        double size;
        base::Colour colour;
    };
    // The sizes are for density 320 and are converted where the labels are made.
    constexpr Line lines[] = {{"The dealer offers a new rate.", "normal", 24, stage::look::text2},
                              {"1.27118", "medium", 64, stage::look::text1},
                              {"3.8 s left to accept", "medium", 24, stage::look::warning}};
    auto content = make<stage::Group>();
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(0);
    layout->setPadding({scaled(23), 0, scaled(23), scaled(20)});
    content->setLayout(layout);
    for (const auto& line : lines) {
        auto label = make<stage::Label>(line.text);
        label->setStyle("fontSize", scaled(line.size));
        label->setStyle("fontWeight", line.weight);
        label->setStyle("color", line.colour);
        content->addChild(label);
    }
    auto popup = make<ui::PopupDialogView>();
    popup->setTitle("Open position");
    popup->setContent(content);
    popup->setActionContent(popupButtons(answer));
    // Called by hand, and last, when title, content and buttons are in place.
    popup->onControllerInitialized();
    return popup;
}

void addPopups(stage::Group& column) {
    // This one lies in the column like any other control, so its buttons do nothing.
    column.addChild(popup([](stage::Button&) {}));
    using Result = ui::AlertResult;
    auto alert = ui::MobileAlert::create("Your order was not filled: the market has moved away from its rate.",
                                         Result::YES | Result::NO);
    alert->setTitle("Try again?");
    column.addChild(alert);
    column.addChild(action("Ask in front of everything", [](stage::Button& button) {
        auto& display = *button.stage();
        // The lock is taken before the popup is built. It is shared because the answer is a
        // std::function, which has to be copyable, and each of the two buttons gets a copy.
        auto lock = std::make_shared<stage::Hold>(display.lock());
        // Ends the lock first and then removes the popup. The popup is found from the clicked
        // button, as the variable for it has no value yet when this lambda is made.
        auto asked = popup([lock](stage::Button& answer) {
            lock->end();
            auto& popups = answer.stage()->popups();
            popups.remove(*popups.popupOf(answer));
        });
        display.popups().add(asked, nullptr, true);
        display.popups().center(*asked);
    }));
}

}  // namespace

void addNavigatorSections(Sections& sections) {
    sections.insert(sections.end(), {{"Navigator and action bar", addNavigator}, {"Popup", addPopups}});
}

}  // namespace gallery
