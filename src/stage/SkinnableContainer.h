// A control that holds other components. They are added to the skin's part "contentGroup" as soon as there is one.
#pragma once

#include "stage/Group.h"
#include "stage/SkinnableComponent.h"

namespace stage {

class SkinnableContainer : public SkinnableComponent {
public:
    SkinnableContainer() { addStyleType("SkinnableContainer"); }

    void addElement(std::shared_ptr<Component> element);
    void removeElement(Component& element);
    void setLayout(std::shared_ptr<Layout> layout);              // of the content
    Group* contentGroup() const { return mContentGroup.get(); }  // null before the first display

protected:
    void partAdded(const SkinPartBase& part) override;
    void partRemoved(const SkinPartBase& part) override;

    SkinPart<Group> mContentGroup{*this, "contentGroup", Optional};

private:
    std::vector<std::shared_ptr<Component>> mWaiting;
    std::shared_ptr<Layout> mLayout;
};

}  // namespace stage
