// Buttons side by side over a list of items, one of them selected.
//
// Its skin offers factories for the first, the middle and the last button; an item's "label" is the button's text,
// its "icon" names the image. The bar's styles "firstButtonStyle", "middleButtonStyle" and "lastButtonStyle" are
// the buttons' style names. A tap on the selected button takes the selection away unless one is required.
#pragma once

#include "stage/controls/List.h"

namespace stage {

class ButtonBar : public List {
public:
    ButtonBar();

    void setDataProvider(std::shared_ptr<base::ObservableList> data) override;
    bool requireSelection() const { return mRequireSelection; }  // then the first is selected at the start
    void setRequireSelection(bool require);

    Factory rendererFor(const base::ItemRef& item) override;
    void updateRenderer(ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) override;

protected:
    // A tap on a button, after its "click".
    virtual void buttonTapped(ItemRenderer& button);

    void rowPressed(ItemRenderer&, PointerEvent&) override {}

    SkinPartFactory mFirstButton{*this, "firstButton", Optional};
    SkinPartFactory mMiddleButton{*this, "middleButton", Required};
    SkinPartFactory mLastButton{*this, "lastButton", Optional};

private:
    enum class Place { first, middle, last };
    Place placeOf(std::size_t index) const;
    void selectFirst();

    bool mRequireSelection = false;
    base::Subscription mClick, mItems;
};

}  // namespace stage
