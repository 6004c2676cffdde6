/*
 * Combines a button or text field from the skin with a selected item, a free text and a popup
 * list. Picks and outside calls go through setSelectedItem(), typed text through selectByText(),
 * and both store the item with select(). resetText() brings the skin part in line with that state.
 * Skin parts can arrive after the values, so the methods check for them and partAdded() catches
 * up.
 */
#include "ui/controls/pickers/MobileComboBox.h"

#include <algorithm>

#include "stage/FocusManager.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/contracts/ComboPickEvent.h"
#include "ui/controls/pickers/ComboBoxPopupList.h"

namespace ui {

MobileComboBox::MobileComboBox() : mPopupFactory(stage::factory<ComboBoxPopupList>()) {
    addStyleType("MobileComboBox");
    mAdded = subscribe(stage::addedToStage, [this](base::Event&) { listen(); });
    mRemoved = subscribe(stage::removedFromStage, [this](base::Event&) {
        // Off the stage the items aren't listened to; listen() subscribes again when the box
        // returns.
        mItemsChange.end();
        closeList();
    });
    // The focus event of its text field must not reach the containers around it.
    mFocusOut = subscribe(stage::focusOut, [](stage::FocusEvent& event) { event.stopAtOnce(); }, {.priority = 1});
}

MobileComboBox::~MobileComboBox() { closeList(); }

// ---- texts

void MobileComboBox::showText(std::string text) {
    mValueEdit->setText(text);
    // Remembers what was put into the field, so that typed() can tell real edits from events
    // without a new text.
    mShownText = std::move(text);
}

// The label function goes before the label field, and an item without that field falls back to its
// own text. No item gives an empty text.
std::string MobileComboBox::labelOf(const base::ItemRef& item) const {
    if (!item) return {};
    if (mLabelFunction) return mLabelFunction(item);
    if (!mLabelField.empty() && item->has(mLabelField)) return item->get(mLabelField).toText();
    return item->toText();
}

std::string MobileComboBox::selectedLabel() const {
    // This label is for display only. text() and the search by label use labelOf(), so what is
    // shown may differ from what text() returns.
    return mSelectedItem && mSelectedLabelFunction ? mSelectedLabelFunction(mSelectedItem) : labelOf(mSelectedItem);
}

IComboListTarget::ItemText MobileComboBox::itemLabelFunction() const {
    return [this](const base::ItemRef& item) { return labelOf(item); };
}

// A selected item goes before the free text. An editable field with neither keeps what it holds,
// whereas a drop button without a selection gets an empty label.
void MobileComboBox::resetText() {
    if (!mEditable) {
        if (mDropButton && mLabelVisible) mDropButton->setLabel(selectedLabel());
    } else if (mValueEdit) {
        if (mSelectedItem)
            showText(selectedLabel());
        else if (mText)
            showText(*mText);
    }
}

void MobileComboBox::setLabelField(std::string field) {
    mLabelField = std::move(field);
    resetText();
}

void MobileComboBox::setLabelVisible(bool visible) {
    if (mLabelVisible == visible) return;
    mLabelVisible = visible;
    invalidateProperties();
}

void MobileComboBox::commitProperties() {
    SkinnableComponent::commitProperties();
    resetText();
}

std::string MobileComboBox::text() const {
    if (mSelectedItem) return labelOf(mSelectedItem);
    if (!mEditable) return {};
    return mValueEdit ? mValueEdit->text() : mText.value_or("");
}

void MobileComboBox::setText(std::string text) {
    // Done even if mText is the same, since the field may have been edited since. Without a field
    // the text waits in mText until partAdded() shows it.
    if (mValueEdit) showText(text);
    if (mText == text) return;
    mText = std::move(text);
    selectByText();
    dispatch(base::Event(stage::change));
}

// Turns the field's content into free text and drops the selection, without a "change".
void MobileComboBox::commitChanges() {
    if (!mValueEdit) return;
    mText = mValueEdit->text();
    select(nullptr);
}

// ---- selection

void MobileComboBox::select(base::ItemRef item) {
    mSelectedItem = std::move(item);
    if (mDropButton) mDropButton->setData(mSelectedItem);
}

void MobileComboBox::setSelectedItem(base::ItemRef item) {
    // An item that isn't in the list is ignored, null clears the selection, and setting the same
    // item again sends no "change".
    if (item == mSelectedItem || (item && (!mItems || mItems->indexOf(item) < 0))) return;
    select(std::move(item));
    resetText();
    dispatch(base::Event(stage::change));
}

// Matches the selection to the field. With "One" selected and "On" typed, the selection is
// cleared, "On" stays in the field, and an item labelled "On" is then looked for.
void MobileComboBox::selectByText() {
    if (!mValueEdit) return;
    const std::string typed = mValueEdit->text();
    if (!mSelectedItem || labelOf(mSelectedItem) != typed) {
        // Forgotten first: an older text would come back into the field when the selection is cleared.
        mText.reset();
        setSelectedItem(nullptr);
    }
    if (mSelectedItem || typed.empty()) return;
    // select() is enough here: the field already shows the text, and both callers dispatch
    // "change" afterwards.
    if (auto item = itemOfLabel(typed)) select(std::move(item));
}

base::ItemRef MobileComboBox::itemOfLabel(std::string_view label) const {
    if (!mItems) return nullptr;
    const auto& items = mItems->items();
    // Where labels repeat, the first item wins.
    const auto found = std::ranges::find(items, label, [this](auto& item) { return labelOf(item); });
    return found == items.end() ? nullptr : *found;
}

// The items may have been replaced while the list was open. Then the text that the trader has tapped counts.
void MobileComboBox::pick(base::ItemRef item) {
    const auto keepAlive = shared_from_this();
    // If dispatch() returns false, the pick ends here and the selection stays.
    if (!dispatch(ComboPickEvent(item))) return;
    // Null if no current item has that label; then the selection stays too.
    if (mItems && mItems->indexOf(item) < 0) item = itemOfLabel(labelOf(item));
    if (item) setSelectedItem(std::move(item));
}

void MobileComboBox::typed() {
    const auto keepAlive = shared_from_this();
    // A number pad also sends "change" for keys that change nothing.
    if (std::exchange(mShownText, mValueEdit->text()) != mValueEdit->text()) selectByText();
    // Sent on even if the text is the same; only the search for an item is skipped then.
    dispatch(base::Event(stage::change));
}

// ---- items

void MobileComboBox::setItems(std::shared_ptr<base::ObservableList> items) {
    mItems = std::move(items);
    // The old selection is dropped without a "change". In an editable box resetText() then brings
    // back mText, if there is one.
    select(nullptr);
    resetText();
    listen();
}

void MobileComboBox::listen() {
    if (mItems)
        mItemsChange = mItems->subscribe(base::collectionChange, this, &MobileComboBox::itemsChanged);
    else
        mItemsChange.end();
}

// A drop button that draws the item draws it anew.
void MobileComboBox::itemsChanged(base::ListEvent& event) {
    // Only an update of the selected item matters here. Adding or removing items leaves the
    // selection alone, even if the selected one is gone.
    if (event.change != base::ListChange::update || !mSelectedItem || !mDropButton) return;
    for (auto& item : event.items) {
        if (item == mSelectedItem) return mDropButton->setData(mSelectedItem);
    }
}

// ---- the list

void MobileComboBox::openList() {
    // A second tap may come before the list is there to catch it.
    if (mPopupList || !stage() || !mItems || mItems->empty()) return;
    mPopupList = std::dynamic_pointer_cast<ComboBoxPopupList>(mPopupFactory.make());
    // Keeps the list alive through the calls below, even if one of them leads to closeList().
    const auto popup = mPopupList;
    popup->setStyleName(getStyle("popupListStyle").text());
    popup->setTarget(this);
    popup->setVisible(false);     // until its skin has placed it
    stage()->taps().opensPage();  // its first item may lie under the finger
    stage()->popups().add(popup, parent() ? parent()->asComponent() : nullptr, true);
}

void MobileComboBox::closeList() {
    // The list calls closeList() for its own closing too, so the member is cleared first and the
    // second call finds null.
    if (auto popup = std::exchange(mPopupList, nullptr)) popup->close();
}

// ---- skin

std::string MobileComboBox::skinState() const {
    // The focus display goes before the enabled state, so a disabled box with it on still gives
    // "focused".
    return mDisplayFocus ? "focused" : enabled() ? "enabled" : "disabled";
}

void MobileComboBox::setDisplayFocus(bool focus) {
    if (mDisplayFocus == focus) return;
    mDisplayFocus = focus;
    invalidateSkinState();
}

void MobileComboBox::partAdded(const stage::SkinPartBase& part) {
    SkinnableComponent::partAdded(part);
    if (part == mDropButton) {
        mTap = mDropButton->subscribe(stage::click, [this](stage::PointerEvent&) { openList(); });
        // The item may have been selected before the skin was there, so a new button gets it now.
        mDropButton->setData(mSelectedItem);
        resetText();
    } else if (part == mValueEdit) {
        mTyping = mValueEdit->subscribe(stage::change, [this](base::Event&) { typed(); });
        mKeys = mValueEdit->subscribe(stage::keyDown, [this](stage::KeyEvent& event) {
            if (event.key == stage::Key::enter && stage()) stage()->focus().setFocus(nullptr);  // ends the typing
        });
        resetText();
    }
}

// The subscriptions end before the base class handles the removal, so a part taken out of the skin
// can no longer open the list or change the selection.
void MobileComboBox::partRemoved(const stage::SkinPartBase& part) {
    if (part == mDropButton) mTap.end();
    if (part == mValueEdit) {
        mTyping.end();
        mKeys.end();
    }
    SkinnableComponent::partRemoved(part);
}

}  // namespace ui
