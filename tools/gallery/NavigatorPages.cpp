#include "gallery/Page.h"
#include "stage/DialogSlideViewTransition.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/StageStyles.h"
#include "stage/TextInput.h"
#include "stage/View.h"
#include "stage/ViewNavigator.h"

namespace gallery {

namespace {

using stage::make;

std::shared_ptr<stage::Button> action(std::string label, std::function<void(stage::Button&)> run) {
    auto button = make<stage::Button>();
    button->setLabel(std::move(label));
    button->keep(button->subscribe(stage::click, [run = std::move(run), button = button.get()](stage::PointerEvent&) {
        run(*button);
    }));
    return button;
}

std::shared_ptr<stage::Button> barButton(std::string label, const char* icon, std::function<void(stage::Button&)> run) {
    auto button = action(std::move(label), std::move(run));
    button->setStyleName("actionBarButton");
    button->setIcon(stage::StyleImage{
        std::string("icons/") + icon + "@" + std::to_string(static_cast<int>(scaled(40))) + "#B3BECC", {}});
    return button;
}

std::shared_ptr<stage::Group> centred() {
    auto group = make<stage::Group>();
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(scaled(12));
    layout->setPadding(scaled(20));
    layout->setHorizontalAlign(stage::Align::stretch);
    group->setLayout(layout);
    group->setPercentWidth(100);
    group->setPercentHeight(100);
    return group;
}

// Each page opens the next one in another way.
class SamplePage : public stage::View {
protected:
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
        setNavigationContent({barButton("Back", "back", [this](stage::Button&) { close(); })});
        keep(subscribe(stage::backKey, [this](base::Event& event) {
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
    void close() { navigator()->pop(stage::DialogSlideViewTransition::closing()); }
};

class SampleFullPage final : public SamplePage {
public:
    SampleFullPage() {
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
        setNavigationContent({barButton("", "account", [](stage::Button&) {})});
        setActionContent({barButton("", "logout", [](stage::Button&) {})});
        auto group = centred();
        const auto open = +[]() -> std::shared_ptr<stage::ViewTransition> {
            return stage::DialogSlideViewTransition::opening();
        };
        addWay(*group, "Open a dialog page", open, stage::viewClass<SampleDialog>());
        addWay(*group, "Slide to a page without bar", nullptr, stage::viewClass<SampleFullPage>());
        addElement(group);
    }
};

void addNavigator(stage::Group& column) {
    auto navigator = make<stage::ViewNavigator>();
    navigator->setPercentWidth(100);
    navigator->setHeight(scaled(420));
    navigator->setFirstView(stage::viewClass<SampleFirstPage>());
    column.addChild(navigator);
}

std::shared_ptr<stage::SkinnableContainer> popup(std::function<void(stage::Button&)> answer) {
    auto popup = make<stage::SkinnableContainer>();
    popup->setStyleName("popup");
    popup->setWidth(scaled(574));
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(scaled(12));
    layout->setPadding({scaled(32), scaled(28), scaled(32), scaled(12)});
    layout->setHorizontalAlign(stage::Align::stretch);
    popup->setLayout(layout);
    const auto add = [&](const char* text, double size, const char* weight, base::Colour colour) {
        auto label = make<stage::Label>(text);
        label->setMaxDisplayedLines(0);
        label->setStyle("fontSize", scaled(size));
        label->setStyle("fontWeight", weight);
        label->setStyle("color", colour);
        popup->addElement(label);
    };
    add("Open position", 30, "medium", stage::look::text1);
    add("The dealer offers a new rate.", 24, "normal", stage::look::text2);
    add("1.27118", 64, "medium", stage::look::text1);
    auto buttons = row(10);
    for (const char* label : {"Reject", "Accept"}) {
        auto button = action(label, answer);
        if (std::string_view(label) == "Accept") button->setStyleName("primary");
        button->setPercentWidth(100);
        buttons->addChild(button);
    }
    popup->addElement(buttons);
    return popup;
}

void addPopups(stage::Group& column) {
    column.addChild(popup([](stage::Button&) {}));
    column.addChild(action("Ask in front of everything", [](stage::Button& button) {
        auto& display = *button.stage();
        auto lock = std::make_shared<stage::Hold>(display.lock());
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
