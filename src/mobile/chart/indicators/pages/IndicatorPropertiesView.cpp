#include "mobile/chart/indicators/pages/IndicatorPropertiesView.h"

#include "config/texts/ViewResourceId.h"
#include "mobile/chart/indicators/pages/IndicatorParameterControl.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/controls/SafeScroller.h"

namespace mobile {

IndicatorPropertiesView::IndicatorPropertiesView() : mColumn(stage::make<stage::Group>()) {
    const auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(0);
    layout->setHorizontalAlign(stage::Align::stretch);
    mColumn->setLayout(layout);

    const auto scroller = makeMember<ui::SafeScroller>("scroller");
    scroller->setViewport(mColumn);
    scroller->setPercentWidth(100);
    scroller->setPercentHeight(100);
    addElement(scroller);
}

void IndicatorPropertiesView::addParameter(const indicators::ParameterMetaData& description,
                                           indicators::ParameterValue& value) {
    mRows.push_back(stage::make<IndicatorParameterControl>(description, value));
    mColumn->addChild(mRows.back());
    mColumn->addChild(stage::make<ui::HorizontalSeparator>());
}

void IndicatorPropertiesView::clearParameters() {
    mRows.clear();
    mColumn->removeChildren();
}

void IndicatorPropertiesView::commitValues() {
    for (const auto& row : mRows) row->commitValue();
}

void IndicatorPropertiesPhoneView::commitActionButtons() {
    IndicatorPropertiesView::commitActionButtons();
    if (hasNextPage()) return;
    showActionButton(
        {"submitButton", config::ViewResourceId::BtnSubmit, "actionBarPrimaryButton", WizardEvent::SUBMIT});
}

}  // namespace mobile
