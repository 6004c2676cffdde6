// Remembers for the rows of a table view which way their values moved last, so that lists can colour them.
//
// It follows a value from the first request for it until the row leaves the view. A value that goes up and back
// between two notifications of the view counts as unchanged.
#pragma once

#include <chrono>
#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "base/ObservableList.h"
#include "ui/contracts/BaseController.h"
#include "ui/fields/IValueUpDownController.h"

namespace base {
class Loop;
}

namespace ui {

class ValueUpDownController;

class TableUpDownController final : public BaseController {
public:
    using Milliseconds = std::chrono::milliseconds;

    // The items are model rows. A move counts as a flash for the given time.
    TableUpDownController(std::shared_ptr<base::ObservableList> rows, base::Loop& loop, Milliseconds flashDelay);
    ~TableUpDownController() override;

    void initialize() override;
    void finalize() override;

    // The caller may keep it; after its row is removed it sends no more notifications.
    std::shared_ptr<IValueUpDownController> getValueController(const base::ItemRef& row, std::string_view field);

    Milliseconds flashDelay() const { return mFlashDelay; }
    void setFlashDelay(Milliseconds delay);
    bool flashStatesEnabled() const { return mFlashStates; }  // off: a move is Up or Down at once
    void setFlashStatesEnabled(bool enabled);

private:
    void rowsChanged(base::ListEvent& change);
    template <class Use>
    void forEachValue(Use use);

    using Values = std::vector<std::shared_ptr<ValueUpDownController>>;

    std::shared_ptr<base::ObservableList> mRows;
    base::Loop& mLoop;
    Milliseconds mFlashDelay;
    bool mFlashStates = true;
    std::unordered_map<const base::Item*, Values> mValues;  // each keeps its row
    base::Subscription mChange;
};

}  // namespace ui
