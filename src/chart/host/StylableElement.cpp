/*
 * Keeps a copy of the named style declaration for a chart part. A new name or `styleChanged` drops
 * the copy, and the next `style` call fetches it again from the current sheet.
 */
#include "chart/host/StylableElement.h"

#include "stage/styles/CurrentStyleSheet.h"

namespace chart {

void StylableElement::setStyleName(std::string name) {
    if (mStyleName == name) return;
    mStyleName = std::move(name);
    // Needed although `styleChanged` resets too: that returns early when the new name has no
    // declaration, and the old look would stay.
    mStyle.reset();
    styleChanged();
}

void StylableElement::styleChanged() {
    if (!findDeclaration()) return;
    mStyle.reset();
    reloadStyles();
}

const stage::StyleSheet::Declaration* StylableElement::style() const {
    if (!mStyle) {
        if (const auto* found = findDeclaration()) mStyle = *found;
    }
    return mStyle ? &*mStyle : nullptr;
}

stage::StyleValue StylableElement::getStyle(std::string_view name) const {
    const auto* declaration = style();
    if (!declaration) return {};
    const auto found = declaration->find(name);
    return found == declaration->end() ? stage::StyleValue() : found->second;
}

const stage::StyleSheet::Declaration* StylableElement::findDeclaration() const {
    const auto* sheet = stage::CurrentStyleSheet::instance().sheet;
    return sheet && !mStyleName.empty() ? sheet->declaration(mStyleName) : nullptr;
}

}  // namespace chart
