/*
 * Draws a symbol's row and lets it be dragged by its grip. A press on the grip suspends the list's
 * layout and follows the finger; whenever the centre of the dragged row enters another row, the
 * two items exchange their order numbers and the other row slides into the free slot. The release
 * turns the layout on again and refreshes the list, which puts the rows in their final places.
 */
#include "mobile/settings/symbols/SymbolSettingsItemRenderer.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "stage/Bitmap.h"
#include "stage/controls/DataGroup.h"
#include "stage/text/Label.h"

namespace mobile {
namespace {

constexpr double draggedRowAlpha = 0.7, rowSlideMilliseconds = 200;

// Servers send the same order number for several symbols, and exchanging those would change nothing.
void separateOrderNumbers(const base::ObservableList& rows) {
    // Raises numbers just enough to make them strictly increasing: 3, 3, 4 becomes 3, 4, 5, and 0,
    // 0, 5 becomes 0, 1, 5. The rows must already be in ascending order, or this would change
    // their sequence.
    int next = 0;
    for (const auto& item : rows.items()) {
        next = std::max(next, item->get("sortOrder").toInt());
        item->set("sortOrder", next++);
    }
}

}  // namespace

SymbolSettingsItemRenderer::SymbolSettingsItemRenderer()
    : mGripPress(subscribe(stage::mouseDown, this, &SymbolSettingsItemRenderer::onPress, {.priority = 1})) {
    addStyleType("SymbolSettingsItemRenderer");
}

void SymbolSettingsItemRenderer::createChildren() {
    CheckBoxItemRenderer::createChildren();
    mGrip = stage::Bitmap::of(getStyle("gripIndicator"));
    // Without a grip in the style, the row still works but cannot be dragged.
    if (mGrip) addChild(mGrip);
}

void SymbolSettingsItemRenderer::commitProperties() {
    CheckBoxItemRenderer::commitProperties();
    // "isSubscribed" keeps the state from when the list was filled, while "isChecked" follows the
    // taps, so a difference is a change not yet sent.
    const bool changed = data() && data()->get("isSubscribed") != data()->get("isChecked");
    labelDisplay()->setStyleName(changed ? "labelSymbolSettingsChanged" : "labelSymbolSettings");
}

void SymbolSettingsItemRenderer::updateDisplayList(double width, double height) {
    CheckBoxItemRenderer::updateDisplayList(width, height);
    if (!mGrip) return;
    const double gripWidth = mGrip->preferredWidth(), gripHeight = mGrip->preferredHeight();
    // Rounding keeps the grip on whole units: a grip of 20 in a row of 45 is placed at 13, not at
    // 12.5.
    mGrip->setLayoutBounds({width - getStyle("paddingRight").number() - gripWidth,
                            std::round((height - gripHeight) / 2), gripWidth, gripHeight});
}

void SymbolSettingsItemRenderer::onTap() {
    // Pressing or dragging the grip must not also toggle the check mark.
    if (!mPressedOnGrip) CheckBoxItemRenderer::onTap();
}

void SymbolSettingsItemRenderer::onPress(stage::PointerEvent& press) {
    auto* rows = ancestor<stage::DataGroup>();
    // The area right of the grip counts as grip too, which makes it easier to hit.
    mPressedOnGrip = mGrip && rows && globalToLocal(press.point).x >= mGrip->x();
    if (!mPressedOnGrip) return;
    press.stopAtOnce();  // so that the list neither scrolls nor selects
    // Otherwise a layout pass could move the rows back to their slots during the drag.
    rows->setAutoLayout(false);
    setAlpha(draggedRowAlpha);
    mSlotTop = y();
    // The offset keeps the row at the same distance from the finger: a row at 100 pressed at 130
    // has the offset -30, so a move to 150 puts it at 120.
    mFinger.follow(
        *stage(),
        [this, offset = y() - press.point.y](stage::PointerEvent& move) { dragTo(move.point.y + offset); },
        [this](stage::PointerEvent*) { drop(); });
}

void SymbolSettingsItemRenderer::dragTo(double top) {
    const auto* rows = ancestor<stage::DataGroup>();
    if (!rows || !data()) return;
    setY(top);
    const double centre = top + height() / 2;
    // A row that is still sliding may lie under the dragged centre, and without this check the two
    // would be exchanged back at once.
    const auto* sliding = mSlide && mSlide->playing() ? mSlidingRow.lock().get() : nullptr;
    for (std::size_t index = 0; index < rows->elementCount(); ++index) {
        auto* other = rows->rendererAt(index);
        if (!other || other == this || &other->component() == sliding) continue;
        const auto& row = other->component();
        if (centre >= row.y() && centre < row.y() + row.height()) return swapWith(*other);
    }
}

void SymbolSettingsItemRenderer::swapWith(stage::ItemRenderer& other) {
    // mSlide is empty only at the first exchange of a drag. The numbers are separated just then,
    // because later the list's sequence no longer matches them until the release sorts it.
    if (mSlide)
        mSlide->end();
    else if (const auto rows = ancestor<stage::DataGroup>()->dataProvider())
        separateOrderNumbers(*rows);  // which are still listed by them
    const auto order = data()->get("sortOrder");
    data()->set("sortOrder", other.data()->get("sortOrder"));
    other.data()->set("sortOrder", order);

    auto& row = other.component();
    mSlidingRow = std::static_pointer_cast<Component>(row.shared_from_this());
    mSlide = std::make_unique<stage::Animation>(*stage(), rowSlideMilliseconds);
    // The other row moves to the slot that the dragged row leaves, and its own slot becomes the
    // new one. With mSlotTop at 100 and the other row at 150, that row slides from 150 to 100 and
    // mSlotTop becomes 150.
    mSlide->animate(row.y(), std::exchange(mSlotTop, row.y()), [sliding = mSlidingRow](double top) {
        if (const auto moved = sliding.lock()) moved->setY(top);
    });
    mSlide->play();
}

void SymbolSettingsItemRenderer::drop() {
    // The refresh below may make the list let go of this row, which must survive until the method
    // ends.
    const auto keepAlive = shared_from_this();
    mSlide.reset();
    setAlpha(1);
    auto* rows = ancestor<stage::DataGroup>();
    if (!rows) return;
    const double scrolled = rows->verticalScrollPosition();
    rows->setAutoLayout(true);
    if (const auto items = rows->dataProvider()) items->refresh();
    // Lays the rows out now, so that the scroll position saved above is restored on the finished
    // layout.
    rows->validateNow();
    rows->setVerticalScrollPosition(scrolled);
}

}  // namespace mobile
