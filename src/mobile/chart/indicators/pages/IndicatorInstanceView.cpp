/*
 * Builds the page with the indicators of a chart: a toggle on top, a caption below it, and the
 * list in the height that remains. The buttons change no indicators themselves but dispatch events
 * for a listener to act on. The phone's page adds a Back button and a Delete bar, whose visibility
 * is worked out anew at each layout, so whatever may change the ticks has to call
 * `invalidateDisplay`.
 */
#include "mobile/chart/indicators/pages/IndicatorInstanceView.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/controls/ChartMenuToggleItemRenderer.h"
#include "mobile/screens/BackButton.h"
#include "mobile/screens/WizardEvent.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/controls/views/DialogActionGroup.h"
#include "ui/lists/CheckedListItemEvent.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {

using config::ViewResourceId;

IndicatorInstanceView::IndicatorInstanceView()
    : showIndicatorsToggle(stage::make<ChartMenuToggleItemRenderer>(ViewResourceId::LbShowIndicators, "")),
      mListCaption(stage::make<stage::Label>(base::localizedText(ViewResourceId::LbActiveIndicators))) {
    setTitle(base::localizedText(ViewResourceId::TitleIndicators));
    showIndicatorsToggle->setId("showIndicatorsToggle");
    mListCaption->setStyleName("formCaption");

    const auto addButton = stage::make<ui::FXButton>("addButton", base::localizedText(ViewResourceId::BtnAdd));
    addButton->setStyleName("actionBarAddButton");
    keep(addButton->subscribe(stage::click, [this](base::Event&) { dispatch(WizardEvent(WizardEvent::ADD)); }));
    setActionContent({stage::make<ui::ActionBarSeparator>(), addButton});
}

void IndicatorInstanceView::createChildren() {
    EditableListViewBase::createChildren();
    // Selecting and ticking stay separate: the selected row is the one that was tapped, while the
    // ticks decide what Delete removes.
    list()->setCheckBySelection(false);
    addChild(showIndicatorsToggle);
    addChild(mListCaption);
}

// With a margin of 10, a gap of 6, a toggle 40 high and a caption 20 high, the caption starts at
// 56 and the list at 82. In a height of 300 the list gets 218, and it gets 0 if the page is too
// low.
void IndicatorInstanceView::layoutListControl(double width, double height) {
    const double margin = stage::byDensity(10, 15, 20), gap = stage::byDensity(6, 9, 12);
    const double toggleHeight = showIndicatorsToggle->preferredHeight();
    const double captionTop = toggleHeight + margin + gap, captionHeight = mListCaption->preferredHeight();
    const double listTop = captionTop + captionHeight + gap;
    showIndicatorsToggle->setLayoutBounds({0, 0, width, toggleHeight});
    mListCaption->setLayoutBounds({margin, captionTop, width - 2 * margin, captionHeight});
    list()->setLayoutBounds({0, listTop, width, std::max(0.0, height - listTop)});
}

// ---- the phone's page

IndicatorInstancePhoneView::IndicatorInstancePhoneView() : mDeleteBar(stage::make<ui::DialogActionGroup>()) {
    const auto backButton = makeBackButton();
    keep(backButton->subscribe(stage::click, [this](base::Event&) { dispatch(WizardEvent(WizardEvent::BACK)); }));
    setNavigationContent({backButton, stage::make<ui::ActionBarSeparator>()});

    // The provider is set first, as it describes the button that is looked up next.
    mDeleteBar->setDataProvider(
        {{"deleteButton", std::string(ViewResourceId::BtnDelete), "numpadBackspaceButton"}});
    keep(mDeleteBar->getButton("deleteButton")->subscribe(stage::click, [this](base::Event&) {
        dispatch(ui::EditModeEvent(ui::EditModeEvent::DELETE_ITEM, true));
        // Requested after the dispatch, so the next layout counts the ticks that the listeners
        // have left.
        invalidateDisplay();
    }));
    keep(subscribe(ui::CheckedListItemEvent::EVENT_CHECK_CLICK, [this](base::Event&) { invalidateDisplay(); }));
}

void IndicatorInstancePhoneView::createChildren() {
    IndicatorInstanceView::createChildren();
    addChild(mDeleteBar);
}

void IndicatorInstancePhoneView::layoutListControl(double width, double height) {
    const double barHeight = mDeleteBar->preferredHeight();
    // Set before `visible()` is read below. With a height of 400 and a bar of 50, the rest of the
    // page gets 350 while a row is ticked and 400 otherwise.
    mDeleteBar->setVisible(list()->hasCheckedItems());
    mDeleteBar->setLayoutBounds({0, height - barHeight, width, barHeight});
    IndicatorInstanceView::layoutListControl(width, height - (mDeleteBar->visible() ? barHeight : 0));
}

void IndicatorInstancePhoneView::onBackKey(base::Event& event) {
    event.preventDefault();
    dispatch(WizardEvent(WizardEvent::BACK));
}

}  // namespace mobile
