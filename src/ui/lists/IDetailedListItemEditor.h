// Edits an item inside its row of a detailed list; it is a component as well. The list calls, in this order:
// `setEditorData`, `bindToList`, `setData`.
#pragma once

#include <any>

#include "base/Item.h"
#include "stage/Component.h"

namespace ui {

class DetailedList;

class IDetailedListItemEditor {
public:
    virtual ~IDetailedListItemEditor() = default;

    stage::Component& component() { return dynamic_cast<stage::Component&>(*this); }

    const std::any& editorData() const {
        return mEditorData;
    }  // what `startEdit` was given, such as its controller
    virtual void setEditorData(std::any data) { mEditorData = std::move(data); }
    virtual void bindToList(DetailedList& list) = 0;
    virtual void setData(base::ItemRef item) = 0;                // again whenever the row is refreshed
    virtual void layoutEditor(double width, double height) = 0;  // of the row
    virtual void finalize() = 0;                                 // it leaves the row

private:
    std::any mEditorData;
};

}  // namespace ui
