// The price cell of a rate: it shows the direction of the last move, and lights up briefly when the direction
// changes.
//
// It only draws and takes taps; the digits on it are labels of its row. All cells of a list share their images.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>

#include "stage/Animation.h"
#include "stage/DisplayObject.h"

namespace stage {
class Bitmap;
struct PointerEvent;
}  // namespace stage

namespace mobile {

enum class RateState { Default, Up, Down };

class SellBuyButton final : public stage::DisplayObject {
public:
    using ImageCache = std::map<std::string, std::shared_ptr<stage::Bitmap>, std::less<>>;  // by style

    SellBuyButton();
    ~SellBuyButton() override;

    RateState rateState() const { return mState; }
    // Pass `light` false when the cell switches to another instrument.
    void setRateState(RateState state, bool light = true);
    void setImageCache(std::shared_ptr<ImageCache> cache);  // without one it draws nothing

    const stage::Size& size() const;  // the size of its image; empty before it is on the display

protected:
    void redraw() override;
    bool isHit(stage::Point point) const override;

private:
    stage::Bitmap* image(bool pressed) const;  // null while it is not on the display
    void press();
    void release();
    void light();

    std::shared_ptr<ImageCache> mImages;
    mutable stage::Size mSize;
    RateState mState = RateState::Default;
    bool mPressed = false;
    std::shared_ptr<stage::DisplayObject> mLight;
    std::optional<stage::Animation> mFading;
    base::Subscription mPress, mUp, mOut;
};

}  // namespace mobile
