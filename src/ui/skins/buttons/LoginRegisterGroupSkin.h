// Centres its content in a column over a band of the style "backgroundImage".
#pragma once

#include "stage/Skin.h"

namespace stage {
class Bitmap;
class Group;
}  // namespace stage

namespace ui {

class LoginRegisterGroupSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    std::shared_ptr<stage::Group> mContent;
    std::shared_ptr<stage::Bitmap> mBackground;  // never shown itself
};

}  // namespace ui
