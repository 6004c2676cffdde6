// The rows of a list: one renderer for each item, or for those in view only.
//
// Rows are matched by comparing the list's content with the renderers, not by trusting the change events.
#pragma once

#include "base/ObservableList.h"
#include "stage/Group.h"
#include "stage/controls/RowOwner.h"

namespace stage {

class DataGroup : public Group {
public:
    DataGroup() = default;
    ~DataGroup() override;

    void setOwner(RowOwner* owner);  // the owner must unset itself before it is destroyed
    const std::shared_ptr<base::ObservableList>& dataProvider() const { return mData; }
    void setDataProvider(std::shared_ptr<base::ObservableList> data);

    ItemRenderer* rendererAt(std::size_t index) const;            // none outside the view
    ItemRenderer* rendererOf(const DisplayObject* object) const;  // the row that holds it, or none
    void refreshRows();                                           // all of them, in the next pass

    std::size_t elementCount() const override { return mData ? mData->length() : 0; }
    Component* elementAt(std::size_t index) const override;
    Component* needElement(std::size_t index) override;

protected:
    void commitProperties() override;
    void updateDisplayList(double width, double height) override;
    void childrenChanged() override {}  // the rows follow the data, not the children
    void styleChanged(std::string_view name) override;

private:
    struct Row {
        std::shared_ptr<Component> view;
        ItemRenderer* renderer = nullptr;
        Factory factory;
        base::ItemRef item;
        std::size_t index = 0;
        bool used = true;
    };
    using Rows = std::vector<Row>;

    void dataChanged(base::ListEvent& event);
    void updateNow(const std::vector<base::ItemRef>& items);
    void matchRows();
    Rows::const_iterator find(std::size_t index) const;
    Row makeRow(std::size_t index);
    void bind(Row& row, std::size_t index);
    void free(Row row);
    void dropAll();
    bool isVirtual() const { return layout() && layout()->useVirtualLayout(); }

    RowOwner* mOwner = nullptr;
    std::shared_ptr<base::ObservableList> mData;
    base::Subscription mChange;
    Rows mRows;  // by index
    Rows mFree;  // hidden, to be used again
    bool mMatch = false;
    bool mRefresh = false;
};

}  // namespace stage
