// Marks the views of popups that their owner shows again after a reconnect.
#pragma once

namespace mobile {

struct ReturningPopup {
    virtual ~ReturningPopup() = default;
};

}  // namespace mobile
