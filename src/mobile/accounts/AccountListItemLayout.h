// Lays out the figures of an account in sections that fill the width, each with a name above its value. As many
// whole sections are in view as fit. Percentages are drawn on a bar as wide as their name.
#pragma once

#include <span>

#include "mobile/accounts/IAccountListItemLayout.h"
#include "mobile/shell/AccountDetails.h"

namespace ui {
class ProgressBar;
}

namespace mobile {

struct AccountRowPaddings {
    double left, right, top, bottom;
    double percentageDown = 0, progressBarDown = 0;
};

class AccountListItemLayout : public IAccountListItemLayout {
public:
    // The sections by the ids of their values, in display order. Unknown ids are ignored.
    explicit AccountListItemLayout(const std::vector<int>& sections);  // with the tablet's paddings
    AccountListItemLayout(const std::vector<int>& sections, AccountRowPaddings paddings);

    void setValueLabelTemplate(std::shared_ptr<ui::StyleableTextLabel> label) override {
        mTemplate = std::move(label);
    }
    std::size_t sectionCount() const override { return mSections.size(); }
    double getSectionWidth(std::size_t index) const override { return mSections[index].width; }

    base::Size measureItem(ui::IDetailedListItemRenderer& renderer) override;
    void layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) override;
    void layoutHeaderLabels(const ui::StyleableTextLabels&, double) override {}
    void layoutFooterLabels(const ui::StyleableTextLabels&, double) override {}

private:
    struct Section {
        const AccountBarSection* about;
        double width = 0;
        double widestValue = 0;  // measured once
    };
    void fillWidth(double width);
    static void share(double room, std::span<Section> sections);
    void layoutSection(ui::IDetailedListItemRenderer& renderer, const Section& section, double end, double nameY,
                       double valueY) const;

    std::vector<Section> mSections;
    const AccountRowPaddings mPaddings;
    std::shared_ptr<ui::StyleableTextLabel> mTemplate;
};

class PhoneAccountRowLayout final : public AccountListItemLayout {
public:
    explicit PhoneAccountRowLayout(const std::vector<int>& sections);
};

}  // namespace mobile
