// What the row of an instrument asks of its list, or of the page that shows it alone.
#pragma once

#include "ui/contracts/IFXController.h"

namespace ui {
class TableUpDownController;
}

namespace mobile {

class IRateListController : public virtual ui::IFXController {
public:
    virtual ui::TableUpDownController* flashController() const = 0;  // may be null: then nothing flashes
};

}  // namespace mobile
