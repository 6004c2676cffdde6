/*
 * Gives the chart's windows their common behaviour: opening and closing, keys, the default button
 * and a remembered position. Arrival on the stage and removal from it drive the life cycle, so
 * endDialog and closeOpenDialogs merely remove the window and onRemoved does the rest. Open
 * windows are listed in the current context, while positions are kept in one option, a map keyed
 * by the dialog's id.
 */
#include "mobile/chart/dialogs/Dialog.h"

#include <algorithm>
#include <ranges>

#include "base/Context.h"
#include "base/Map.h"
#include "base/Record.h"
#include "config/options/Options.h"
#include "mobile/chart/dialogs/SelectableButton.h"
#include "stage/FocusManager.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"

namespace mobile {

namespace {

constexpr std::string_view windowPositionsOption = "positions";

// Weak pointers, so that the list does not keep a closed dialog alive.
struct OpenWindows {
    std::vector<std::weak_ptr<Dialog>> all;
};

void sendClick(stage::Button* button) {
    if (button && button->enabled()) button->dispatch(stage::PointerEvent(stage::click, {}));
}

// Stops at a button and does not search its children.
void unmarkButtons(stage::DisplayObject& object) {
    if (auto* button = dynamic_cast<SelectableButton*>(&object)) return button->onFocusOut();
    for (const auto& child : object.children()) unmarkButtons(*child);
}

}  // namespace

// ---- all windows

std::vector<std::shared_ptr<Dialog>> Dialog::openDialogs() {
    std::vector<std::shared_ptr<Dialog>> dialogs;
    for (const auto& each : base::Context::current().get<OpenWindows>().all) {
        if (auto dialog = each.lock()) dialogs.push_back(std::move(dialog));
    }
    return dialogs;
}

void Dialog::closeOpenDialogs() {
    // A copy with strong references is needed, as each removal erases an entry from the shared
    // list during the loop. The window opened last goes first.
    const auto dialogs = openDialogs();
    for (const auto& dialog : dialogs | std::views::reverse) dialog->removeFromParent();
}

void Dialog::centerAll() {
    for (const auto& dialog : openDialogs()) {
        if (dialog->stage()) dialog->stage()->popups().center(*dialog);
    }
}

// ---- life cycle

Dialog::Dialog() {
    addStyleType("Dialog");
    // Dialogs that keep this id share one stored position; a window that should remember its own
    // needs its own id.
    setId("dialog");
    setPosition({100, 100});
    keep(subscribe(stage::addedToStage, [this](base::Event&) { onOpened(); }));
    keep(subscribe(stage::removedFromStage, [this](base::Event&) { onRemoved(); }));
    keep(subscribe(stage::keyDown, this, &Dialog::onKey));
    keep(subscribe(stage::mouseDown, [this](base::Event& press) {
        markDefaultButton(dynamic_cast<DisplayObject*>(press.target()));
    }));
    // Closing counts as a click on the cancel button, so its handlers run too. If that button is
    // disabled, the dialog stays open.
    keep(subscribe(CLOSE, [this](base::Event&) {
        if (cancelButton)
            sendClick(cancelButton.get());
        else
            endDialog(DialogResult::Cancel);
    }));
}

void Dialog::open(stage::Component& owner, bool modal) {
    owner.stage()->popups().add(std::static_pointer_cast<Component>(shared_from_this()), &owner, modal);
}

void Dialog::endDialog(DialogResult result) {
    const auto keepAlive = shared_from_this();
    // Set before the removal, because that leads to closeHandler, which may ask for the result.
    mResult = result;
    removeFromParent();
}

void Dialog::onOpened() {
    base::Context::current().get<OpenWindows>().all.push_back(std::static_pointer_cast<Dialog>(shared_from_this()));
    if (isResizable) mResizer.emplace(*this);
    markDefaultButton(nullptr);
    // The dialog may be gone again when the delayed call runs, hence the test for the stage. If
    // focusOrigin is missing or disabled, the dialog takes the focus itself.
    callLater([this] {
        if (!stage()) return;
        stage()->focus().setFocus(focusOrigin && focusOrigin->enabled() ? focusOrigin.get() : this);
        restorePosition();
    });
}

void Dialog::onRemoved() {
    mResizer.reset();
    storePosition();
    std::erase_if(base::Context::current().get<OpenWindows>().all,
                  [this](const auto& each) { return each.expired() || each.lock().get() == this; });
    // Comes last, so the handler finds the position stored and the dialog off the list.
    if (closeHandler) closeHandler(*this);
}

// ---- keys and buttons

void Dialog::onKey(stage::KeyEvent& event) {
    const bool isOwnKey = event.key == stage::Key::escape || event.key == stage::Key::enter;
    if (!isOwnKey || event.alt || event.control || event.shift) return;
    event.stop();
    if (event.key == stage::Key::escape) return sendClick(cancelButton.get());
    auto* focused = dynamic_cast<stage::Button*>(event.target());
    // Enter clicks the focused button if its id contains "Button", with a capital B: "applyButton"
    // is clicked itself, whereas "apply" leaves the key to acceptButton.
    sendClick(focused && focused->id().find("Button") != std::string::npos ? focused : acceptButton.get());
}

void Dialog::markDefaultButton(DisplayObject* pressed) {
    unmarkButtons(*this);
    auto* marked = acceptButton.get();
    // Walks on to the top, so the outermost selectable button around the press wins. A press
    // elsewhere marks acceptButton again.
    for (auto* object = pressed; object; object = object->parent()) {
        if (auto* button = dynamic_cast<SelectableButton*>(object)) marked = button;
    }
    if (marked) marked->onFocusIn();
}

// ---- the stored position

void Dialog::restorePosition() {
    const auto positions = config::Options::getMap(windowPositionsOption);
    const auto stored = positions ? positions->getValue(id()).object<base::Item>() : nullptr;
    if (stored && isResizable) {
        if (const int storedWidth = stored->get("width").toInt(); storedWidth > 0) setWidth(storedWidth);
        if (const int storedHeight = stored->get("height").toInt(); storedHeight > 0) setHeight(storedHeight);
    }
    // The screen may have turned since, and a modal window that lies outside it could not be closed.
    const double lastX = std::max(0.0, stage()->width() - preferredWidth());
    // On a stage 600 high, a dialog of 200 can start at 400 at most, so a stored 550 becomes 400.
    // If the dialog is higher than the stage, the limit is 0 and not negative, which keeps the
    // range for clamp valid.
    const double lastY = std::max(0.0, stage()->height() - preferredHeight());
    if (stored) {
        moveTo({std::clamp<double>(stored->get("x").toInt(), 0, lastX),
                std::clamp<double>(stored->get("y").toInt(), 0, lastY)});
    } else {
        moveTo({lastX / 2, lastY / 2});
        storePosition();
    }
}

void Dialog::storePosition() const {
    const auto record = std::make_shared<base::Record>(
        base::Record{{"name", id()}, {"x", std::max(0.0, x())}, {"y", std::max(0.0, y())}});
    if (isResizable) {
        record->set("width", width());
        record->set("height", height());
    }
    const auto stored = config::Options::getMap(windowPositionsOption);
    // Works on a clone, so the entries of other dialogs are carried over and the stored map is not
    // altered in place.
    const auto positions = stored ? stored->clone() : std::make_shared<base::Map>();
    positions->setValue(id(), record);
    config::Options::setValue(windowPositionsOption, positions);
}

}  // namespace mobile
