#include "ui/controls/numbers/NumericPadView.h"

#include <algorithm>
#include <cmath>

#include "base/NumberText.h"
#include "stage/BackKey.h"
#include "stage/FocusManager.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/controls/Scroller.h"
#include "stage/navigation/View.h"
#include "stage/text/TextInput.h"
#include "ui/contracts/IFXDialogController.h"
#include "ui/controls/numbers/INumpadTarget.h"
#include "ui/controls/numbers/NumpadControl.h"
#include "ui/controls/numbers/NumpadTextInput.h"
#include "ui/controls/views/DialogPaddings.h"

namespace ui {

namespace {
constexpr double padSlideTime = 200;

NumericPadView* openPadOf(const stage::Stage& stage) {
    for (auto& popup : stage.popups().popups()) {
        if (auto* pad = dynamic_cast<NumericPadView*>(popup.get())) return pad;
    }
    return nullptr;
}

bool isBeneathModal(const stage::Component& popup) {
    const auto& manager = popup.stage()->popups();
    bool isBeneath = false;
    for (const auto& each : manager.popups())
        isBeneath = each.get() != &popup && (isBeneath || manager.isModal(*each));
    return isBeneath;
}

// What the finger has pressed gets no click from it.
void ignoreClick(stage::Stage& screen) {
    auto listening = std::make_shared<std::vector<base::Subscription>>();
    listening->push_back(screen.subscribe(stage::mouseUp,
                                          [listening](stage::PointerEvent& event) {
                                              event.preventDefault();
                                              listening->clear();
                                          },
                                          {.capture = true}));
    listening->push_back(screen.subscribe(stage::touchOut,
                                          [listening](stage::TouchEvent& event) {
                                              if (!event.related) listening->clear();  // the touch was cancelled
                                          },
                                          {.capture = true}));
}

bool holds(const stage::Component& component, stage::Point onStage) {
    const auto point = component.globalToLocal(onStage);
    return point.x >= 0 && point.y >= 0 && point.x < component.width() && point.y < component.height();
}

stage::Rect boundsOf(const stage::Component& component) {
    const auto corner = component.localToGlobal({});
    return {corner.x, corner.y, component.width(), component.height()};
}

// The nearest scroll position before this one that cuts no row of a form: its fields would lose their captions.
double wholeRowsBefore(const stage::Group& form, double position) {
    for (const auto& child : form.children()) {
        const auto* row = child->asComponent();
        const bool isCut = row && row->y() < position && position < row->y() + row->height();
        if (isCut && row->height() < form.height() / 2) return row->y();
    }
    return position;
}
}  // namespace

NumericPadView::NumericPadView() : mNumpad(stage::make<NumpadControl>()) {
    setStyleName("numpadPopupView");
    mNumpad->setLeft(0);
    mNumpad->setRight(0);
    addElement(mNumpad);
    mComplete = subscribe(stage::creationComplete, [this](base::Event&) { start(); });
    mRemoved = subscribe(stage::removedFromStage, [this](base::Event&) { close(); });
}

NumericPadView::~NumericPadView() = default;

std::shared_ptr<NumericPadView> NumericPadView::show(stage::Component& parent, stage::TextInput& textInput) {
    auto& stage = *parent.stage();
    auto* other = openPadOf(stage);
    if (other && !isBeneathModal(*other) && !other->canLeave()) return nullptr;
    auto pad = stage::make<NumericPadView>();
    if (other) {
        pad->mPage = std::exchange(other->mPage, {});  // it stays there for the next field
        pad->mPagePosition = other->mPagePosition;
        other->close();
    }
    pad->mNumpad->setTextInput(std::static_pointer_cast<stage::TextInput>(textInput.shared_from_this()));
    pad->mNumpad->enableKey(NumpadKey::BACK, false);
    pad->mNumpad->enableKey(NumpadKey::NEXT, false);
    pad->setVisible(false);
    stage.popups().add(pad, &parent, false);
    pad->findTargets();
    if (stage.phoneLayout()) pad->setPosition({0, stage.height()});
    stage.popups().place(*pad, [view = pad.get()] {
        const bool opens = !view->visible();
        view->alignView(opens && view->stage()->phoneLayout());
    });
    pad->setVisible(true);
    return pad;
}

// The press that opened it is over now.
void NumericPadView::start() {
    if (!stage() || mClosed) return;
    mTouch = stage()->subscribe(stage::touchBegin, this, &NumericPadView::pressed);
    // A field that was hidden or disabled meanwhile isn't typed into any more. Half a number is no entry.
    mGuard = subscribe(stage::touchBegin,
                       [this](stage::TouchEvent&) {
                           if (!canBeEdited()) cancel();
                       },
                       {.capture = true});
    // The back key closes the pad first, like the device's own keyboard; the page stays.
    stage::takeBackKey(*stage(), *this, mKeys, [this] { close(); });
    mKeys += stage()->subscribe(stage::keyDown, this, &NumericPadView::onKeyDown, {.priority = 1, .capture = true});
    mKeys += mNumpad->subscribe(NumpadEvent::DONE, [this](NumpadEvent&) {
        if (canLeave()) close();
    });
    mKeys += mNumpad->subscribe(NumpadEvent::BACK, [this](NumpadEvent&) { moveFocus(-1); });
    mKeys += mNumpad->subscribe(NumpadEvent::NEXT, [this](NumpadEvent&) { moveFocus(1); });
    for (const auto type : {NumberEditEvent::UP, NumberEditEvent::DOWN}) {
        mKeys += mNumpad->subscribe(type, [this, type](NumberEditEvent&) {
            if (const auto owner = mOwner.lock()) owner->dispatch(NumberEditEvent(type));
        });
    }
    findTargets();
}

void NumericPadView::onKeyDown(stage::KeyEvent& event) {
    const auto keepAlive = shared_from_this();
    if (!canBeEdited()) return cancel();
    const auto popups = stage()->popups().popups();
    if (popups.back().get() != this) return;
    if (event.key == stage::Key::escape)
        cancel();
    else if (!mNumpad->pressKeyboardKey(event))
        return;
    event.stopAtOnce();
}

// ---- fields

std::shared_ptr<stage::TextInput> NumericPadView::target() const { return mNumpad->textInput(); }

INumpadTarget* NumericPadView::owner() const { return dynamic_cast<INumpadTarget*>(mOwner.lock().get()); }

bool NumericPadView::canBeEdited() const {
    const auto field = target();
    if (!field || !field->stage()) return false;
    for (stage::DisplayObject* each = field.get(); each; each = each->parent()) {
        if (!each->visible() || (each->asComponent() && !each->asComponent()->enabled())) return false;
    }
    return true;
}

bool NumericPadView::isRefused() const {
    const auto* field = owner();
    return mNumpad->isEdited() && field && !field->accepts(mNumpad->line().text());
}

bool NumericPadView::canLeave() {
    mNumpad->line().setRefused(isRefused());
    return !isRefused();
}

void NumericPadView::findTargets() {
    mTabOrder.clear();
    mOwner.reset();
    const auto field = target();
    stage::DisplayObject* page = field ? field->ancestor<stage::View>() : nullptr;
    if (!page && field && stage()) page = stage()->popups().popupOf(*field);  // a dialog
    if (page) collectTargets(*page);
    const bool canMove = owner() && mTabOrder.size() > 1;
    mNumpad->enableKey(NumpadKey::BACK, canMove);
    mNumpad->enableKey(NumpadKey::NEXT, canMove);
}

void NumericPadView::collectTargets(stage::DisplayObject& object) {
    const auto* component = object.asComponent();
    if (!object.visible() || (component && (!component->enabled() || !component->includeInLayout()))) return;
    if (auto* found = dynamic_cast<INumpadTarget*>(&object)) {
        if (found->textInput() == target().get()) mOwner = object.weak_from_this();
        mTabOrder.push_back(object.weak_from_this());
        return;
    }
    for (auto& child : object.children()) collectTargets(*child);
}

void NumericPadView::moveFocus(int direction) {
    if (!canLeave()) return;
    const auto keepAlive = shared_from_this();
    commit();
    if (mClosed) return;
    findTargets();
    const auto before = mOwner.lock();
    if (!before || mTabOrder.size() < 2) return;
    const auto count = static_cast<std::ptrdiff_t>(mTabOrder.size());
    const auto at =
        std::ranges::find(mTabOrder, before, [](auto& each) { return each.lock(); }) - mTabOrder.begin();
    const auto next = mTabOrder[static_cast<std::size_t>((at + direction + count) % count)].lock();
    owner()->detachNumpad(*mNumpad);
    mOwner = next;
    mNumpad->setTextInput(std::static_pointer_cast<stage::TextInput>(owner()->textInput()->shared_from_this()));
    stage()->focus().setFocus(target().get());
    owner()->setupNumpad(*mNumpad);
    alignView(true);
}

// ---- its end

void NumericPadView::pressed(stage::TouchEvent& event) {
    const auto field = target();
    if (holds(*this, event.point) || (field && field->stage() && holds(*field, event.point))) return;
    event.stopAtOnce();
    auto& screen = *stage();
    const auto refuse = [&screen, answersMessage = isBeneathModal(*this)] {
        if (!answersMessage) ignoreClick(screen);
    };
    if (!canLeave()) return refuse();
    mFingerDown = true;
    const auto number = [&] { return field ? base::toNumber(field->text()) : 0; };
    const bool mayFollow = !mNumpad->isEdited() && field && !field->text().empty();
    const double typed = number();
    close();
    // Money per pip becomes that of whole trading units, some numbers are brought to a bound, and an empty field
    // gets back what it held. The trader must see that before a button takes it. A number that he only looked at
    // may follow the market.
    if (!mayFollow && std::abs(number() - typed) > 1e-9) refuse();
}

void NumericPadView::commit() {
    const auto field = mOwner.lock();
    if (field && mNumpad->isEdited()) field->dispatch(NumberEditEvent(NumberEditEvent::COMMIT));
}

void NumericPadView::restore() {
    if (const auto field = mOwner.lock()) field->dispatch(NumberEditEvent(NumberEditEvent::CANCEL));
    mNumpad->load();
}

void NumericPadView::cancel() {
    const auto keepAlive = shared_from_this();
    restore();
    close();
}

void NumericPadView::close() {
    if (std::exchange(mClosed, true)) return;
    const auto keepAlive = shared_from_this();
    const auto input = target();
    if (isRefused() || (input && input->stage() && !canBeEdited())) restore();
    mSlide.reset();
    mTouch.end();
    mGuard.end();
    mKeys.clear();
    if (auto* field = owner()) field->detachNumpad(*mNumpad);
    putPageBack();
    commit();
    if (stage()) {
        auto& focus = stage()->focus();
        if (focus.focused() && focus.focused() == target().get()) focus.setFocus(nullptr);  // the typing has ended
        stage()->popups().remove(*this);
    }
    dispatch(base::Event(complete));
}

// ---- where it lies

// A button under the finger must still be there when the finger lifts, or its click is lost.
void NumericPadView::putPageBack() {
    const auto page = mPage.lock();
    mPage.reset();
    if (!page) return;
    if (!mFingerDown || !page->stage()) return page->setPosition({});
    auto release = std::make_shared<std::vector<base::Subscription>>();
    const auto lower = [release, view = std::weak_ptr(page)](stage::TouchEvent& event) {
        const auto lifted = view.lock();
        if (!lifted || event.related) return;  // the finger only moved on
        release->clear();
        lifted->callLater([view] {
            const auto still = view.lock();
            if (still && still->stage() && !openPadOf(*still->stage())) still->setPosition({});
        });
    };
    for (const auto type : {stage::touchEnd, stage::touchOut}) {
        release->push_back(page->stage()->subscribe(type, lower, {.capture = true}));
    }
}

// Scrolls the field into view, and above the pad as far as its form can scroll: the page then needs less lifting,
// so what is above the form (the live price) stays visible.
void NumericPadView::scrollTo(const stage::TextInput& field) const {
    const double gap = getStyle("textInputGap").number();
    const auto page = mPage.lock();
    const double covered = !stage()->phoneLayout() ? 0
                           : isAtSide()            ? DialogPaddings::inst().actionHeight
                                                   : preferredHeight();
    const double padTop = stage()->height() - covered + (page ? page->y() - mPagePosition.y : 0);
    for (auto* each = field.ancestor<stage::Scroller>(); each; each = each->ancestor<stage::Scroller>()) {
        const auto viewport = each->viewport();
        if (!viewport) continue;
        const double scrollerTop = each->localToGlobal({0, 0}).y, position = viewport->verticalScrollPosition();
        const double top = field.localToGlobal({0, -gap}).y - scrollerTop;
        const double bottom = top + field.height() + 2 * gap;
        const double remaining = viewport->contentHeight() - viewport->height() - position;
        const auto scrollFor = [&](double room) {
            return std::max(0.0, std::min({bottom - room, remaining, top}));
        };
        const double intoView = position + (top < 0 ? top : scrollFor(each->height()));
        const double abovePad = position + scrollFor(padTop - scrollerTop);
        const double unlifted = isAtSide() ? abovePad : wholeRowsBefore(*viewport, abovePad);
        const double wanted = top < 0 ? intoView : std::max(intoView, unlifted);
        if (wanted != position) viewport->setVerticalScrollPosition(wanted);
    }
}

// On a phone in landscape, a pad as wide as the screen would leave no room for the field.
bool NumericPadView::isAtSide() const { return stage()->phoneLayout() && stage()->width() > stage()->height(); }

void NumericPadView::alignView(bool animate) {
    const auto field = target();
    if (!stage() || !field || !field->stage()) return;
    const bool phone = stage()->phoneLayout();
    setWidth(phone ? std::optional(std::floor(stage()->width() / (isAtSide() ? 2 : 1))) : std::nullopt);
    validateNow();
    scrollTo(*field);
    const bool stays = animate && visible();
    const auto to = phone ? phonePosition(*field, stays) : tabletPosition(*field, stays);
    mSlide.reset();
    const auto page = mPage.lock();
    const auto pageTo = mPagePosition + to.page;
    if (!animate) {
        if (page) page->setPosition(pageTo);
        return setPosition(to.place);
    }
    if (!visible()) setX(to.place.x);  // it comes from below
    mSlide = std::make_unique<stage::Animation>(*stage(), padSlideTime);
    mSlide->animate(x(), to.place.x, [this](double x) { setX(x); });
    mSlide->animate(y(), to.place.y, [this](double y) { setY(y); });
    if (page && page->position() != pageTo) {
        const auto from = page->position(), way = pageTo - from;
        mSlide->animate(0, 1, [page = mPage, from, way](double part) {
            if (const auto moved = page.lock()) moved->setPosition({from.x + way.x * part, from.y + way.y * part});
        });
    }
    mSlide->play();
}

NumericPadView::Position NumericPadView::phonePosition(stage::TextInput& field, bool staysAtSide) {
    const double gap = getStyle("textInputGap").number();
    auto page = mPage.lock();
    const auto whole = isAtSide() ? mOwner.lock() : nullptr;  // with its buttons
    const auto before = boundsOf(whole && whole->asComponent() ? *whole->asComponent() : field)
                            .shifted(page ? mPagePosition - page->position() : stage::Point());
    const double finger = visible() ? before.center().x : stage()->pointer().x;
    Position to{{0, stage()->height() - preferredHeight()}};
    if (!isAtSide()) {
        to.page.y = std::min(0.0, to.place.y - before.bottom() - gap);
    } else if (staysAtSide ? x() > 0 : finger < width()) {
        to.place.x = stage()->width() - width();
        to.page.x = std::min(0.0, std::max(to.place.x - before.right() - gap, -before.x));
    } else {
        to.page.x = std::max(0.0, std::min(width() + gap - before.x, stage()->width() - before.right()));
    }
    if (auto* view = page || to.page == stage::Point() ? nullptr : field.ancestor<stage::View>()) {
        mPage = std::static_pointer_cast<stage::View>(view->shared_from_this());
        mPagePosition = view->position();
    }
    return to;
}

NumericPadView::Position NumericPadView::tabletPosition(stage::TextInput& field, bool stays) {
    const double gap = mNumpad->getStyle("textInputGap").number(), height = preferredHeight();
    if (width() > stage()->width()) setWidth(stage()->width());
    const auto bounds = boundsOf(field);
    const double right = stage()->width() - width(), bottom = stage()->height() - height;
    const auto covers = [&](stage::Point place, const stage::Component& other) {
        return stage::Rect{place.x, place.y, width(), height}.intersects(boundsOf(other).grown(gap / 2));
    };
    const auto isOnScreen = [&](stage::Point place) {
        return place.x >= 0 && place.y >= 0 && place.x <= right && place.y <= bottom;
    };
    if (stays && isOnScreen(position()) && !covers(position(), field)) return {position()};

    // Where it covers no number field of a dialog, it needn't move for the next one.
    if (const auto* dialog = stage()->popups().popupOf(field)) {
        const auto form = boundsOf(*dialog);
        const double beside = std::clamp(bounds.y, 0.0, std::max(0.0, bottom)),
                     beneath = form.center().x - width() / 2;
        for (const auto place : {stage::Point{form.right() + gap, beside},
                                 {form.x - gap - width(), beside},
                                 {beneath, bottom},
                                 {beneath, 0}}) {
            const bool isFree = std::ranges::none_of(mTabOrder, [&](auto& each) {
                const auto other = each.lock();
                return other && other->asComponent() && covers(place, *other->asComponent());
            });
            if (isOnScreen(place) && isFree) return {place};
        }
    }
    const double x = std::max(0.0, std::min(bounds.x, right)), above = bounds.y - height - gap;
    double y = bounds.bottom() + gap;
    if (y > bottom) y = above >= 0 ? above : bottom;
    return {{x, std::max(0.0, y)}};
}

}  // namespace ui
