/*
 * Tracks in which direction single fields of table rows move, and tells listeners. Controllers are
 * made on request, one for each row and field, and are kept by row. An update of the list makes a
 * row's controllers compare their values; a removal finalizes and forgets them. A move may first
 * show as a flash state, which a timer turns into the lasting one.
 */
#include "ui/fields/TableUpDownController.h"

#include <algorithm>

#include "base/Loop.h"
#include "model/rows/Row.h"

namespace ui {

class ValueUpDownController final : public IValueUpDownController {
public:
    // The members are initialized in the order of their declaration: the field is looked up in
    // mRow, and `read` needs both.
    ValueUpDownController(base::Loop& loop, model::RowRef row, std::string_view field)
        : mLoop(loop), mRow(std::move(row)), mField(mRow->fields().find(field)), mName(field), mValue(read()) {}

    UpDownState currentState() const override { return mState; }
    void addStateListener(IValueUpDownListener* listener) override { mListeners.push_back(listener); }
    void removeStateListener(IValueUpDownListener* listener) override {
        const auto found = std::ranges::find(mListeners, listener);
        if (found != mListeners.end()) mListeners.erase(found);
    }

    const std::string& name() const { return mName; }

    // A move from 1.2 to 1.3 gives UpFlash, and Up after the delay; without flash states it gives
    // Up at once. An update that leaves this field equal changes nothing.
    void onRowUpdate() {
        const double value = read();
        if (value == mValue) return;
        if (value > mValue) mState = flashStates ? UpDownState::UpFlash : UpDownState::Up;
        if (value < mValue) mState = flashStates ? UpDownState::DownFlash : UpDownState::Down;
        mValue = value;
        if (flashStates) mFlash = mLoop.after(flashDelay, [this] { endFlash(); });
        tell();
    }

    void finalize() {
        mFlash.end();
        mListeners.clear();
    }

    std::chrono::milliseconds flashDelay{0};
    bool flashStates = true;

private:
    // An unknown field or a value that is no number counts as 0, so a later number above 0 is a
    // move up.
    double read() const {
        const auto value = mField ? mField->get(*mRow) : base::Value();
        return value.isNumber() ? value.toNumber() : 0;
    }

    void endFlash() {
        const auto before = mState;
        if (mState == UpDownState::UpFlash) mState = UpDownState::Up;
        if (mState == UpDownState::DownFlash) mState = UpDownState::Down;
        // If flashing was switched off and the value moved meanwhile, a late timer finds Up or
        // Down and tells nobody.
        if (mState != before) tell();
    }

    // The last one first: a listener may take itself away.
    void tell() {
        for (std::size_t i = mListeners.size(); i-- > 0;) {
            // A listener may also remove others, which can leave the index beyond the end.
            if (i < mListeners.size()) mListeners[i]->onUpDownStateChange(*this);
        }
    }

    base::Loop& mLoop;
    // Keeps the row alive, so its address stays a unique key in mValues while this controller is
    // there.
    const model::RowRef mRow;
    const model::RowField* const mField;
    const std::string mName;
    double mValue;
    UpDownState mState = UpDownState::Normal;
    std::vector<IValueUpDownListener*> mListeners;
    base::Subscription mFlash;
};

TableUpDownController::TableUpDownController(std::shared_ptr<base::ObservableList> rows, base::Loop& loop,
                                             Milliseconds flashDelay)
    : mRows(std::move(rows)), mLoop(loop), mFlashDelay(flashDelay) {}

TableUpDownController::~TableUpDownController() = default;

void TableUpDownController::initialize() {
    BaseController::initialize();
    if (mRows) mChange = mRows->subscribe(base::collectionChange, this, &TableUpDownController::rowsChanged);
}

void TableUpDownController::finalize() {
    mChange.end();
    mRows.reset();
    // Callers may still hold controllers, so their timers and listeners are ended here and not
    // left to destruction.
    forEachValue([](auto& value) { value.finalize(); });
    mValues.clear();
    BaseController::finalize();
}

// The row must be a model::Row, as the cast is not checked. Asking again for the same row and
// field returns the same controller with its state; after the row's removal a new one starts at
// Normal.
std::shared_ptr<IValueUpDownController> TableUpDownController::getValueController(const base::ItemRef& row,
                                                                                  std::string_view field) {
    auto& values = mValues[row.get()];
    const auto found =
        std::ranges::find(values, field, [](auto& each) -> std::string_view { return each->name(); });
    if (found != values.end()) return *found;
    auto value = std::make_shared<ValueUpDownController>(mLoop, std::static_pointer_cast<model::Row>(row), field);
    value->flashDelay = mFlashDelay;
    value->flashStates = mFlashStates;
    values.push_back(value);
    return value;
}

template <class Use>
void TableUpDownController::forEachValue(Use use) {
    for (auto& [row, values] : mValues) {
        for (auto& value : values) use(*value);
    }
}

// A flash that is already running keeps its old delay.
void TableUpDownController::setFlashDelay(Milliseconds delay) {
    mFlashDelay = delay;
    forEachValue([delay](auto& value) { value.flashDelay = delay; });
}

void TableUpDownController::setFlashStatesEnabled(bool enabled) {
    mFlashStates = enabled;
    forEachValue([enabled](auto& value) { value.flashStates = enabled; });
}

void TableUpDownController::rowsChanged(base::ListEvent& change) {
    if (change.change != base::ListChange::update && change.change != base::ListChange::remove) return;
    for (const auto& row : change.items) {
        const auto found = mValues.find(row.get());
        if (found == mValues.end()) continue;
        // The copy also keeps the controllers alive while their listeners are called.
        const Values values = found->second;  // listeners may ask for further ones
        // Erased before the loop, while the iterator is surely valid.
        if (change.change == base::ListChange::remove) mValues.erase(found);
        for (const auto& value : values) {
            if (change.change == base::ListChange::remove)
                value->finalize();
            else
                value->onRowUpdate();
        }
    }
}

}  // namespace ui
