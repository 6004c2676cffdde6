// A row with an icon at the left, a label and, beneath it, a second line called its message.
#pragma once

#include <functional>

#include "stage/controls/LabelItemRenderer.h"

namespace stage {

class Bitmap;

class IconItemRenderer : public LabelItemRenderer {
public:
    using IconFunction = std::function<StyleValue(const base::ItemRef&)>;  // an image, or absent
    IconItemRenderer();

    void setIconFunction(IconFunction function);
    void setMessageField(std::string field);

protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

    Bitmap* iconDisplay() const { return mIconDisplay.get(); }  // without a size when there is none
    Label* messageDisplay() const { return mMessageDisplay.get(); }

private:
    std::string message() const;
    double textHeight() const;

    IconFunction mIconFunction;
    std::string mMessageField;
    std::shared_ptr<Bitmap> mIconDisplay;
    std::shared_ptr<Label> mMessageDisplay;
};

}  // namespace stage
