#include "base/ports/Ports.h"

#include "base/ports/WebView.h"

namespace base {

WebViews& noWebViews() {
    struct None final : WebViews {
        std::unique_ptr<WebView> create() override { return nullptr; }
    };
    static None none;
    return none;
}

}  // namespace base
