// The direction in which a value last moved, and the listener for it.
#pragma once

namespace ui {

enum class UpDownState {
    Normal,  // it hasn't moved yet
    UpFlash,
    DownFlash,  // it has moved a moment ago
    Up,
    Down
};

constexpr bool isUp(UpDownState state) { return state == UpDownState::UpFlash || state == UpDownState::Up; }
constexpr bool isDown(UpDownState state) { return state == UpDownState::DownFlash || state == UpDownState::Down; }

class IValueUpDownController;

class IValueUpDownListener {
public:
    virtual void onUpDownStateChange(IValueUpDownController& value) = 0;

protected:
    ~IValueUpDownListener() = default;
};

class IValueUpDownController {
public:
    virtual ~IValueUpDownController() = default;

    virtual UpDownState currentState() const = 0;
    // The listener must be removed before it is destroyed.
    virtual void addStateListener(IValueUpDownListener* listener) = 0;
    virtual void removeStateListener(IValueUpDownListener* listener) = 0;
};

}  // namespace ui
