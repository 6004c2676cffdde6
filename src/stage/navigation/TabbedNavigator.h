// Holds navigators, one for each tab, and the bar of tabs beside them. A page can hide that bar; where a change of
// pages alters it, it moves with them.
#pragma once

#include "stage/SkinnableContainer.h"

namespace stage {

class TabbedNavigator : public SkinnableContainer {
public:
    TabbedNavigator() { addStyleType("TabbedNavigator"); }

    Component* tabBar() const { return mTabBar.get(); }  // null where the skin has none

protected:
    SkinPart<Component> mTabBar{*this, "tabBar", Optional};
};

}  // namespace stage
