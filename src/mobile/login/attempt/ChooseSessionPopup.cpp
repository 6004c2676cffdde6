#include "mobile/login/attempt/ChooseSessionPopup.h"

#include <cmath>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/controls/DataGroup.h"
#include "stage/controls/Scroller.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/skins/lists/ListSkin.h"

namespace mobile {

namespace {

// Shows as many sessions as the smallest screen has room for, and half a row more as a hint that the list goes on.
class SessionListSkin final : public ui::ListSkin {
protected:
    std::shared_ptr<stage::Scroller> createScroller() override {
        auto scroller = ListSkin::createScroller();
        scroller->setStyle("markAlwaysShown", true);
        return scroller;
    }

    std::shared_ptr<stage::VerticalLayout> createLayout() override {
        mLayout = ListSkin::createLayout();
        mLayout->setRequestedMaxCount(wholeRows);
        return mLayout;
    }

    void measure() override {
        ListSkin::measure();
        if (mLayout->target()->elementCount() > wholeRows)
            setMeasuredSize(measuredWidth(), std::round(measuredHeight() * (wholeRows + 0.5) / wholeRows));
    }

private:
    static constexpr int wholeRows = 8;

    std::shared_ptr<stage::VerticalLayout> mLayout;
};

}  // namespace

ChooseSessionPopup::ChooseSessionPopup() : connectionsList(stage::make<stage::List>()) {
    addStyleType("ChooseSessionPopup");
    setTitle(base::localizedText(config::ViewResourceId::TitleTradingSession));
    connectionsList->setId("connectionsList");
    connectionsList->setStyle("skinClass", stage::factory<SessionListSkin>());
    connectionsList->setPercentHeight(100);  // a phone in landscape has less room
    declareMember("connectionsList", connectionsList.get());
    setColumn({connectionsList});
}

}  // namespace mobile
