// The bar at the top of a navigator: buttons at the left, the title or other components in the middle, buttons at
// the right. The navigator fills it from the properties of the page that it shows.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "stage/Group.h"
#include "stage/SkinnableComponent.h"
#include "stage/text/TextDisplay.h"

namespace stage {

class ActionBar : public SkinnableComponent {
public:
    using Components = std::vector<std::shared_ptr<Component>>;

    ActionBar();

    const std::string& title() const { return mTitle; }
    virtual void setTitle(std::string title);

    const Components& navigationContent() const { return mNavigation.components; }
    void setNavigationContent(Components components) { set(mNavigation, std::move(components)); }
    const Components& titleContent() const { return mTitleContent.components; }  // in place of the title
    void setTitleContent(Components components) { set(mTitleContent, std::move(components)); }
    const Components& actionContent() const { return mAction.components; }
    void setActionContent(Components components) { set(mAction, std::move(components)); }

protected:
    // "title" or "titleContent", then what else there is: "titleWithNavigationAndAction".
    std::string skinState() const override;
    void partAdded(const SkinPartBase& part) override;
    void partRemoved(const SkinPartBase& part) override;

    SkinPart<TextDisplay> mTitleDisplay{*this, "titleDisplay", Optional};
    SkinPart<Group> mNavigationGroup{*this, "navigationGroup", Optional};
    SkinPart<Group> mTitleGroup{*this, "titleGroup", Optional};
    SkinPart<Group> mActionGroup{*this, "actionGroup", Optional};

private:
    struct Area {
        SkinPart<Group>& group;
        Components components;
    };
    void set(Area& area, Components components);
    static void fill(const Area& area);

    std::string mTitle;
    Area mNavigation{mNavigationGroup, {}}, mTitleContent{mTitleGroup, {}}, mAction{mActionGroup, {}};
};

}  // namespace stage
