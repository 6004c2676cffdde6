// Shows that the application is waiting: three squares that light up one after another.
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
