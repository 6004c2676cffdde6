// A bare text that an element places beside a point.
#pragma once

#include <memory>
#include <string>

#include "chart/paint/Location.h"
#include "stage/text/TextField.h"

namespace chart {

class TextLabel : public stage::DisplayObject {
public:
    TextLabel(base::TextFormat format, base::Colour textColor);

    // TOP if the label is above the point that it refers to, BOTTOM if below. Other values are ignored.
    Location location() const { return mLocation; }
    void setLocation(Location location);

    virtual int getWidth() const;
    virtual int getHeight() const;

    const std::string& text() const { return mField->text(); }
    void setText(std::string text) { mField->setText(std::move(text)); }
    void setTextFormat(base::TextFormat format);
    void setTextColor(base::Colour colour);
    base::Colour color() const { return mColor; }  // of the background, where a subclass draws one
    void setColor(base::Colour colour);

    virtual void draw() {}  // call it after changing the text or the location

protected:
    stage::TextField& field() const { return *mField; }

private:
    std::shared_ptr<stage::TextField> mField;
    Location mLocation = Location::TOP;
    base::Colour mColor = 0;
};

}  // namespace chart
