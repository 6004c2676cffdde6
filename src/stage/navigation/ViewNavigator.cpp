#include "stage/navigation/ViewNavigator.h"

#include <algorithm>

#include "stage/Animation.h"
#include "stage/Events.h"
#include "stage/FirstError.h"
#include "stage/FocusManager.h"
#include "stage/Stage.h"
#include "stage/UpdatePass.h"
#include "stage/navigation/SlideViewTransition.h"
#include "stage/navigation/TabbedNavigator.h"
#include "stage/navigation/View.h"

namespace stage {

namespace {

// Pages fill the navigator. Their positions are set by the transitions.
class PageLayout final : public Layout {
public:
    void measure() override {
        Size size;
        eachPage([&](Component& page) {
            size = {std::max(size.width, page.preferredWidth()), std::max(size.height, page.preferredHeight())};
        });
        target()->setMeasured(size.width, size.height);
    }
    void updateDisplayList(double width, double height) override {
        eachPage([&](Component& page) { page.setLayoutSize(width, height); });
        target()->setContentSize(width, height);
    }

private:
    template <class Visit>
    void eachPage(const Visit& visit) {
        for (std::size_t i = 0; i < target()->elementCount(); ++i) {
            if (auto* page = target()->elementAt(i); page->includeInLayout()) visit(*page);
        }
    }
};

}  // namespace

ViewNavigator::ViewNavigator()
    : mPushTransition(std::make_shared<SlideViewTransition>(SlideMode::push, SlideDirection::left)),
      mPopTransition(std::make_shared<SlideViewTransition>(SlideMode::push, SlideDirection::right)) {
    addStyleType("ViewNavigator");
    setLayout(std::make_shared<PageLayout>());
}

// The transition may belong to one of the pages that it moves, and would keep that page alive.
ViewNavigator::~ViewNavigator() {
    if (!mTransition) return;
    mTransition->mEffect.reset();
    mTransition->mStartView.reset();
    mTransition->mEndView.reset();
}

View* ViewNavigator::activeView() const { return mShown ? mShown->view.get() : nullptr; }

// ---- what is asked for

void ViewNavigator::setFirstView(ViewClass viewClass, ViewData data) {
    if (!mChanges.empty() && mChanges.back().kind == Change::Kind::first) mChanges.pop_back();
    ask(Change::Kind::first, pageOf(viewClass, std::move(data)), nullptr);
}

void ViewNavigator::push(ViewClass viewClass, ViewData data, Transition transition) {
    ask(Change::Kind::push, pageOf(viewClass, std::move(data)), std::move(transition), mPushTransition);
}

void ViewNavigator::replace(ViewClass viewClass, ViewData data, Transition transition) {
    ask(Change::Kind::replace, pageOf(viewClass, std::move(data)), std::move(transition), mPushTransition);
}

void ViewNavigator::pop(Transition transition) {
    ask(Change::Kind::pop, nullptr, std::move(transition), mPopTransition);
}

void ViewNavigator::popToFirst(Transition transition) {
    ask(Change::Kind::popToFirst, nullptr, std::move(transition), mPopTransition);
}

void ViewNavigator::popAll(Transition transition) {
    ask(Change::Kind::popAll, nullptr, std::move(transition), mPopTransition);
}

std::shared_ptr<ViewNavigator::Page> ViewNavigator::pageOf(ViewClass viewClass, ViewData data) {
    return std::make_shared<Page>(Page{viewClass, std::move(data), nullptr});
}

void ViewNavigator::ask(Change::Kind kind, std::shared_ptr<Page> page, Transition given, const Transition& usual) {
    const bool isByTrader = stage() && stage()->taps().opensPage();
    mChanges.push_back({kind, std::move(page), given ? std::move(given) : usual, mTransitionsEnabled, isByTrader});
    invalidateProperties();
}

void ViewNavigator::backPressed(base::Event& event) {
    const auto shown = mShown;
    if (!shown) return;
    event.stopAtOnce();
    if (isAskedToChange() || mPhase != Phase::still) return;
    if (shown->view->dispatch(base::Event(backKey, false, true)) && mPages.size() > 1) pop();
}

// ---- carrying it out

bool ViewNavigator::apply(const Change& change, Pages& pages) {
    const bool empty = pages.empty();
    switch (change.kind) {
        case Change::Kind::first:
            if (empty) pages.push_back(change.page);
            return empty;
        case Change::Kind::replace:
            if (!empty) pages.pop_back();
            [[fallthrough]];
        case Change::Kind::push:
            pages.push_back(change.page);
            return true;
        case Change::Kind::pop:
            if (!empty) pages.pop_back();
            return !empty;
        case Change::Kind::popToFirst:
            pages.resize(std::min<std::size_t>(pages.size(), 1));
            return !empty;
        case Change::Kind::popAll:
            pages.clear();
            return !empty;
    }
    return false;
}

void ViewNavigator::commitProperties() {
    FirstError errors;
    if (mPhase == Phase::still && !mChanges.empty() && stage() && mContentGroup) {
        // A page made in the last update of a frame would be painted in its place before it slides in.
        if (mShown && stage()->isLastUpdate() && !mValidating)
            invalidateProperties();
        else
            applyChanges(errors);
    }
    if (std::exchange(mControlsChanged, false)) errors.run([&] { updateControlsForView(activeView()); });
    SkinnableContainer::commitProperties();
    errors.rethrow();
}

void ViewNavigator::applyChanges(FirstError& errors) {
    const std::size_t before = mPages.size();
    auto changes = std::exchange(mChanges, {});
    Transition transition;
    bool keepsFirst = false;  // after a `popToFirst`, a `pop` was meant for a page that is closed already
    for (const auto& change : changes) {
        keepsFirst |= change.kind == Change::Kind::popToFirst;
        if (keepsFirst && change.kind == Change::Kind::pop && mPages.size() == 1) continue;
        if (!apply(change, mPages)) continue;
        transition = change.isAnimated ? change.transition : nullptr;
        mIsByTrader = change.isByTrader;
    }
    const auto top = mPages.empty() ? nullptr : mPages.back();
    if (mPages.size() != before) errors.run([&] { dispatch(base::Event(lengthChanged)); });
    if (top != mShown) show(top, std::move(transition), errors);
    // Somebody may wait for the end of the others.
    for (const auto& change : changes) {
        if (change.transition && change.transition != mTransition) errors.run([&] { change.transition->drop(); });
    }
}

void ViewNavigator::show(std::shared_ptr<Page> page, Transition transition, FirstError& errors) {
    const auto self = std::static_pointer_cast<ViewNavigator>(shared_from_this());
    mPhase = Phase::made;
    if (stage()) stage()->afterUpdate(self, [this] { beginTransition(); });
    mContentGroup->setPointerChildren(false);  // no tap lands on a page that moves
    // The bar changes its buttons at once, so the second tap of a double tap would hit one of the new page.
    if (mActionBar) mActionBar->setPointerChildren(false);

    mLeaving = std::exchange(mShown, nullptr);
    mTransition = std::move(transition);
    if (mLeaving) leave(errors);
    if (mTransition) errors.run([&] { mTransition->capture(*this, mLeaving ? mLeaving->view : nullptr); });

    mShown = std::move(page);
    mControlsChanged = true;
    if (!mShown) return;
    errors.run([&] {
        auto& view = mShown->view;
        if (!view) {
            view = mShown->viewClass();
            view->setData(mShown->data);
        }
        view->mNavigator = self;
        view->setIncludeInLayout(true);
        view->setPosition({});
        mContentGroup->addChild(view);
    });
}

// Typed text is committed while the page still exists, and native surfaces are removed before it moves.
void ViewNavigator::leave(FirstError& errors) {
    const auto view = mLeaving->view;
    if (stage()) {
        auto& focus = stage()->focus();
        if (focus.focused() && focus.focused()->isIn(*view)) errors.run([&] { focus.setFocus(nullptr); });
    }
    mShown = mLeaving;  // for its listeners it is still the active one
    errors.run([&] { view->dispatch(base::Event(removing)); });
    mShown = nullptr;
    view->setIncludeInLayout(false);
}

void ViewNavigator::beginTransition() {
    if (mPhase != Phase::made) return;
    const auto transition = mTransition;
    if (!transition) return finishChange();
    if (!stage()) return transition->complete();
    mPhase = Phase::playing;
    try {
        transition->begin(mShown ? mShown->view : nullptr);
    } catch (...) {
        transition->complete();
        throw;
    }
}

void ViewNavigator::finishChange() {
    FirstError errors;
    const auto keepAlive = shared_from_this();
    const auto old = std::exchange(mLeaving, nullptr);
    const auto shown = mShown;
    mPhase = Phase::still;
    mTransition = nullptr;
    if (mContentGroup) mContentGroup->setPointerChildren(true);
    if (mActionBar) mActionBar->setPointerChildren(true);
    controlsChanged();  // the transition may have moved the bars
    if (old && stage() && !mIsByTrader) stage()->taps().uncovered(*this);
    if (old) {
        const auto view = old->view;
        const bool covered = std::ranges::find(mPages, old) != mPages.end();
        if (!covered || view->destructionPolicy() != "never") old->view = nullptr;
        errors.run([&] { view->removeFromParent(); });
    }
    if (shown && shown == mShown && shown->view->stage()) {
        errors.run([&] { shown->view->dispatch(base::Event(viewActivate)); });
    }
    errors.run([&] { dispatch(base::Event(viewChangeComplete)); });
    if (!mChanges.empty()) invalidateProperties();
    errors.rethrow();
}

void ViewNavigator::validateNow() {
    if (UpdatePass::isRunningIn(*this)) return;
    const auto keepAlive = shared_from_this();
    if (mPhase == Phase::playing && !mChanges.empty()) mTransition->complete();
    mValidating = true;
    FirstError errors;
    errors.run([&] { SkinnableContainer::validateNow(); });
    mValidating = false;
    if (mPhase == Phase::made) {
        errors.run([&] { beginTransition(); });
        errors.run([&] { SkinnableContainer::validateNow(); });
    }
    errors.rethrow();
}

// ---- the bars and the display

void ViewNavigator::controlsChanged() {
    mControlsChanged = true;
    invalidateProperties();
    invalidateSkinState();
}

void ViewNavigator::updateControlsForView(View* view) {
    if (mActionBar) {
        mActionBar->setTitle(view ? view->title() : std::string());
        mActionBar->setNavigationContent(view ? view->navigationContent() : ActionBar::Components());
        mActionBar->setTitleContent(view ? view->titleContent() : ActionBar::Components());
        mActionBar->setActionContent(view ? view->actionContent() : ActionBar::Components());
    }
    if (!view || mPhase == Phase::playing) return;  // bars that move are shown and hidden when they have arrived
    const auto show = [](Component* bar, bool visible) {
        if (!bar) return;
        bar->setVisible(visible);
        bar->setIncludeInLayout(visible);
    };
    show(mActionBar.get(), view->actionBarVisible());
    if (auto* tabs = ancestor<TabbedNavigator>()) show(tabs->tabBar(), view->tabBarVisible());
}

std::string ViewNavigator::skinState() const {
    const bool wide = stage() && stage()->width() > stage()->height() + stage()->keyboardHeight();
    const auto* view = activeView();
    return std::string(wide ? "landscape" : "portrait") + (view && view->overlayControls() ? "AndOverlay" : "");
}

void ViewNavigator::enteredStage() {
    SkinnableContainer::enteredStage();
    mResize = stage()->subscribe(resize, [this](base::Event&) { invalidateSkinState(); });
    auto* application = stage()->application();
    const bool outermost = application && isIn(*application) && !ancestor<ViewNavigator>();
    mBack = outermost ? stage()->subscribe(stage::backPressed, this, &ViewNavigator::backPressed)
                      : base::Subscription();
}

void ViewNavigator::leftStage() {
    mResize.end();
    mBack.end();
    SkinnableContainer::leftStage();
}

}  // namespace stage
