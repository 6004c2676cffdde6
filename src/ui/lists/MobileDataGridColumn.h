// One column of a MobileDataGrid. The grid does not listen to its events: a change shows at the next layout pass.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Item.h"
#include "stage/styles/Factory.h"

namespace ui {

class MobileDataGridColumn final : public base::Item, public base::EventDispatcher {
public:
    using Change = base::EventType<base::Event>;
    static constexpr Change headerTextChanged{"headerTextChanged"}, dataFieldChanged{"dataFieldChanged"},
        widthChanged{"widthChanged"}, textAlignChanged{"textAlignChanged"},
        sortDirectionChanged{"sortDirectionChanged"};
    // These two only for a new value.
    static constexpr Change visibleChanged{"visibleChanged"}, sortableChanged{"sortableChanged"};

    const std::string& headerText() const { return mHeaderText; }
    void setHeaderText(std::string text) { change(mHeaderText, std::move(text), headerTextChanged); }
    const std::string& dataField() const { return mDataField; }
    void setDataField(std::string name) { change(mDataField, std::move(name), dataFieldChanged); }
    std::optional<double> width() const { return mWidth; }  // in pixels
    void setWidth(std::optional<double> width) { change(mWidth, width, widthChanged); }
    const std::string& textAlign() const { return mTextAlign; }
    void setTextAlign(std::string align) { change(mTextAlign, std::move(align), textAlignChanged); }
    const std::string& sortDirection() const { return mSortDirection; }
    void setSortDirection(std::string mark) { change(mSortDirection, std::move(mark), sortDirectionChanged); }
    bool visible() const { return mVisible; }
    void setVisible(bool visible) {
        if (visible != mVisible) change(mVisible, visible, visibleChanged);
    }
    bool sortable() const { return mSortable; }
    void setSortable(bool sortable) {
        if (sortable != mSortable) change(mSortable, sortable, sortableChanged);
    }

    std::optional<double> percentWidth;  // of what fixed columns leave; takes precedence over the width
    // For renderers and skins; the grid itself does not use them.
    double minimumWidth = 16;
    stage::Factory itemRenderer, headerItemRenderer;

    // The header shows it like any other item.
    bool has(std::string_view name) const override { return name == "label"; }
    base::Value get(std::string_view name) const override {
        return has(name) ? base::Value(mHeaderText) : base::Value();
    }
    void set(std::string_view, base::Value) override {}

private:
    template <class T>
    void change(T& property, T value, Change event) {
        property = std::move(value);
        dispatch(base::Event(event));
    }

    std::string mHeaderText, mDataField, mTextAlign = "left", mSortDirection;
    std::optional<double> mWidth;
    bool mVisible = true, mSortable = true;
};

using MobileDataGridColumns = std::vector<std::shared_ptr<MobileDataGridColumn>>;

// Gives the text or the style name of a cell.
using CellTextFunction = std::function<std::string(const base::ItemRef& item, std::string_view field)>;

}  // namespace ui
