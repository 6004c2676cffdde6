// The controls of a PropertySheet: a bar of tabs over their pages, each with two columns of fields. Every frame of
// a drawing's dialog shows this form.
//
// It is as high as its highest page, so a popup keeps its size when the tab changes.
#pragma once

#include "mobile/chart/properties/PropertySheet.h"
#include "stage/Group.h"

namespace mobile {

class PropertyForm final : public stage::Group {
public:
    explicit PropertyForm(const PropertySheet& sheet, bool withMargins = true);

    template <class Control>
    std::shared_ptr<Control> control(std::string_view id) const {  // null if there is none of that type
        auto* found = member(id);
        return found ? std::dynamic_pointer_cast<Control>(found->shared_from_this()) : nullptr;
    }

private:
    using ComponentRef = std::shared_ptr<Component>;

    ComponentRef makeTabsBar(const std::vector<std::string_view>& captionIds);
    ComponentRef makeLevelsPage();
    ComponentRef makeFieldsPage(const PropertySheet::Tab& tab);
    ComponentRef makeCell(const PropertySheet::Field& field);
    ComponentRef makeControl(const PropertySheet::Field& field);
    void showPage(int index);

    const double mMargin;
    const std::shared_ptr<stage::Group> mPages;
    base::Subscription mTabChange;
};

}  // namespace mobile
