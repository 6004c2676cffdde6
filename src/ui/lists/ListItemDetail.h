// One label of a row: its id, unique in its list, and the field of the item that it shows.
#pragma once

#include <string>

namespace ui {

struct ListItemDetail {
    int fieldId = -1;
    std::string dataField;
};

}  // namespace ui
