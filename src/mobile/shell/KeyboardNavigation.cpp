/*
 * Routes the stage's key presses to a form or a message box and moves the focus there. A handler
 * that runs first swallows the repeats of a held Enter; onKeyDown then picks the active form and
 * passes the key to onPopupKey or onFieldKey. Both collect the usable controls afresh from the
 * display tree for each key, so no list has to follow changes of the page. Changes of the focus
 * lead to showFocus, which replaces the ring. The static functions share no state with the object
 * and work from the stage alone.
 */
#include "mobile/shell/KeyboardNavigation.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IFormPopup.h"
#include "mobile/screens/MovesMoney.h"
#include "mobile/screens/TabletDialogView.h"
#include "stage/FocusManager.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/controls/Button.h"
#include "stage/navigation/View.h"
#include "stage/text/TextInput.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/views/IKeyboardPopup.h"

namespace mobile {

namespace {

// Calls for each object that a finger could use, without looking inside those for which it returns true.
template <class Visit>
void visitUsable(stage::DisplayObject& object, const Visit& visit) {
    const auto* component = object.asComponent();
    // A hidden or disabled object cuts off everything below it. The visitor is asked last, so it
    // doesn't get to see such objects.
    if (!object.visible() || (component && !component->enabled()) || visit(object)) return;
    for (const auto& child : object.children()) visitUsable(*child, visit);
}

template <class Control>
std::vector<Control*> usableIn(stage::DisplayObject& form) {
    std::vector<Control*> found;
    // A match ends the descent, so a control inside another of the same type isn't listed. The
    // result is in tree order, which Tab follows.
    visitUsable(form, [&](auto& object) {
        auto* control = dynamic_cast<Control*>(&object);
        if (control) found.push_back(control);
        return control != nullptr;
    });
    return found;
}

// Number fields are not among them: they are read-only, and the number pad moves between them.
std::vector<stage::TextInput*> textFieldsOf(stage::DisplayObject& form) {
    auto fields = usableIn<stage::TextInput>(form);
    std::erase_if(fields, [](auto* field) { return !field->editable(); });
    return fields;
}

stage::Button* primaryButtonOf(stage::DisplayObject& form) {
    const auto buttons = usableIn<stage::Button>(form);
    // If several buttons qualify, by id or by style, the first in tree order wins.
    const auto found = std::ranges::find_if(buttons, [](auto* button) {
        return button->id() == ui::ControlId::OKButton || button->styleName() == "primary";
    });
    return found == buttons.end() ? nullptr : *found;
}

// Of a form that only tells something.
stage::Button* loneOKButtonOf(stage::DisplayObject& form) {
    const auto buttons = usableIn<stage::Button>(form);
    // The caption decides, not the id: a single button labelled Yes makes no notice.
    const bool isNotice =
        buttons.size() == 1 && buttons.front()->label() == base::localizedText(config::ViewResourceId::BtnOK);
    return isNotice ? buttons.front() : nullptr;
}

// The popup, or else the page of the focused field: pages beside it have their own fields and buttons.
stage::DisplayObject& activeForm(stage::Stage& stage) {
    if (const auto popup = stage.popups().topmostModal()) return *popup;
    const auto* focused = stage.focus().focused();
    stage::DisplayObject* page = focused ? focused->ancestor<stage::View>() : nullptr;
    return page ? *page : stage;
}

stage::Button* refusalOf(const stage::Component& popup) {
    const auto* answered = dynamic_cast<const ui::IKeyboardPopup*>(&popup);
    return answered ? answered->refusalButton() : nullptr;
}

bool isFocusable(stage::DisplayObject& object) {
    // A button counts whatever its takesFocus says.
    return dynamic_cast<stage::Button*>(&object) || (object.asComponent() && object.asComponent()->takesFocus());
}

// A press also commits the field that is being edited.
void press(stage::Button& button) {
    // Handlers of the lost focus or of the click may release the button while it is still in use
    // here.
    const auto keepAlive = button.shared_from_this();
    button.stage()->focus().setFocus(nullptr);
    button.dispatch(stage::PointerEvent(stage::click, button.localToGlobal({})));
}

void focusAndSelect(stage::TextInput& field) {
    field.stage()->focus().setFocus(&field);
    field.selectAll();
}

}  // namespace

KeyboardNavigation::KeyboardNavigation(stage::Stage& stage)
    : mStage(stage),
      mTypedText(stage),
      mKeys(stage.subscribe(stage::keyDown, this, &KeyboardNavigation::onKeyDown, {.capture = true})),
      mFocusIn(stage.subscribe(stage::focusIn, [this](auto&) { showFocus(); })),
      mFocusOut(stage.subscribe(stage::focusOut, [this](auto&) { showFocus(); })) {
    // These handlers are subscribed last but still run before onKeyDown, because of their
    // priority.
    followEnter();
}

// A key that is held down repeats its event. One press must not also answer the box that it has opened.
void KeyboardNavigation::followEnter() {
    constexpr base::When beforeAllOthers{.priority = 100, .capture = true};
    const auto down = [this](stage::KeyEvent& event) {
        // The first keyDown finds the flag false, sets it and passes. Repeats find it true and are
        // stopped, until keyUp resets it.
        if (event.key == stage::Key::enter && std::exchange(mEnterHeld, true)) event.stopAtOnce();
    };
    const auto up = [this](stage::KeyEvent& event) {
        if (event.key == stage::Key::enter) mEnterHeld = false;
    };
    mEnterDown = mStage.subscribe(stage::keyDown, down, beforeAllOthers);
    mEnterUp = mStage.subscribe(stage::keyUp, up, beforeAllOthers);
}

void KeyboardNavigation::onKeyDown(stage::KeyEvent& event) {
    const auto popup = mStage.popups().topmostModal();
    auto& form = activeForm(mStage);
    // A popup with editable text fields is handled as a form, even if it is an IKeyboardPopup, so
    // the arrow keys are left to its fields.
    if (popup && dynamic_cast<ui::IKeyboardPopup*>(popup.get()) && textFieldsOf(form).empty())
        onPopupKey(event, *popup);
    else if (event.key == stage::Key::tab || event.key == stage::Key::enter)
        onFieldKey(event, form);
}

// ---- forms

void KeyboardNavigation::focusFirstEmptyField(stage::DisplayObject& form) {
    auto* stage = form.stage();
    if (!stage) return;
    const auto popup = stage->popups().topmostModal();
    if (popup && !form.isIn(*popup)) return;
    const auto fields = textFieldsOf(form);
    if (fields.empty() || std::ranges::count(fields, stage->focus().focused()) > 0) return;
    const auto empty = std::ranges::find_if(fields, [](auto* field) { return field->text().empty(); });
    focusAndSelect(empty == fields.end() ? *fields.back() : **empty);
}

void KeyboardNavigation::onFieldKey(stage::KeyEvent& event, stage::DisplayObject& form) {
    const bool isEnter = event.key == stage::Key::enter;
    const auto fields = textFieldsOf(form);
    const auto count = std::ssize(fields);
    // Equals count when none of these fields has the focus, for example while a button has it.
    const auto at = std::ranges::find(fields, mStage.focus().focused()) - fields.begin();
    if (auto* button = isEnter && count == 0 ? loneOKButtonOf(form) : nullptr) {
        event.stopAtOnce();
        return press(*button);
    }
    // Enter outside the fields is left to other handlers. Tab goes on from there and enters the
    // form at its first field.
    if (count == 0 || (isEnter && at == count)) return;
    event.stopAtOnce();

    // For Enter, the return above guarantees that the index is below count. In a field within
    // MovesMoney, or without a primary button, Enter moves on to the next field as Tab does.
    const bool submits = isEnter && !fields[static_cast<std::size_t>(at)]->ancestor<MovesMoney>();
    if (auto* button = submits ? primaryButtonOf(form) : nullptr) return press(*button);
    // Adding count - 1 steps back without a negative operand. With 3 fields, Shift+Tab at 0 gives
    // (0 + 2) % 3 = 2, and Tab at 2 gives 3 % 3 = 0.
    const auto next = at == count ? 0 : (at + (event.shift ? count - 1 : 1)) % count;
    focusAndSelect(*fields[static_cast<std::size_t>(next)]);
}

// ---- popups

void KeyboardNavigation::focusTopmostPopup(stage::Stage& stage) {
    const auto popup = stage.popups().topmostModal();
    const auto* focused = stage.focus().focused();
    if (!popup || (focused && focused->isIn(*popup))) return;
    // If the popup has no refusal button and isn't a TabletDialogView, the focus stays as it is.
    if (auto* button = refusalOf(*popup))
        stage.focus().setFocus(button);
    else if (dynamic_cast<TabletDialogView*>(popup.get()))
        focusFirstEmptyField(*popup);
}

void KeyboardNavigation::focusAfterPopup(stage::Component& application,
                                         const std::weak_ptr<stage::TextInput>& field) {
    auto* stage = application.stage();
    // Whatever has taken the focus in the meantime keeps it.
    if (!stage || stage->focus().focused()) return;
    if (stage->popups().topmostModal()) return focusTopmostPopup(*stage);
    const auto edited = field.lock();
    // While the popup was open, the field may have been destroyed, made read-only or taken off the
    // stage.
    if (edited && edited->editable() && edited->stage() == stage) stage->focus().setFocus(edited.get());
}

void KeyboardNavigation::refuse(stage::Component& popup) {
    const auto* form = dynamic_cast<const IFormPopup*>(&popup);
    // For an IFormPopup only its leavingButton counts; if that is null, nothing is pressed.
    auto* button = form ? form->leavingButton() : refusalOf(popup);
    // The stage is checked because press uses it without a test of its own.
    if (button && button->enabled() && button->stage()) press(*button);
}

// A control that uses the vertical arrows itself, such as a list, keeps them.
void KeyboardNavigation::onPopupKey(stage::KeyEvent& event, stage::Component& popup) {
    using enum stage::Key;
    if (event.key == enter) focusTopmostPopup(mStage);  // a press beside the popup has taken the focus away
    auto* focused = mStage.focus().focused();
    auto* button = dynamic_cast<stage::Button*>(focused);
    // This may be the refusal button that has only just received the focus, so a single Enter is
    // enough to answer.
    if (event.key == enter && button && button->isIn(popup)) {
        event.stopAtOnce();
        return press(*button);
    }
    const bool isVertical = event.key == up || event.key == down;
    const bool isBack = event.key == left || event.key == up || (event.key == tab && event.shift);
    // Enter on something other than a button of the popup also ends here and isn't stopped.
    if (!isBack && event.key != right && event.key != down && event.key != tab) return;
    if (isVertical && focused && !button) return;

    std::vector<stage::Component*> stops;
    visitUsable(popup, [&](auto& object) {
        if (isFocusable(object)) stops.push_back(object.asComponent());
        return isFocusable(object);
    });
    if (stops.empty()) return;
    event.stopAtOnce();
    const auto count = std::ssize(stops), at = std::ranges::find(stops, focused) - stops.begin();
    // If none of the stops has the focus, the first one gets it, in either direction. Otherwise
    // the ends wrap: with 2 buttons, Left at 0 gives (0 + 1) % 2 = 1.
    const auto next = at == count ? 0 : (at + (isBack ? count - 1 : 1)) % count;
    mStage.focus().setFocus(stops[static_cast<std::size_t>(next)]);
}

// Text fields draw their focus themselves.
void KeyboardNavigation::showFocus() {
    // The resize handler draws into mRing, so it has to end before mRing becomes null.
    mResize.end();
    if (const auto old = std::exchange(mRing, nullptr)) old->removeFromParent();
    auto* focused = mStage.focus().focused();
    const auto popup = mStage.popups().topmostModal();
    if (!focused || !popup || !focused->isIn(*popup) || !dynamic_cast<ui::IKeyboardPopup*>(popup.get()) ||
        dynamic_cast<stage::TextInput*>(focused))
        return;
    mRing = stage::make<stage::DisplayObject>();
    // The ring lies over its control and would otherwise catch the taps meant for it.
    mRing->setPointerEnabled(false);
    focused->addChild(mRing);
    const auto draw = [this, focused] {
        constexpr double line = 2;
        base::Stroke stroke;
        stroke.width = line;
        stroke.colour = focused->getStyle("focusColor").colour();
        stroke.crisp = true;
        mRing->graphics().clear();
        mRing->graphics().stroke(stroke);
        // A stroke extends to both sides of its path, so the path is inset by half the line width.
        // A control of 100 by 40 gets a rectangle at (1, 1) of 98 by 38, whose stroke just reaches
        // the edges.
        mRing->graphics().rect({line / 2, line / 2, focused->width() - line, focused->height() - line});
    };
    mResize = focused->subscribe(stage::resize, [draw](base::Event&) { draw(); });
    draw();
}

}  // namespace mobile
