#include "mobile/chart/menu/ChartMenuView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/menu/ChartMenuContainer.h"
#include "stage/controls/Scroller.h"

namespace mobile {

ChartMenuView::ChartMenuView() : menu(stage::make<ChartMenuContainer>()) {
    setTitle(base::localizedText(config::ViewResourceId::LbChartOptions));
    const auto scroller = stage::make<stage::Scroller>();
    scroller->setPercentWidth(100);
    scroller->setPercentHeight(100);
    scroller->setStyle("markAlwaysShown", true);  // the cut at the end of a screen may lie between two entries
    scroller->setViewport(menu);
    addElement(scroller);
}

}  // namespace mobile
