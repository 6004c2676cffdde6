// The bar of buttons at the bottom of a dialog page, usually Cancel and Submit.
#pragma once

#include <optional>
#include <vector>

#include "stage/Group.h"

namespace stage {
class Bitmap;
}

namespace ui {

class FXButton;

class DialogActionGroup : public stage::Component {
public:
    struct Item {
        std::string id;      // under which the page's controller finds the button
        std::string textId;  // of its caption, among the texts of the application
        std::string styleName;
        std::optional<double> preferredWidth;  // none: an equal share of the width
    };

    DialogActionGroup();

    void setDataProvider(std::vector<Item> items);
    std::shared_ptr<FXButton> getButton(std::string_view id) const;  // null where there is none

protected:
    void createChildren() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    void writeLabels();

    std::vector<Item> mItems;
    std::vector<std::shared_ptr<FXButton>> mButtons;
    std::shared_ptr<stage::Bitmap> mBackground;  // as high as the bar; none where the styles have none
    std::shared_ptr<stage::Group> mRow;
    base::Subscription mLocale;
};

}  // namespace ui
