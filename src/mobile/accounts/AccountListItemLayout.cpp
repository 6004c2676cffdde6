#include "mobile/accounts/AccountListItemLayout.h"

#include <algorithm>
#include <cmath>

#include "mobile/accounts/IAccountListItemRenderer.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/ProgressBar.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

AccountRowPaddings phonePaddings() {
    return stage::byDensity<AccountRowPaddings>({10, 6, 3, 4, 1, 2}, {10, 13, 4, 8}, {10, 13, 7, 15, 0, 4});
}

AccountRowPaddings tabletPaddings() {
    return stage::byDensity<AccountRowPaddings>({10, 9, 4, 8, 0, 1}, {10, 7, 2, 2}, {20, 20, 8, 16});
}

void placeAt(ui::StyleableTextLabel& label, double right, double y) {
    label.setPosition({right - label.measuredTextSize().width, y});
}

// As wide as the name itself, without the space around its text.
void placeProgress(ui::ProgressBar& bar, ui::StyleableTextLabel& name, ui::StyleableTextLabel& value, double y,
                   double textDown) {
    const stage::Rect box{name.x() + stage::TextField::inset, y, name.textWidth(), bar.preferredHeight()};
    bar.setLayoutBounds(box);
    const auto text = value.measuredTextSize();
    value.setPosition({box.x + (box.width - text.width) / 2, box.y + (box.height - text.height) / 2 + textDown});
}

}  // namespace

AccountListItemLayout::AccountListItemLayout(const std::vector<int>& sections)
    : AccountListItemLayout(sections, tabletPaddings()) {}

AccountListItemLayout::AccountListItemLayout(const std::vector<int>& sections, AccountRowPaddings paddings)
    : mPaddings(paddings) {
    for (const int id : sections) {
        const auto* about = findAccountSection(id);
        const bool twice = std::ranges::find(mSections, about, &Section::about) != mSections.end();
        if (about && about->label == id && !twice) mSections.push_back({about});
    }
}

PhoneAccountRowLayout::PhoneAccountRowLayout(const std::vector<int>& sections)
    : AccountListItemLayout(sections, phonePaddings()) {}

base::Size AccountListItemLayout::measureItem(ui::IDetailedListItemRenderer& renderer) {
    double total = 0;
    for (auto& section : mSections) {
        if (section.widestValue == 0 && mTemplate) {
            mTemplate->setText(std::string(section.about->widest));
            section.widestValue = mTemplate->measuredTextSize().width;
        }
        auto* name = renderer.getLabel(section.about->nameLabel);
        const double content = name ? std::max(section.widestValue, name->measuredTextSize().width) : 0;
        section.width = name ? mPaddings.left + content + mPaddings.right : 0;
        total += section.width;
    }
    return {total, 0};
}

void AccountListItemLayout::layoutLabels(ui::IDetailedListItemRenderer& renderer, bool) {
    const auto shows = [this](int id) {
        return std::ranges::any_of(mSections, [id](auto& each) { return each.about->label == id; });
    };
    if (const auto* row = dynamic_cast<const IAccountListItemRenderer*>(&renderer)) {
        row->marginBar()->setVisible(shows(AccountDetails::UsableMarginPercent));
        if (auto* bar = row->maintenanceMarginBar())
            bar->setVisible(shows(AccountDetails::UsableMaintMarginPercent));
    }

    double nameHeight = 0;
    for (const auto& section : mSections) {
        if (auto* name = renderer.getLabel(section.about->nameLabel)) nameHeight = name->measuredTextSize().height;
    }
    if (nameHeight == 0) return;  // this connection may lack all figures that the trader has chosen
    const double half = renderer.height() / 2;
    const double nameY = mPaddings.top + (half - nameHeight) / 2, valueY = nameY + half - mPaddings.bottom;

    fillWidth(renderer.width());
    double x = 0;
    for (const auto& section : mSections) {
        x += section.width;
        layoutSection(renderer, section, x - mPaddings.right, nameY, valueY);
    }
}

// Of a row that is too long, the first sections fill the width, and so do the last ones. So neither end cuts a
// figure.
void AccountListItemLayout::fillWidth(double width) {
    const std::span all(mSections);
    const auto end = all.size();
    std::size_t shown = 0;
    double room = width;
    // The space after the last figure may be missing.
    while (shown < end && (shown == 0 || all[shown].width <= room + mPaddings.right)) room -= all[shown++].width;
    share(room, all.first(shown));
    if (shown == end) return;

    auto first = end;
    room = width;
    while (first == end || all[first - 1].width <= room) room -= all[--first].width;
    share(room, all.subspan(std::max(first, shown)));
}

void AccountListItemLayout::share(double room, std::span<Section> sections) {
    for (auto left = static_cast<double>(sections.size()); auto& section : sections) {
        const double part = left > 1 ? std::floor(room / left-- + 0.5) : room;
        section.width += part;
        room -= part;
    }
}

void AccountListItemLayout::layoutSection(ui::IDetailedListItemRenderer& renderer, const Section& section,
                                          double end, double nameY, double valueY) const {
    auto* name = renderer.getLabel(section.about->nameLabel);
    auto* value = renderer.getLabel(section.about->label);
    if (!name || !value) return;
    placeAt(*name, end, nameY);
    placeAt(*value, end, valueY);
    const auto* row = dynamic_cast<const IAccountListItemRenderer*>(&renderer);
    if (!row || !section.about->percentage) return;
    auto* bar = section.about->maintenance ? row->maintenanceMarginBar() : row->marginBar();
    if (!bar) return;
    placeProgress(*bar, *name, *value, std::floor(valueY + mPaddings.progressBarDown + 0.5),
                  mPaddings.percentageDown);
}

}  // namespace mobile
