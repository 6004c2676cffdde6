// Is notified whenever the read state of an article or video is set.
#pragma once

namespace mobile {

class INewsListener {
public:
    virtual ~INewsListener() = default;

    virtual void update() = 0;
};

}  // namespace mobile
