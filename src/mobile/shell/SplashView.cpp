#include "mobile/shell/SplashView.h"

#include <cmath>

#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

SplashView::SplashView() {
    setId("splash");
    setImage({stage::byDensity<const char*>("login/splash@112", "login/splash@168", "login/splash@224"), nullptr});
}

void SplashView::show(stage::Stage& stage) {
    stage.popups().add(std::static_pointer_cast<Component>(shared_from_this()), nullptr, false);
    stage.popups().place(*this, [this] { place(); });
}

void SplashView::hide() { stage()->popups().remove(*this); }

void SplashView::place() {
    constexpr double logoTop = 0.35;  // of the height
    const auto [width, height] = naturalSize();
    setLayoutBounds(
        {std::round((stage()->width() - width) / 2), std::round(stage()->height() * logoTop), width, height});
}

}  // namespace mobile
