// An image in its natural size, or stretched to the size that it is given; with slices its corners stay as they
// are. A missing image shows as a crossed box, with a line in the log.
#pragma once

#include "stage/Component.h"

namespace stage {

class Bitmap : public Component {
public:
    Bitmap() = default;
    explicit Bitmap(Image image, std::optional<Insets> slices = {}) : mImage(std::move(image)), mSlices(slices) {}
    explicit Bitmap(const Snapshot& snapshot) : Bitmap(snapshot.image) {}

    // A new one for each use of a style; null where the style is absent.
    static std::shared_ptr<Bitmap> of(const StyleValue& style);

    const Image& image() const { return mImage; }
    const std::optional<Insets>& slices() const { return mSlices; }
    void setImage(Image image, std::optional<Insets> slices = {});

    Size naturalSize() const;  // none for a missing image

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;
    bool isHit(Point point) const override { return backgroundBox().contains(point); }

private:
    Image mImage;
    std::optional<Insets> mSlices;
};

}  // namespace stage
