// What the row of an instrument needs from its list, or from the page that shows it.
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
