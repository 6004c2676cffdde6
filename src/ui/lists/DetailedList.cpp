/*
 * Runs a list of detailed rows in which one row at a time can hold an editor. startEdit makes the
 * editor and notes its item and row, openPendingEditor puts it into the row, endEdit marks the row
 * as closing and closeEditor takes the editor out; opening and closing are deferred with
 * callLater. Presses, clicks, swipes and the removal of rows feed into these steps, and mRunning
 * blocks them while a transition plays. Details, item layout and formatter must be set before the
 * data.
 */
#include "ui/lists/DetailedList.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "stage/Bitmap.h"
#include "stage/FocusManager.h"
#include "stage/PopupManager.h"
#include "stage/Skin.h"
#include "stage/Stage.h"
#include "ui/lists/DetailedListEvents.h"
#include "ui/lists/DetailedListItemRenderer.h"
#include "ui/lists/IDetailedListItemEditor.h"
#include "ui/lists/IListItemLayout.h"
#include "ui/lists/ListItemTransitionBase.h"
#include "ui/lists/PullDownRefreshScroller.h"

namespace ui {

namespace {

// The row that a navigation key leads to, passing over group heads; -1 for none.
int rowAfterKey(const DetailedList& list, stage::Key key) {
    const auto& rows = *list.dataProvider();
    const int last = static_cast<int>(rows.length()) - 1, current = list.selectedIndex();
    // Walks from the index in the given direction until it meets a row that is no group head; a
    // start outside the list gives -1 at once.
    const auto search = [&](int index, int step) {
        for (; index >= 0 && index <= last; index += step) {
            if (!dynamic_cast<const AdvancedListGroup*>(rows.at(static_cast<std::size_t>(index)).get()))
                return index;
        }
        return -1;
    };
    auto* row = current < 0 ? nullptr : list.rendererAt(static_cast<std::size_t>(current));
    // A page is the number of rows as high as the selected one that fit the view, and at least 1:
    // a view of 600 with rows of 80 gives 7.
    const int page =
        row ? std::max(1, static_cast<int>(list.dataGroup()->height() / std::max(1.0, row->component().height())))
            : 1;
    switch (key) {
        case stage::Key::up:
            return search(current - 1, -1);
        case stage::Key::down:
            return search(current + 1, 1);
        case stage::Key::pageUp:
            // The search after a page jump runs back towards the current row, so a group head at
            // the very top does not end it without a result: from row 3 with a page of 7 it starts
            // at 0 and, if that is a head, takes 1.
            return search(std::max(0, current - page), 1);
        case stage::Key::pageDown:
            return search(std::min(last, current + page), -1);
        case stage::Key::home:
            return search(0, 1);
        case stage::Key::end:
            return search(last, -1);
        default:
            return -1;
    }
}

// The list keeps the focus while a dialog is open over it, so that case is excluded here.
void selectByKey(DetailedList& list, const stage::KeyEvent& event) {
    // Keys that come up from a control inside the list have another target and are left alone.
    if (event.target() != &list || !list.stage() || !list.dataProvider()) return;
    if (list.isEditorVisible() || list.allowMultipleSelection()) return;
    const auto popups = list.stage()->popups().popups();
    // Only the last popup matters: a list inside it still answers the keys.
    if (!popups.empty() && !list.isIn(*popups.back())) return;
    const int index = rowAfterKey(list, event.key);
    if (index < 0 || index == list.selectedIndex()) return;
    // Listeners may release the last outside reference to the list, so it is held until the event
    // has been sent.
    const auto keepAlive = list.shared_from_this();
    list.setSelectedIndex(index);
    list.ensureIndexIsVisible(static_cast<std::size_t>(index));
    list.dispatch(base::Event(stage::change));
}

}  // namespace

DetailedList::DetailedList() {
    addStyleType("DetailedList");
    setItemRenderer(stage::factory<DetailedListItemRenderer>());
    mStart = subscribe(stage::touchInteractionStart, [this](base::Event&) { beginInteraction(); });
    mEnd = subscribe(stage::touchInteractionEnd, [this](base::Event&) { endInteraction(); });
    // The raised priority lets clicked() stop the event before listeners of lower priority get it.
    mClick = subscribe(stage::click, this, &DetailedList::clicked, {.priority = 1});
    mPress = subscribe(stage::mouseDown, [this](stage::PointerEvent& event) {
        auto* row =
            mDataGroup ? mDataGroup->rendererOf(dynamic_cast<stage::DisplayObject*>(event.target())) : nullptr;
        // The item is noted, not the row, because a row can be given another item. A press outside
        // the rows clears what an earlier press left.
        mSwipe = row && row->data() ? std::optional(Swipe{event.point, event.time, row->data()}) : std::nullopt;
    });
    mRelease = subscribe(stage::mouseUp, this, &DetailedList::released);
    // Takes the focus only when nothing else has it, so a control in use keeps it. The list needs
    // the focus for selectByKey.
    keep(subscribe(stage::click, [this](stage::PointerEvent&) {
        if (stage() && !stage()->focus().focused()) stage()->focus().setFocus(this);
    }));
    keep(subscribe(stage::keyDown, [this](stage::KeyEvent& event) { selectByKey(*this, event); }));
}

DetailedList::~DetailedList() = default;

// ---- what it is made of

void DetailedList::setDataProvider(std::shared_ptr<base::ObservableList> data) {
    if (mDetails.empty() || !mItemLayout || !mFormatter) {
        throw std::logic_error(
            "The DetailedList class is not initialied yet. At least details, itemLayout and labelFormatter "
            "properties "
            "should be set.");
    }
    // An edit belongs to an item of the old data, so it is dropped before the rows change.
    forgetEdit();
    AdvancedList::setDataProvider(std::move(data));
}

void DetailedList::setItemLayout(std::shared_ptr<IListItemLayout> layout) {
    mItemLayout = std::move(layout);
    setHeaderLayout(mItemLayout);
}

std::shared_ptr<stage::Bitmap> DetailedList::getBitmapAsset(std::string_view styleName) {
    // Callers asking for the same style share one bitmap. A style that yields none is not
    // remembered and is looked up again next time.
    if (const auto known = mBitmaps.find(styleName); known != mBitmaps.end()) return known->second;
    auto bitmap = stage::Bitmap::of(getStyle(styleName));
    if (bitmap) mBitmaps.emplace(styleName, bitmap);
    return bitmap;
}

std::string DetailedList::itemToLabel(const base::ItemRef& item) const {
    return std::dynamic_pointer_cast<AdvancedListGroup>(item) ? AdvancedList::itemToLabel(item) : "";
}

void DetailedList::updateRenderer(stage::ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) {
    AdvancedList::updateRenderer(renderer, index, item);
    auto* row = dynamic_cast<IDetailedListItemRenderer*>(&renderer);
    if (!row) return;
    row->bindToList(*this);
    // The edited row now shows another item, so the edit cannot go on in it.
    if (row == mEditedRow.get() && item != mEditedItem) forgetEdit();
    // The item of a kept editor has a row again, and the editor moves there; emptying mKeptEditor
    // in the same step prevents handing it over twice.
    if (!mKeptEditor || item != mEditedItem) return;
    mEditedRow = std::dynamic_pointer_cast<DetailedListItemRenderer>(row->component().shared_from_this());
    mEditedRow->openEditor(std::exchange(mKeptEditor, nullptr));
}

void DetailedList::rendererRemoved(stage::ItemRenderer& renderer, std::size_t index) {
    // With a row higher than the view, say 260 in 200, the editor is set aside until the item gets
    // a row again. Otherwise the edit ends without a transition.
    if (mEditedRow && &renderer == mEditedRow.get())
        mDataGroup->height() < renderer.component().height() ? keepEditor() : forgetEdit();
    AdvancedList::rendererRemoved(renderer, index);
    // Out of view it gets no updates, so its texts must be rebuilt if it is reused for the same item.
    if (dynamic_cast<DetailedListItemRenderer*>(&renderer)) renderer.setData(nullptr);
}

void DetailedList::setFooterLabel(std::size_t index, std::string text) {
    // Setting index 3 first makes four entries, with the first three empty.
    if (mFooterLabels.size() <= index) mFooterLabels.resize(index + 1);
    mFooterLabels[index] = std::move(text);
    if (skin()) skin()->invalidateProperties();
}

void DetailedList::setFooterLabelStyle(std::size_t index, std::string styleName) {
    if (mFooterStyles.size() <= index) mFooterStyles.resize(index + 1);
    mFooterStyles[index] = std::move(styleName);
}

void DetailedList::setFooterLabelAlpha(std::size_t index, double alpha) {
    // Entries that fill a gap get 1, the same value that getFooterLabelAlpha gives beyond the end.
    if (mFooterAlphas.size() <= index) mFooterAlphas.resize(index + 1, 1);
    mFooterAlphas[index] = alpha;
}

double DetailedList::getFooterLabelAlpha(std::size_t index) const {
    return index < mFooterAlphas.size() ? mFooterAlphas[index] : 1;
}

std::string DetailedList::getFooterLabelStyle(std::size_t index) const {
    return index < mFooterStyles.size() ? mFooterStyles[index] : "";
}

// ---- fingers

void DetailedList::beginInteraction() {
    // A second start before the end changes nothing.
    if (std::exchange(mInteraction, true)) return;
    if (mRunning) mRunning->stop();
}

void DetailedList::endInteraction() {
    mInteraction = false;
    // Rows still marked as dirty when the touch ends are brought up to date now. Items without a
    // row of the right type are passed over.
    for (std::size_t i = 0; dataProvider() && i < dataProvider()->length(); ++i) {
        auto* row = dynamic_cast<DetailedListItemRenderer*>(rendererAt(i));
        if (row && row->isDirty()) row->update();
    }
}

// Presses on a control in the row are that control's.
void DetailedList::rowPressed(stage::ItemRenderer& row, stage::PointerEvent& press) {
    auto* detailed = dynamic_cast<DetailedListItemRenderer*>(&row);
    if (!detailed) return AdvancedList::rowPressed(row, press);
    if (press.target() != detailed) return;
    // Taken before the base class handles the press, since that may change the row's data.
    const auto item = row.data();
    // While an editor is open a press neither selects nor raises ITEM_CLICK; it can only end the
    // edit.
    if (isEditorVisible()) return pressedWhileEditing(*detailed, press);
    AdvancedList::rowPressed(row, press);
    if (item && !press.defaultPrevented()) dispatch(DetailedListEvent(DetailedListEvent::ITEM_CLICK, item));
}

void DetailedList::pressedWhileEditing(DetailedListItemRenderer& row, const stage::PointerEvent& press) {
    if (!row.data()) return;
    if (row.data() == mEditedItem && row.editor()) {
        const auto& editor = row.editor()->component();
        // Only x is compared, so a press above or below the editor but within its width keeps the
        // edit open.
        const double x = row.globalToLocal(press.point).x;
        if (x >= editor.x() && x <= editor.x() + editor.width()) return;
    }
    endEdit();
}

void DetailedList::clicked(stage::PointerEvent& event) {
    if (!mEditedRow) return;
    const auto at = mEditedRow->globalToLocal(event.point);
    // Clicks within the edited row pass through. Others ask for the end of the edit and are
    // stopped here, so they do nothing else.
    if (at.x >= 0 && at.y >= 0 && at.x <= mEditedRow->width() && at.y <= mEditedRow->height()) return;
    endEdit();
    event.stopAtOnce();
}

// A quick move to one side.
void DetailedList::released(stage::PointerEvent& event) {
    // Cleared at once, so one press gives at most one swipe.
    const auto swipe = std::exchange(mSwipe, std::nullopt);
    if (!swipe || mInteraction || !stage()) return;
    const auto way = event.point - swipe->from;
    // At a density of 320 the finger must move at least 80 sideways and at most 40 up or down,
    // within half a second.
    const double far = stage()->density() / 4.0, slop = stage()->density() / 8.0;
    if (std::abs(way.x) < far || std::abs(way.y) > slop ||
        event.time - swipe->time > std::chrono::milliseconds(500))
        return;
    // A swipe on another row asks for the end of the open edit first; one on the edited item
    // leaves it open.
    if (isEditorVisible() && mEditedItem != swipe->item) endEdit();
    dispatch(DetailedListEvent(DetailedListEvent::ITEM_SWIPE, swipe->item));
}

// ---- the editor

void DetailedList::forgetEdit() {
    // Drops the edit at once, with no transition. The members are emptied before finalize runs, so
    // a call back into the list finds no edit.
    mEditedItem = nullptr;
    mEditedRow = mClosingRow = nullptr;
    if (const auto kept = std::exchange(mKeptEditor, nullptr)) kept->finalize();
}

void DetailedList::keepEditor() {
    // An editor that is already closing is not worth keeping. mEditedItem stays set, since
    // updateRenderer recognises the item's next row by it.
    auto editor = mClosingRow ? nullptr : mEditedRow->releaseEditor();
    if (!editor) return forgetEdit();
    mEditedRow = nullptr;
    mKeptEditor = std::move(editor);
}

void DetailedList::startEdit(const base::ItemRef& item, stage::Factory editorClass, std::any editorData,
                             Transition show, Transition close) {
    if (item == mEditedItem || mRunning) return;
    if (mKeptEditor) forgetEdit();
    // Stored before endEdit, so an editor that is still open closes with this transition too.
    mCloseTransition = std::move(close);
    endEdit();
    // If another row still holds an editor, this call has only asked for its end and does not open
    // the new one.
    if (mEditedRow) return;
    const auto index = dataProvider() ? dataProvider()->indexOf(item) : -1;
    // An item that is not in the data, or has no row at the moment, cannot be edited.
    auto* row =
        index < 0 ? nullptr : dynamic_cast<DetailedListItemRenderer*>(rendererAt(static_cast<std::size_t>(index)));
    if (!row) return;

    mEditedItem = item;
    mEditedRow = std::dynamic_pointer_cast<DetailedListItemRenderer>(row->shared_from_this());
    mPendingEditor = std::dynamic_pointer_cast<IDetailedListItemEditor>(editorClass.make());
    if (!mPendingEditor) throw std::logic_error("the class given to startEdit is no editor");
    // The editor gets its data, list and item before any row shows it.
    mPendingEditor->setEditorData(std::move(editorData));
    mPendingEditor->bindToList(*this);
    mPendingEditor->setData(item);
    mShowTransition = std::move(show);
    callLater([this] { openPendingEditor(); });
}

void DetailedList::openPendingEditor() {
    const auto editor = std::exchange(mPendingEditor, nullptr);
    const auto transition = std::exchange(mShowTransition, nullptr);
    // The edit may have been dropped since startEdit; the new editor is then let go unopened.
    if (!editor || !mEditedRow) return;
    mEditedRow->openEditor(editor);
    // Lays out the row now, so that the transition is set up with the editor in its place.
    mEditedRow->validateNow();
    if (!transition) return;
    auto component = std::dynamic_pointer_cast<stage::Component>(editor);
    transition->setUp(mEditedRow, component, std::static_pointer_cast<stage::Component>(shared_from_this()));
    // The editor is hidden just while the transition prepares, and shown again before it plays.
    component->setVisible(false);
    transition->prepareForPlay();
    component->setVisible(true);
    play(transition);
}

void DetailedList::endEdit(Transition close) {
    // Does nothing during a transition or while the keyboard is up, so callers cannot rely on the
    // edit being over afterwards.
    if (mRunning || (stage() && stage()->keyboardHeight() > 0)) return;
    // Without an argument the transition given to startEdit stays in force.
    if (close) mCloseTransition = std::move(close);
    // A kept editor has no row to close. The second check is needed because a row may have taken
    // it back before the deferred call runs.
    if (mKeptEditor)
        callLater([this] {
            if (mKeptEditor) forgetEdit();
        });
    if (!mEditedRow) return;
    mClosingRow = mEditedRow;
    callLater([this] { closeEditor(); });
}

void DetailedList::closeEditor() {
    // Several calls of endEdit may each have queued this one; the first takes the row and the rest
    // find none.
    const auto row = std::exchange(mClosingRow, nullptr);
    if (!row) return;
    if (mCloseTransition && row->editor()) {
        auto editor = std::dynamic_pointer_cast<stage::Component>(row->editor()->component().shared_from_this());
        // Pending changes of list and row are applied first, so the transition starts from the
        // present layout.
        validateProperties();
        row->validateNow();
        mCloseTransition->setUp(editor, row, std::static_pointer_cast<stage::Component>(shared_from_this()));
        editor->setVisible(false);
        mCloseTransition->prepareForPlay();
        play(mCloseTransition);
    }
    // The editor leaves the row while the transition may still be playing; mRunning then holds
    // back a new edit until END.
    row->closeEditor();
    // If another row is being edited by now, its state must stay.
    if (row == mEditedRow) forgetEdit();
}

void DetailedList::play(const Transition& transition) {
    // Set, like the subscription, before play(), so that a transition ending at once still clears
    // it.
    mRunning = transition;
    mTransitionEnd =
        transition->subscribe(ListItemTransitionBase::END, [this](base::Event&) { mRunning = nullptr; });
    transition->play();
}

// ---- pulling down

void DetailedList::setRefreshItemRenderer(stage::Factory factory) {
    // Remembered because the scroller may not exist yet; partAdded passes it on when it does. A
    // scroller of another type is left as it is.
    mRefreshItem = factory;
    if (auto* scroller = dynamic_cast<PullDownRefreshScroller*>(mScroller.get()))
        scroller->setRefreshItemRenderer(factory);
}

void DetailedList::refreshComplete() {
    if (auto* scroller = dynamic_cast<PullDownRefreshScroller*>(mScroller.get())) scroller->refreshComplete();
}

void DetailedList::partAdded(const stage::SkinPartBase& part) {
    AdvancedList::partAdded(part);
    if (part == mScroller) setRefreshItemRenderer(mRefreshItem);
}

}  // namespace ui
