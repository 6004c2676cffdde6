#include "mobile/shell/PopupVeil.h"

#include <utility>

#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"

namespace mobile {

void PopupVeil::lay(stage::Component& popup) {
    lift();
    mVeil = stage::make<stage::DisplayObject>();
    popup.addChild(mVeil);
    const auto draw = [veil = mVeil.get(), &popup] {
        const auto& application = TradingApplication::instance().view();
        auto& canvas = veil->graphics();
        canvas.clear();
        canvas.fill(application.getStyle("veilColor").colour(), application.getStyle("veilAlpha").number());
        canvas.rect({0, 0, popup.width(), popup.height()});
        canvas.endFill();
    };
    mResize = popup.subscribe(stage::resize, [draw](base::Event&) { draw(); });
    draw();
}

void PopupVeil::lift() {
    mResize.end();
    if (const auto veil = std::exchange(mVeil, nullptr)) veil->removeFromParent();
}

}  // namespace mobile
