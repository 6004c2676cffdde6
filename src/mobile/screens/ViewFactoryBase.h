// Creates screens: pages and dialog pages, which are in a navigator, and popups and message boxes, which float over
// the application. Each layout has a table that gives the kind of each screen.
#pragma once

#include <span>

#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/ScreenRegistry.h"

namespace mobile {

struct ScreenRow {
    enum class Kind { page, dialogPage, popup, tradingDialog, callout };
    enum class Slide { none, page, dialog };  // `none` uses the navigator's default

    ScreenId screen;
    Kind kind;
    std::string_view logName;
    std::string_view viewId = {};  // of a dialog page; a page's controller has its own
    bool replace = false;          // takes the place of the page on top
    Slide slide = Slide::none;
};

class ViewFactoryBase : public IViewFactory {
public:
    // The registry may be filled until the first screen is made. `defaultRows` apply to the screens that `rows`
    // lacks.
    ViewFactoryBase(stage::ViewNavigator& navigator, const ScreenRegistry& screens, std::span<const ScreenRow> rows,
                    std::span<const ScreenRow> defaultRows = {})
        : mNavigator(navigator), mScreens(screens), mRows(rows), mDefaultRows(defaultRows) {}

    bool has(ScreenId screen) const override { return mScreens.find(screen) != nullptr; }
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
    struct Opening {  // overrides how the row says that a page is opened
        stage::ViewNavigator* navigator = nullptr;
        Transition transition;
        bool replace = false;
    };
    MadeController create(ScreenId screen, const Opening& opening);
    MadeController makeScreen(ScreenId screen) override { return create(screen, Opening()); }
    MadeController makeScreenOn(ScreenId screen, stage::ViewNavigator& navigator) override {
        return create(screen, {.navigator = &navigator});
    }
    void showMade(const MadeController& made, Transition open) override {
        showDialog(made.dialog, nullptr, std::move(open));
    }
    stage::ViewNavigator& rootNavigator() const { return mNavigator; }

private:
    const ScreenRow* findRow(ScreenId screen) const;
    void showPage(const ScreenRow& row, const ScreenRegistry::Maker& maker, const MadeController& made,
                  const Opening& opening);
    Transition transitionOf(const ScreenRow& row) const;

    stage::ViewNavigator& mNavigator;
    const ScreenRegistry& mScreens;
    const std::span<const ScreenRow> mRows, mDefaultRows;
    std::shared_ptr<ui::DialogEnvironment> mEnvironment;
};

}  // namespace mobile
