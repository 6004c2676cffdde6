// Says that something is on its way: three squares that light up one after another, as calmly as a text cursor.
#pragma once

#include "stage/Component.h"

namespace stage {

class BusyIndicator : public Component {
public:
    BusyIndicator() { addStyleType("BusyIndicator"); }

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void enteredStage() override;
    void leftStage() override;

private:
    int mLit = 0;
    base::Subscription mSteps;
};

}  // namespace stage
