// Dims a popup while another one lies over it, as the application is dimmed beneath the first.
#pragma once

#include <memory>

#include "base/Subscription.h"

namespace stage {
class Component;
class DisplayObject;
}  // namespace stage

namespace mobile {

class PopupVeil {
public:
    ~PopupVeil() { lift(); }

    void lay(stage::Component& popup);
    void lift();

private:
    std::shared_ptr<stage::DisplayObject> mVeil;
    base::Subscription mResize;
};

}  // namespace mobile
