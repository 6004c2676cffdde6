// The interface through which a view drives its controller.
#pragma once

namespace mobile {

class IFXViewController {
public:
    virtual ~IFXViewController() = default;

    virtual void initialize() = 0;
    virtual void finalize() = 0;
    virtual void activate() = 0;
    virtual void deactivate() = 0;  // the screen is no longer visible
};

}  // namespace mobile
