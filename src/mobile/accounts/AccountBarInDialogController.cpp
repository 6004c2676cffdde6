/*
 * Slides the account bar in and out of a view when a button is clicked. A click flips mVisible and
 * starts a slide to 0 or to minus the bar's height; when a slide ends, the flag decides whether
 * the bar stays a child of the view.
 */
#include "mobile/accounts/AccountBarInDialogController.h"

#include "mobile/accounts/DropDownBar.h"

namespace mobile {

AccountBarInDialogController::AccountBarInDialogController(stage::Component& view, std::shared_ptr<DropDownBar> bar,
                                                           std::shared_ptr<stage::Button> accountButton,
                                                           std::shared_ptr<net::ITradingSession> session,
                                                           ViewConfig& viewConfig,
                                                           const AccountRowControllerFactory& rowControllers)
    : AccountBarController(view, std::move(bar), std::move(session), viewConfig, rowControllers),
      mView(view),
      mAccountButton(std::move(accountButton)) {}

AccountBarInDialogController::~AccountBarInDialogController() = default;

void AccountBarInDialogController::initialize() {
    AccountBarController::initialize();
    if (!mAccountButton) return;
    mClick = mAccountButton->subscribe(stage::click, [this](stage::PointerEvent&) {
        mVisible = !mVisible;
        mVisible ? show() : slideTo(-bar().height());
    });
}

void AccountBarInDialogController::finalize() {
    // The slide's callbacks use this controller and the bar, so it goes before the base class lets
    // go of the bar.
    mSlide.reset();
    mClick.end();
    AccountBarController::finalize();
}

void AccountBarInDialogController::show() {
    // Hidden while it is added, measured and put above the top edge, so it does not flash at its
    // old place.
    bar().setVisible(false);
    if (bar().parent() != &mView) mView.addChild(bar().shared_from_this());
    // Validates first, so that the preferred height read next is up to date.
    bar().validateNow();
    const double height = bar().preferredHeight();
    bar().setLayoutBounds({0, -height, mView.width(), height});
    bar().setVisible(true);
    slideTo(0);
}

void AccountBarInDialogController::slideTo(double y) {
    mSlide = std::make_unique<stage::Animation>(*mView.stage(), 200, stage::sineEasing(0.5));
    // Starts from the current position, so a click during the slide in turns the bar back from
    // where it is.
    mSlide->animate(bar().y(), y, [this](double now) {
        bar().setY(now);
        // With a height of 60 and y at -20, the clip is {0, 20, width, 40}: the lower 40 units
        // show, starting at the view's top edge.
        bar().setClip(
            stage::Rect{0, -now, bar().width(), bar().height() + now});  // not over what is above the page
    });
    mSlide->onEnd = [this] {
        if (!mVisible) bar().removeFromParent();
    };
    mSlide->play();
}

}  // namespace mobile
