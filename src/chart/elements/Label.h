// A free text at a date and a rate. It is shown only while it fits wholly into the area.
//
// Its colours and font follow the options until they are set to something else.
#pragma once

#include "chart/elements/LabeledChartElement.h"
#include "chart/elements/SurfaceShape.h"
#include "stage/text/TextField.h"

namespace chart {

class Label : public ChartElement {
public:
    static constexpr std::string_view DEFAULT_FONT = "Verdana; 10; Regular";
    static constexpr base::Colour DEFAULT_COLOR = 0x000000, DEFAULT_BACKGROUND_COLOR = 0xC4C4D5;

    explicit Label(ChartPoint location);

    const std::string& getText() const { return mField->text(); }
    void setText(std::string text);  // also the element's name
    ChartPoint getLocation() const { return mLocation; }
    void setLocation(ChartPoint location) { mLocation = location; }

    base::Colour getTextColor() const { return mFormat.colour; }
    void setTextColor(base::Colour colour);
    base::Colour getBackgroundColor() const { return mBackgroundColor; }
    void setBackgroundColor(base::Colour colour);
    std::string getFont() const;
    void setFont(std::string_view font);

    const ElementType& type() const override { return ElementType::LABEL; }
    void setSurface(std::shared_ptr<ISurface> surface) override;
    void beforeRemove(IElementArea& area) override;
    void draw() override;
    bool hit(double x, double y) override;
    void move(int bars, double price, ElementPart part) override;

protected:
    void hideBackground();
    void show(bool visible) override { mField->setVisible(visible); }
    void onOptionChanged(std::string_view option) override;

private:
    void followOptions();
    void applyLook();

    std::shared_ptr<stage::TextField> mField = stage::make<stage::TextField>();
    SurfaceShape mShape{mField};
    ChartPoint mLocation;
    base::TextFormat mFormat;
    base::Colour mBackgroundColor = DEFAULT_BACKGROUND_COLOR;
    bool mHasBackground = true;
    bool mCustomBackgroundColor = false, mCustomTextColor = false, mCustomFont = false;
};

}  // namespace chart
