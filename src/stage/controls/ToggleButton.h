// A button that stays chosen: "change" tells of the trader's taps, "valueCommit" of every change.
// Its states are a button's; while it is selected they end in "AndSelected".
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
    virtual void toggle();  // a tap: the other way round, and "change"

private:
    bool mSelected = false;
    base::Subscription mClick;
};

}  // namespace stage
