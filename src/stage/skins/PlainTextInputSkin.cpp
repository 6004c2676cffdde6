/*
 * Shows an editable text above a line with upturned ends, centres it in the height left over the
 * line, and colours the line by whether the field has the focus.
 */
#include "stage/skins/PlainTextInputSkin.h"

#include <algorithm>
#include <cmath>

#include "stage/text/EditedText.h"

namespace stage {

void PlainTextInputSkin::createChildren() {
    mText = make<EditedText>();
    addChild(mText);
    offerPart("textDisplay", mText);
}

void PlainTextInputSkin::measure() {
    // The width comes from a style and not from the text, so the field doesn't grow while someone
    // types.
    setMeasuredSize(getStyle("measuredWidth").number(),
                    std::max(getStyle("controlHeight").number(), mText->preferredHeight()));
}

void PlainTextInputSkin::layoutParts(double width, double height) {
    const double padding = getStyle("padding").number(), line = getStyle("lineWidth").number();
    const double text = mText->preferredHeight();
    mText->setLayoutBounds(
        {padding, std::floor((height - line - text) / 2 + 0.5), std::max(0.0, width - 2 * padding), text});
}

void PlainTextInputSkin::drawBackground(double width, double height) {
    const double line = getStyle("lineWidth").number(), end = getStyle("lineEnd").number();
    const auto colour = getStyle(state() == "focused" ? "focusColor" : "edgeColor").colour();
    auto& canvas = graphics();
    canvas.fill(colour);
    canvas.rect({0, height - line, width, line});
    canvas.endFill();
    for (const double x : {0.0, width - line}) {
        canvas.fill(colour);
        canvas.rect({x, height - end, line, end - line});
        canvas.endFill();
    }
}

}  // namespace stage
