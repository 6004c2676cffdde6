/*
 * Turns Tab and Enter into steps between editable text fields, or into a click on the primary
 * button. Both entry points look up the frontmost form and collect its fields afresh, so controls
 * that appear, hide or become disabled need no bookkeeping. The order of the fields is that of the
 * children in the display tree, not their position on the screen.
 */
#include "mobile/screens/KeyboardNavigation.h"

#include <algorithm>
#include <vector>

#include "stage/FocusManager.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/controls/Button.h"
#include "stage/text/TextInput.h"
#include "ui/contracts/ControlId.h"

namespace mobile {

namespace {

// Searches depth first. A hidden or disabled object cuts off its whole branch, and a match is not
// searched for further controls inside it. An object that is no component is tested for visibility
// only.
template <class Control>
void collectUsable(stage::DisplayObject& object, std::vector<Control*>& found) {
    const auto* component = object.asComponent();
    if (!object.visible() || (component && !component->enabled())) return;
    if (auto* control = dynamic_cast<Control*>(&object)) return found.push_back(control);
    for (const auto& child : object.children()) collectUsable(*child, found);
}

// Number fields are not among them: they are read-only, and the number pad moves between them.
std::vector<stage::TextInput*> textFieldsOf(stage::DisplayObject& form) {
    std::vector<stage::TextInput*> fields;
    collectUsable(form, fields);
    std::erase_if(fields, [](auto* field) { return !field->editable(); });
    return fields;
}

stage::Button* primaryButtonOf(stage::DisplayObject& form) {
    std::vector<stage::Button*> buttons;
    collectUsable(form, buttons);
    const auto found = std::ranges::find_if(buttons, [](auto* button) {
        return button->id() == ui::ControlId::OKButton || button->styleName() == "primary";
    });
    return found == buttons.end() ? nullptr : *found;
}

stage::DisplayObject& frontmostForm(stage::Stage& stage) {
    const auto popups = stage.popups().popups();
    // Searched from the back, so that the modal popup added last wins. Popups that are not modal
    // are passed over.
    const auto modal =
        std::find_if(popups.rbegin(), popups.rend(), [&](auto& popup) { return stage.popups().isModal(*popup); });
    if (modal == popups.rend()) return stage;
    return **modal;
}

void focusAndSelect(stage::TextInput& field) {
    field.stage()->focus().setFocus(&field);
    field.selectAll();
}

}  // namespace

KeyboardNavigation::KeyboardNavigation(stage::Stage& stage)
    : mStage(stage),
      mKeys(stage.subscribe(stage::keyDown, this, &KeyboardNavigation::onKeyDown, {.capture = true})) {}

void KeyboardNavigation::focusFirstEmptyField(stage::DisplayObject& form) {
    auto* stage = form.stage();
    if (!stage || !form.isIn(frontmostForm(*stage))) return;
    const auto fields = textFieldsOf(form);
    if (fields.empty() || std::ranges::count(fields, stage->focus().focused()) > 0) return;
    const auto empty = std::ranges::find_if(fields, [](auto* field) { return field->text().empty(); });
    focusAndSelect(empty == fields.end() ? *fields.back() : **empty);
}

void KeyboardNavigation::onKeyDown(stage::KeyEvent& event) {
    if (event.key != stage::Key::tab && event.key != stage::Key::enter) return;
    auto& form = frontmostForm(mStage);
    const auto fields = textFieldsOf(form);
    const auto count = std::ssize(fields);
    // If no field has the focus, `at` equals `count`. Enter is then left to others, while Tab
    // enters the form at its first field.
    const auto at = std::ranges::find(fields, mStage.focus().focused()) - fields.begin();
    if (count == 0 || (event.key == stage::Key::enter && at == count)) return;
    event.stopAtOnce();

    if (auto* button = event.key == stage::Key::enter ? primaryButtonOf(form) : nullptr) {
        // Committing the field or the click itself may close the form, so the button is held until
        // its dispatch returns.
        const auto keepAlive = button->shared_from_this();
        mStage.focus().setFocus(nullptr);  // commits the field, as a press on the button would
        button->dispatch(stage::PointerEvent(stage::click, button->localToGlobal({})));
        return;
    }
    // With three fields, Tab on the last gives (2 + 1) % 3 = 0, and Shift+Tab on the first gives
    // (0 + 2) % 3 = 2. Adding count - 1 avoids a negative operand.
    const auto next = at == count ? 0 : (at + (event.shift ? count - 1 : 1)) % count;
    focusAndSelect(*fields[static_cast<std::size_t>(next)]);
}

}  // namespace mobile
