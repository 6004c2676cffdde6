// Creates screens: pages and dialog pages, which are in a navigator, and popups and message boxes, which float over
// the application.
#pragma once

#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/ScreenRegistry.h"

namespace mobile {

// Common base of the view factories: it implements the part of `IViewFactory` that needs only a
// navigator and the registry. It keeps references to both, so they must outlive it.
class ViewFactoryBase : public IViewFactory {
public:
    // The registry may be filled until the first screen is made.
    ViewFactoryBase(stage::ViewNavigator& navigator, const ScreenRegistry& screens)
        : mNavigator(navigator), mScreens(screens) {}

    bool has(ScreenId screen) const override { return mScreens.find(screen) != nullptr; }
    // Null until `setupEnvironment` has been called.
    const std::shared_ptr<ui::DialogEnvironment>& environment() const override { return mEnvironment; }
    void setupEnvironment(std::shared_ptr<ui::TradingConfig> config, std::shared_ptr<net::ITradingSession> session,
                          std::shared_ptr<net::ITradingPlatform> platform) override;
    void finalizeViews() override;
    void showDialog(const std::shared_ptr<ui::IFXDialogController>& controller,
                    stage::ViewNavigator* navigator = nullptr, Transition open = {},
                    Transition close = {}) override;
    Transition pushPageTransition() const override;
    Transition popPageTransition() const override;

    Made<ViewControllerBase> loginRates(bool forward = true) override;
    Made<WebPageViewController> webView(bool replace = false) override;
    Made<SingleSelectionListViewController> listSelection(stage::ViewNavigator* navigator = nullptr) override;

protected:
    struct Opening {  // overrides how the registry says that a page is opened
        // Null stands for the root navigator.
        stage::ViewNavigator* navigator = nullptr;
        // Null stands for the slide named in the registry.
        Transition transition;
        // Can only add a replacement; false leaves the decision to the registry.
        bool replace = false;
    };
    // Makes the screen and, if it is a page, opens it at once. The result is empty for an
    // unregistered screen.
    MadeController create(ScreenId screen, const Opening& opening);
    MadeController makeScreen(ScreenId screen) override { return create(screen, Opening()); }
    // The navigator matters for pages only. A dialog page made this way still needs its navigator
    // in `showDialog`.
    MadeController makeScreenOn(ScreenId screen, stage::ViewNavigator& navigator) override {
        return create(screen, {.navigator = &navigator});
    }
    // Does nothing for a page, whose `dialog` is null, so it can follow `makeScreen` for either
    // sort of screen.
    void showMade(const MadeController& made, Transition open) override {
        showDialog(made.dialog, nullptr, std::move(open));
    }
    stage::ViewNavigator& rootNavigator() const { return mNavigator; }

private:
    void showPage(const ScreenRegistry::Maker& maker, const MadeController& made, const Opening& opening);
    Transition transitionOf(ScreenSlide slide) const;

    stage::ViewNavigator& mNavigator;
    const ScreenRegistry& mScreens;
    // Shared by the screens made here, and replaced as a whole by `setupEnvironment`.
    std::shared_ptr<ui::DialogEnvironment> mEnvironment;
};

}  // namespace mobile
