#include "base/ports/Ports.h"

#include "base/ports/PushNotifications.h"
#include "base/ports/Tools.h"
#include "base/ports/WebView.h"

namespace base {

WebViews& noWebViews() {
    struct None final : WebViews {
        std::unique_ptr<WebView> create() override { return nullptr; }
    };
    static None none;
    return none;
}

Tools& noTools() {
    static Tools none;
    return none;
}

PushNotifications& noPushNotifications() {
    static PushNotifications none;
    return none;
}

}  // namespace base
