/*
 * Builds the symbols page as a column without gaps: the search box, the list or the text shown in
 * its place, and the filter button. The list and the text are both children all the time, and
 * showNothingFound() chooses which of them takes part in the layout. The controller supplies the
 * items and the button's label.
 */
#include "mobile/settings/symbols/SymbolSettingsView.h"

#include "mobile/settings/symbols/SymbolSettingsItemRenderer.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"

namespace mobile {
namespace {

std::shared_ptr<stage::VerticalLayout> stretchingColumn(double padding) {
    auto column = std::make_shared<stage::VerticalLayout>();
    column->setGap(0);
    column->setPadding(padding);
    column->setHorizontalAlign(stage::Align::stretch);
    return column;
}

// Gives one control the page's margin. The column itself has no padding, so that the list can
// reach the edges of the page.
std::shared_ptr<stage::Group> withPagePadding(std::shared_ptr<stage::Component> control) {
    auto group = stage::make<stage::Group>();
    group->setLayout(stretchingColumn(stage::byDensity(13, 13, 20)));
    group->addChild(std::move(control));
    return group;
}

}  // namespace

SymbolSettingsView::SymbolSettingsView() {
    setTitle(base::localizedText(config::ViewResourceId::LbSymbols));
    searchInput->setId("searchInput");
    searchInput->setStyleName("searchTextInput");
    searchInput->setPrompt(base::localizedText("LbSearch"));
    listSymbols->setId("listSymbols");
    listSymbols->setItemRenderer(stage::factory<SymbolSettingsItemRenderer>());
    listSymbols->setPercentHeight(100);

    mNothingFound->setText(base::localizedText(config::ViewResourceId::LbNoResultsFound));
    mNothingFound->setStyleName("listEmptyLabel");
    mNothingFound->setStyle("textAlign", "center");
    // The same height as the list's, so the filter button keeps its place when the text replaces
    // the list.
    mNothingFound->setPercentHeight(100);

    setLayout(stretchingColumn(0));
    addElement(withPagePadding(searchInput));
    addElement(listSymbols);
    addElement(mNothingFound);
    addElement(withPagePadding(filterButton));
    showNothingFound(false);
}

void SymbolSettingsView::showNothingFound(bool show) {
    listSymbols->setVisible(!show);
    // Hiding alone would leave the space reserved, so visibility and layout are switched together.
    listSymbols->setIncludeInLayout(!show);
    mNothingFound->setVisible(show);
    mNothingFound->setIncludeInLayout(show);
}

}  // namespace mobile
