// The logo with the application's name, shown on iOS until the application has started. It fits any screen, since
// only the ground around it changes.
#pragma once

#include "stage/Bitmap.h"

namespace mobile {

class SplashView final : public stage::Bitmap {
public:
    SplashView();

    void show(stage::Stage& stage);
    void hide();

private:
    void place();
};

}  // namespace mobile
