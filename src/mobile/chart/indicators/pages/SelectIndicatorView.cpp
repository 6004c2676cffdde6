#include "mobile/chart/indicators/pages/SelectIndicatorView.h"

#include <algorithm>
#include <cmath>

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/indicators/pages/IndicatorGroupEvent.h"
#include "stage/controls/ButtonBar.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"
#include "ui/controls/FXEditBox.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/CheckedListItemRenderer.h"

namespace mobile {

namespace {

struct IndicatorGroupButton {
    std::string_view textId;
    base::EventType<IndicatorGroupEvent> event;
};

constexpr IndicatorGroupButton indicatorGroupButtons[] = {
    {config::ViewResourceId::LbIndicatorsAll, IndicatorGroupEvent::GROUP_ALL},
    {config::ViewResourceId::LbIndicatorsRecent, IndicatorGroupEvent::GROUP_RECENT},
    {config::ViewResourceId::LbIndicatorsFavorite, IndicatorGroupEvent::GROUP_FAVORITE},
};

// A row with the whole description of its indicator.
class IndicatorListItemRenderer final : public ui::CheckedListItemRenderer {
protected:
    void createChildren() override {
        CheckedListItemRenderer::createChildren();
        messageDisplay()->setMaxDisplayedLines(0);
    }
};

}  // namespace

SelectIndicatorView::SelectIndicatorView()
    : filterButtons(makeMember<stage::ButtonBar>("filterButtons")),
      filterInput(makeMember<ui::FXEditBox>("filterInput")),
      list(makeMember<ui::CheckedList>("list")),
      listLabel(makeMember<stage::Label>("listLabel")) {
    setTitle(base::localizedText(config::ViewResourceId::TitleAddIndicators));
    createGroupButtons();
    filterInput->setStyleName("searchTextInput");
    filterInput->setPrompt(base::localizedText(config::ViewResourceId::LbIndicatorFilterPrompt));
    list->setStyleName("listIndicatorInstance");
    list->setItemRenderer(stage::factory<IndicatorListItemRenderer>());
    listLabel->setStyleName("labelNoResults");
    keep(list->subscribe(stage::change, [this](base::Event&) { dispatch(WizardEvent(WizardEvent::CHANGE)); }));
    addChild(filterButtons);
    addChild(filterInput);
    addChild(list);
    addChild(listLabel);
}

void SelectIndicatorView::createGroupButtons() {
    std::vector<base::ItemRef> items;
    for (const auto& button : indicatorGroupButtons)
        items.push_back(
            std::make_shared<base::Record>(base::Record{{"label", base::localizedText(button.textId)}}));
    filterButtons->setStyleName("chartIndicatorGroupButtonBar");
    filterButtons->setRequireSelection(true);
    filterButtons->setDataProvider(std::make_shared<base::ObservableList>(std::move(items)));
    keep(filterButtons->subscribe(stage::change, [this](base::Event&) {
        dispatch(IndicatorGroupEvent(indicatorGroupButtons[filterButtons->selectedIndex()].event));
        dispatch(WizardEvent(WizardEvent::CHANGE));
    }));
}

void SelectIndicatorView::showFilterInput(bool show) {
    filterInput->setText({});
    filterInput->setVisible(show);
    invalidateDisplay();
}

void SelectIndicatorView::updateDisplayList(double width, double height) {
    BasicWizardView::updateDisplayList(width, height);
    const double margin = stage::byDensity(10, 15, 20), gap = stage::byDensity(6, 9, 12);
    double top = margin;
    const auto place = [&](Component& control, double controlHeight) {
        control.setLayoutBounds({margin, top, width - 2 * margin, controlHeight});
        top += controlHeight + gap;
    };
    place(*filterButtons, stage::byDensity(36, 54, 72));
    if (filterInput->visible()) place(*filterInput, filterInput->preferredHeight());
    list->setLayoutBounds({0, top, width, std::max(0.0, height - top)});
    const double labelHeight = listLabel->preferredHeight();
    listLabel->setLayoutBounds({0, std::floor((height - labelHeight) / 2), width, labelHeight});
}

SelectIndicatorPhoneView::SelectIndicatorPhoneView() {
    showNavigationButton(
        {"cancelButton", config::ViewResourceId::BtnCancel, "actionBarCancelButton", WizardEvent::BACK});
    showActionButton(nextAction);
}

}  // namespace mobile
