// The logic of a screen, as its view drives it.
#pragma once

namespace mobile {

class IFXViewController {
public:
    virtual ~IFXViewController() = default;

    virtual void initialize() = 0;
    virtual void finalize() = 0;
    virtual void activate() = 0;
    virtual void deactivate() = 0;  // nobody sees it for now
};

}  // namespace mobile
