// Shows the text outputs of indicators as text fields on one layer, and reuses the fields from paint to paint.
//
// Each repaint is `beginPaint`, `paint` for every visible output, `endPaint`.
#pragma once

#include <map>
#include <memory>

#include "chart/frames/IConverter.h"
#include "chart/frames/IPeriodConverter.h"
#include "stage/text/TextField.h"

namespace indicators {
class IIndicatorInstance;
class IIndicatorTextOutput;
}  // namespace indicators

namespace chart {

class TextOutputPainter {
public:
    using Output = indicators::IIndicatorTextOutput;
    using Instance = indicators::IIndicatorInstance;

    static constexpr double TextFieldGap = 2;

    virtual ~TextOutputPainter() = default;

    const std::shared_ptr<stage::DisplayObject>& outputLayer() const { return mLayer; }
    void setOutputLayer(std::shared_ptr<stage::DisplayObject> layer) { mLayer = std::move(layer); }

    virtual void beginPaint();
    // `to` is -1 for all periods up to the end.
    void paint(const Output& output, const Instance& instance, const IConverter& converter,
               const IPeriodConverter& periods, int from, int to, bool bold);
    void endPaint();  // removes the texts that this repaint did not show

protected:
    // Called after a label has been placed; `period` is the output's own index.
    virtual void renderTextField(const Output&, const Instance&, const IConverter&, int /*period*/,
                                 stage::TextField&) {}
    // Sets the label's default format.
    virtual void updateLabelFont(stage::TextField& label, const Instance& instance, const Output& output,
                                 base::Colour colour, bool bold);

private:
    struct Label {
        std::shared_ptr<stage::TextField> field;
        base::Colour colour = 0;
        bool bold = false;
        bool inUse = false;
    };

    stage::TextField& labelFor(const Output& output, const Instance& instance, int chartPeriod, base::Colour colour,
                               bool bold);

    std::shared_ptr<stage::DisplayObject> mLayer;
    std::map<std::pair<const Output*, int>, Label> mLabels;  // by output and chart period
};

}  // namespace chart
