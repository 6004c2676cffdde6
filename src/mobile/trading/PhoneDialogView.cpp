#include "mobile/trading/PhoneDialogView.h"

#include "mobile/screens/ScreenText.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/FieldRows.h"
#include "stage/Events.h"
#include "ui/controls/ControlCache.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/SafeScroller.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/DetailedListItemRenderer.h"

namespace mobile {

PhoneDialogView::PhoneDialogView() {
    addStyleType("PhoneDialogView");
    keep(subscribe(stage::creationComplete, [this](base::Event&) {
        mResize = subscribe(stage::resize, [this](base::Event&) { showActionBar(); });
        showActionBar();
    }));
}

PhoneDialogView::~PhoneDialogView() = default;

void PhoneDialogView::showActionBar() {
    if (stage()) setActionBarVisible(TradingApplication::instance().isPortraitOrientation());
}

// The dialog's logic switches off what must not be touched meanwhile.
void PhoneDialogView::setBusy(bool busy) {
    PhoneActionDialogView::setBusy(busy);
    setEnabled(true);
}

// ---- the row

std::shared_ptr<ui::DetailedListItemRenderer> PhoneDialogView::createRenderer() const { return nullptr; }

void PhoneDialogView::createChildren() {
    PhoneActionDialogView::createChildren();
    if (mRowVisible) addRow();
}

void PhoneDialogView::addRow() {
    auto& cache = ui::ControlCache::instance();
    const auto self = std::static_pointer_cast<stage::Component>(shared_from_this());
    auto renderer = cache.retain(rowRendererCacheId(), self);
    if (!renderer) {
        renderer = createRenderer();
        if (!renderer) return;
        cache.put(rowRendererCacheId(), renderer, self);
    }
    auto header = stage::make<ui::DetailedListHeader>();
    header->setId("header");
    header->setStyleRegistry(&mRowStyles);
    renderer->setId("renderer");
    renderer->setPointerEnabled(false);
    renderer->setPointerChildren(false);
    renderer->setVisible(true);
    for (const std::shared_ptr<stage::Component>& each : {std::shared_ptr<stage::Component>(header), renderer}) {
        declareMember(each->id(), each.get());
        addElement(each);
    }
}

// ---- the fields

std::shared_ptr<stage::Component> PhoneDialogView::caption(std::string_view textId) {
    auto label = stage::make<stage::Label>(screenText(textId));
    label->setStyleName("orderCaption");
    return label;
}

std::shared_ptr<ui::FXLabel> PhoneDialogView::hint(std::string_view id) {
    auto label = control<ui::FXLabel>(id);
    label->setStyleName("orderHint");
    return label;
}

void PhoneDialogView::setFields(std::shared_ptr<FieldRows> fields) {
    auto scroller = stage::make<ui::SafeScroller>();
    scroller->setId("content");
    declareMember("content", scroller.get());
    scroller->setViewport(std::move(fields));
    addElement(scroller);
}

}  // namespace mobile
