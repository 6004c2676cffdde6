// One text of a row: its id, unique in its list, and the field of the item that it shows.
//
// It can have a caption, which is a label of its own before the text.
#pragma once

#include <string>
#include <string_view>

namespace ui {

struct ListItemDetail {
    int fieldId = -1;
    std::string dataField;
    std::string_view captionId;  // of one of the client's texts; it must refer to a constant
};

// The id of the caption's label.
constexpr int captionOf(int fieldId) { return fieldId + 10'000'000; }

}  // namespace ui
