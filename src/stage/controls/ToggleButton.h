// A button that stays selected. "change" is dispatched for the trader's taps, "valueCommit" for every change. While
// it is selected, the names of its skin states end in "AndSelected".
#pragma once

#include "stage/controls/Button.h"

namespace stage {

class ToggleButton : public Button {
public:
    ToggleButton();

    bool selected() const { return mSelected; }
    virtual void setSelected(bool selected);

protected:
    std::string skinState() const override;
    virtual void toggle();  // as a tap does: inverts the selection and dispatches "change"

private:
    bool mSelected = false;
    base::Subscription mClick;
};

}  // namespace stage
