/*
 * Shows one parameter as a band, with the name at the left and the editor at the right, above a
 * description. `IndicatorParameterEditor::create` may supply no control, and the row then shows
 * only its texts. Edits stay in the control until `commitValue` writes them to the value.
 * `measure` and `updateDisplayList` share `bandHeight` and the same padding and gap, so a change
 * to one has to be matched in the other.
 */
#include "mobile/chart/indicators/pages/IndicatorParameterControl.h"

#include <algorithm>
#include <cmath>

#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"

namespace mobile {

namespace {

std::shared_ptr<stage::Label> wrappingLabel(const std::string& text, std::string styleName) {
    auto label = stage::make<stage::Label>(text);
    label->setStyleName(std::move(styleName));
    label->setMaxDisplayedLines(0);
    return label;
}

constexpr base::Insets smallParameterPadding{10, 5, 10, 5}, largeParameterPadding{24, 15, 27, 15};

}  // namespace

IndicatorParameterControl::IndicatorParameterControl(const indicators::ParameterMetaData& paramMetaData,
                                                     indicators::ParameterValue& value)
    : mValue(value),
      mEditor(IndicatorParameterEditor::create(paramMetaData, value)),
      mName(wrappingLabel(paramMetaData.getName(), "labelIndiParamName")),
      mDescription(wrappingLabel(paramMetaData.getDescription(), "labelIndiParamDesc")),
      mPadding(stage::byDensity(smallParameterPadding, smallParameterPadding, largeParameterPadding)),
      mGap(stage::byDensity(5, 5, 15)) {
    addChild(mName);
    if (mEditor.control) {
        mEditor.control->setId(paramMetaData.getID());
        addChild(mEditor.control);
    }
    addChild(mDescription);
}

void IndicatorParameterControl::commitValue() {
    if (mEditor.commit) mEditor.commit(mValue);
}

double IndicatorParameterControl::bandHeight() const {
    return std::max(mName->preferredHeight(), mEditor.control ? mEditor.control->preferredHeight() : 0);
}

void IndicatorParameterControl::measure() {
    const double editorWidth = mEditor.control ? mEditor.control->preferredWidth() : 0;
    // An empty description takes up neither its own height nor the gap: with a gap of 5, a text 12
    // high adds 17, and an empty one adds 0.
    const double descriptionHeight = mDescription->text().empty() ? 0 : mGap + mDescription->preferredHeight();
    setMeasuredSize(mPadding.left + mName->preferredWidth() + mGap + editorWidth + mPadding.right,
                    mPadding.top + bandHeight() + descriptionHeight + mPadding.bottom);
}

void IndicatorParameterControl::updateDisplayList(double width, double height) {
    const double inner = std::max(0.0, width - mPadding.left - mPadding.right);
    // An inner width of 205 with a gap of 5 gives halves of 100, so the editor starts 105 from the
    // left padding. One that keeps its preferred width of 40 starts at 165, flush with the right
    // edge.
    const double half = std::max(0.0, (inner - mGap) / 2), band = bandHeight();
    const auto placeInBand = [&](Component& part, double left, double partWidth) {
        const double partHeight = part.preferredHeight();
        // Centres the part in the band: one 20 high in a band of 30 starts 5 below the top
        // padding.
        part.setLayoutBounds(
            {std::round(left), mPadding.top + std::round((band - partHeight) / 2), partWidth, partHeight});
    };
    placeInBand(*mName, mPadding.left, half);
    if (mEditor.control) {
        const double editorWidth = mEditor.keepsWidth ? mEditor.control->preferredWidth() : std::floor(half);
        placeInBand(*mEditor.control, mPadding.left + inner - editorWidth, editorWidth);
    }
    const double top = mPadding.top + band + mGap;
    mDescription->setLayoutBounds({mPadding.left, top, inner, std::max(0.0, height - mPadding.bottom - top)});
}

}  // namespace mobile
