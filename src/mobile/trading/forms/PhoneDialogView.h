// The frame of every trading page of the phone: the row that it is about at the top, the fields below, and Cancel
// and Submit at the bottom. A button in the action bar slides the account's figures in. In landscape the action bar
// is hidden to make room for the fields.
#pragma once

#include "mobile/pages/PhoneActionDialogView.h"
#include "ui/lists/TextStyleRegistry.h"

namespace stage {
class ToggleButton;
}
namespace ui {
class DetailedListHeader;
class DetailedListItemRenderer;
}  // namespace ui

namespace mobile {

class AccountBarInDialogController;
class DropDownBar;
class FieldRows;

class PhoneDialogView : public PhoneActionDialogView {
public:
    PhoneDialogView();
    ~PhoneDialogView() override;

    bool isRowVisible() const { return mRowVisible; }
    void setRowVisible(bool visible) { mRowVisible = visible; }  // before the first display

    // The row and its column heads, for the dialog's controller to fill; null if the page has none.
    const std::shared_ptr<ui::DetailedListHeader>& header() const { return mHeader; }
    const std::shared_ptr<ui::DetailedListItemRenderer>& renderer() const { return mRenderer; }

    void setBusy(bool busy) override;  // Cancel stays enabled
    void detachController() override;

protected:
    static constexpr std::string_view RENDERER_CACHE_ID = "rowRenderer";

    // Pages with the same cache id reuse one row renderer.
    virtual std::string_view rowRendererCacheId() const { return RENDERER_CACHE_ID; }
    virtual std::shared_ptr<ui::DetailedListItemRenderer> createRenderer() const;

    void createChildren() override;
    void updateDisplayList(double width, double height) override;
    void initController() override;

    void setFields(std::shared_ptr<FieldRows> fields);  // they scroll if they do not fit

private:
    void addAccountButton();
    void addRow();
    void showActionBar();

    bool mRowVisible = true;
    ui::TextStyleRegistry mHeaderStyles{*this};
    std::shared_ptr<ui::DetailedListHeader> mHeader;
    std::shared_ptr<ui::DetailedListItemRenderer> mRenderer;
    std::shared_ptr<stage::ToggleButton> mAccountButton;  // null if no account is selected
    std::shared_ptr<DropDownBar> mAccountBar;
    std::shared_ptr<AccountBarInDialogController> mAccountBarController;
    base::Subscription mResize;
};

}  // namespace mobile
