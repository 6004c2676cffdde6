/*
 * Keeps one button for each description and reuses buttons when the descriptions change.
 * setButtons only stores them; commitProperties adds or removes buttons at the end and then writes
 * id, label and width to all. A press travels by index back to the description, whose id goes out
 * with the event.
 */
#include "ui/lists/ButtonList.h"

#include <algorithm>
#include <cmath>

#include "stage/layouts/HorizontalLayout.h"
#include "stage/styles/ByDevice.h"

namespace ui {

ButtonList::ButtonList() {
    addStyleType("ButtonList");
    setLayout(std::make_shared<stage::HorizontalLayout>());
}

void ButtonList::setGap(double gap) { layoutAs<stage::HorizontalLayout>()->setGap(gap); }

stage::Button* ButtonList::button(std::string_view id) const {
    // Searches the buttons, not the descriptions, so new ids are found only after commitProperties
    // has run.
    const auto found =
        std::ranges::find(mEntries, id, [](auto& entry) -> const auto& { return entry.button->id(); });
    return found == mEntries.end() ? nullptr : found->button.get();
}

void ButtonList::setButtons(std::vector<ButtonDescription> buttons) {
    mButtons = std::move(buttons);
    mInvalid = true;
    invalidateProperties();
    invalidateSize();
    invalidateDisplay();
}

void ButtonList::setEnabled(bool enabled) {
    Group::setEnabled(enabled);
    for (auto& each : mEntries) each.button->setEnabled(enabled);
}

void ButtonList::commitProperties() {
    if (!std::exchange(mInvalid, false)) return;
    // Removing from the end leaves the indices held by the other click handlers valid.
    while (mEntries.size() > mButtons.size()) {
        removeChild(*mEntries.back().button);
        mEntries.pop_back();
    }
    while (mEntries.size() < mButtons.size()) {
        auto button = stage::make<stage::Button>();
        button->setStyleName("popupButton");
        // setEnabled reaches only buttons that exist, so a new one takes the current state here.
        button->setEnabled(enabled());
        const std::size_t index = mEntries.size();
        // The handler keeps the index and not the id, since a reused button may get another id.
        mEntries.push_back(
            {button, button->subscribe(stage::click, [this, index](stage::PointerEvent&) { pressed(index); })});
        addChild(button);
    }
    for (std::size_t i = 0; i < mEntries.size(); ++i) {
        mEntries[i].button->setId(mButtons[i].id);
        mEntries[i].button->setLabel(mButtons[i].label);
        // Rounded down so that the sum stays within 100: three buttons get 33 each.
        mEntries[i].button->setPercentWidth(std::floor(100 / static_cast<double>(mEntries.size())));
    }
}

// Each gets the room of the widest one, or of a finger.
void ButtonList::measure() {
    Group::measure();
    double widest = stage::byDensity(80, 120, 160);
    for (const auto& each : mEntries) widest = std::max(widest, each.button->preferredWidth());
    const auto count = static_cast<double>(mEntries.size());
    const double gaps = std::max(0.0, count - 1) * layoutAs<stage::HorizontalLayout>()->gap();
    // Three buttons, the widest 130, with a gap of 10 need 3 * 130 + 20 = 410.
    setMeasuredSize(count * widest + gaps, measuredHeight());
}

void ButtonList::pressed(std::size_t index) {
    // Between setButtons and the next commit there may be more buttons than descriptions.
    if (index < mButtons.size()) dispatch(ButtonListEvent(mButtons[index].id));
}

}  // namespace ui
