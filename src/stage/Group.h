// A plain container whose layout positions its components. It can be scrolled and clipped.
#pragma once

#include "stage/Component.h"
#include "stage/Layout.h"

namespace stage {

class Group : public Component {
public:
    Group();  // with an AbsoluteLayout
    ~Group() override;

    Layout* layout() const { return mLayout.get(); }
    void setLayout(std::shared_ptr<Layout> layout);
    template <class L>
    L* layoutAs() const {
        return dynamic_cast<L*>(mLayout.get());
    }

    // The components in layout order: the children here, the rows in a DataGroup.
    virtual std::size_t elementCount() const;
    virtual Component* elementAt(std::size_t index) const;  // null for a row outside the view
    virtual Component* needElement(std::size_t index) {
        return elementAt(index);
    }  // creates and measures it if necessary

    // Where the view begins in the content; negative while the content is pulled past its start.
    double verticalScrollPosition() const { return scrollOffset().y; }
    void setVerticalScrollPosition(double position) { scrollTo({scrollOffset().x, position}); }
    double horizontalScrollPosition() const { return scrollOffset().x; }
    void setHorizontalScrollPosition(double position) { scrollTo({position, scrollOffset().y}); }
    double contentWidth() const { return mContent.width; }
    double contentHeight() const { return mContent.height; }
    Rect scrollRect() const { return {scrollOffset().x, scrollOffset().y, width(), height()}; }

    bool clipping() const { return mClipping; }  // off by default; a Scroller switches it on
    void setClipping(bool clipping);
    bool autoLayout() const { return mAutoLayout; }  // off: everything stays where it is
    void setAutoLayout(bool automatic);

    // For the layout.
    void setMeasured(double width, double height, double minWidth = 0, double minHeight = 0) {
        setMeasuredSize(width, height, minWidth, minHeight);
    }
    void setContentSize(double width, double height);
    // Reports that the view needs other elements; may be called during the layout's own pass.
    virtual void elementsNeeded() { invalidateDisplay(); }

    void setLayoutSize(double width, double height) override;

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void childrenChanged() override;

private:
    const std::vector<Component*>& elements() const;
    void scrollTo(Point position);
    void updateClip();

    std::shared_ptr<Layout> mLayout;
    mutable std::vector<Component*> mElements;  // rebuilt after the children have changed
    mutable bool mElementsKnown = false;
    Size mContent;
    bool mClipping = false;
    bool mAutoLayout = true;
};

}  // namespace stage
