// The phone's behaviour of every details page: the trader can pick another row from a list, and the page closes
// when its row is removed, when another account is selected, or when the application asks for another page. After a
// reconnect it shows the same row again, or says that it is gone.
#pragma once

#include <functional>
#include <string>

#include "base/Subscription.h"
#include "mobile/details/RowDetailsLayoutController.h"
#include "mobile/shell/ApplicationAccess.h"

namespace base {
class ObservableList;
struct ListEvent;
}  // namespace base
namespace ui {
class VirtualComboListTarget;
}

namespace model {
class Row;
}

namespace mobile {

class AccountBarInDialogController;

class RowDetailsPhoneLayoutController final : public RowDetailsLayoutController, private ApplicationAccess {
public:
    using RowText = std::function<std::string(const model::Row&)>;  // of a row in the list

    RowDetailsPhoneLayoutController(RowDetailsViewController& viewController, std::string listCaption,
                                    RowText rowText);
    ~RowDetailsPhoneLayoutController() override;

    bool hasAccountBar() const { return mHasAccountBar; }
    void setHasAccountBar(bool has) { mHasAccountBar = has; }  // call it before `initialize`

    void initialize() override;
    void finalize() override;

private:
    void startAccountBar();
    void rowsChanged(base::ListEvent& change);
    bool isTableShown() const;
    bool isReloading() const;
    std::shared_ptr<model::Row> successor() const;  // the listed row with the same key
    void awaitRow();
    void findRowAgain();
    void close();
    void tellRemoval();
    void pickRow();
    void rowPicked();

    const std::string mListCaption;
    const RowText mRowText;
    bool mHasAccountBar = true;
    std::shared_ptr<AccountBarInDialogController> mAccountController;
    std::shared_ptr<base::ObservableList> mRows;
    bool mClosed = false;  // or closing; prevents going back twice
    std::shared_ptr<ui::VirtualComboListTarget> mPicker;
    base::Subscription mBack, mChange, mGroup, mRequest, mRowClick, mPicked, mTableStatus, mSessionStatus;
};

}  // namespace mobile
