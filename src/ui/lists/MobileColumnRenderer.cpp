#include "ui/lists/MobileColumnRenderer.h"

#include "ui/lists/MobileDataGridColumn.h"

namespace ui {

MobileColumnRenderer::MobileColumnRenderer() {
    addStyleType("MobileColumnRenderer");
    setPointerEnabled(false);
    setPointerChildren(false);
}

void MobileColumnRenderer::setLabel(std::string label) {
    ItemRenderer::setLabel(std::move(label));
    if (mLabelDisplay) mLabelDisplay->setText(this->label());
}

void MobileColumnRenderer::setData(base::ItemRef column) {
    ItemRenderer::setData(std::move(column));
    if (mLabelDisplay) mLabelDisplay->setStyle("textAlign", textAlign());
}

void MobileColumnRenderer::setEnds(bool first, bool last) {
    mFirst = first;
    mLast = last;
    invalidateSkinState();
}

std::string MobileColumnRenderer::textAlign() const {
    const auto column = std::dynamic_pointer_cast<MobileDataGridColumn>(data());
    return column ? column->textAlign() : "left";
}

void MobileColumnRenderer::partAdded(const stage::SkinPartBase&) {
    mLabelDisplay->setText(label());
    mLabelDisplay->setStyle("textAlign", textAlign());
}

}  // namespace ui
