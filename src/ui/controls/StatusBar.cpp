#include "ui/controls/StatusBar.h"

#include <algorithm>

#include "stage/Skin.h"
#include "stage/text/TextField.h"

namespace ui {

void StatusBar::setPanes(std::vector<StatusBarPane> panes) {
    mPanes = std::move(panes);
    panesChanged();
}

StatusBarPane* StatusBar::find(std::string_view paneId) {
    const auto found = std::ranges::find(mPanes, paneId, &StatusBarPane::paneId);
    return found == mPanes.end() ? nullptr : &*found;
}

void StatusBar::setPaneLabel(std::string_view paneId, std::string label) {
    auto* pane = find(paneId);
    if (!pane) return;
    pane->label = std::move(label);
    panesChanged();
}

void StatusBar::setPaneIcon(std::string_view paneId, std::shared_ptr<stage::DisplayObject> icon) {
    auto* pane = find(paneId);
    if (!pane) return;
    pane->icon = std::move(icon);
    panesChanged();
}

void StatusBar::panesChanged() {
    invalidateProperties();
    if (!skin()) return;
    skin()->invalidateProperties();
    skin()->invalidateSize();
    skin()->invalidateDisplay();
}

void StatusBar::commitProperties() {
    SkinnableComponent::commitProperties();
    if (!skin()) return;
    while (mLabels.size() > mPanes.size()) {
        skin()->removeChild(*mLabels.back());
        mLabels.pop_back();
    }
    while (mLabels.size() < mPanes.size()) {
        auto label = stage::make<stage::TextField>();
        label->setDefaultFormat(textFormat());
        label->setPointerEnabled(false);
        skin()->addChild(label);
        mLabels.push_back(label);
    }
    for (std::size_t i = 0; i < mPanes.size(); ++i) mLabels[i]->setText(mPanes[i].label);
}

}  // namespace ui
