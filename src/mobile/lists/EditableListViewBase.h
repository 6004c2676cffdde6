// A page that holds an editable list (see ui::EditableListController).
#pragma once

#include <memory>

#include "mobile/pages/TradingViewBase.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

class EditableListViewBase : public TradingViewBase {
public:
    EditableListViewBase();

    const std::shared_ptr<ui::CheckedList>& list() const { return mList; }  // null before the first display

protected:
    virtual std::shared_ptr<ui::CheckedList> createList();  // also adds it to the view
    virtual void layoutListControl(double width, double height);

    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    std::shared_ptr<ui::CheckedList> mList;
};

}  // namespace mobile
