// The frame of the tablet's form dialogs: a title, the content, and buttons at the bottom right. It is never higher
// than the screen; the content gets the room that is left.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IFormPopup.h"
#include "ui/controls/views/TradingDialogView.h"

namespace stage {
class Label;
}
namespace ui {
class FXButton;
}

namespace mobile {

class Form;

class TabletDialogView : public ui::TradingDialogView, public IFormPopup {
public:
    std::string title() const override;
    void setTitle(std::string title) override;
    void setBusy(bool busy) override;  // Cancel stays enabled; the controller disables the other controls
    stage::Button* leavingButton() const override;

protected:
    explicit TabletDialogView(std::string_view titleId = {});

    // The content has no margins of its own. It is two inputs wide, or as wide as its minimum width.
    void setContent(std::shared_ptr<Component> content);
    void setScrollingContent(std::shared_ptr<Component> content);
    void setForm(const std::shared_ptr<Form>& form);  // scrolling content that brings its title and members

    // From left to right. Each becomes a member.
    std::shared_ptr<ui::FXButton> addButton(std::string_view id, std::string_view textId,
                                            std::string styleName = {});
    void addCancelAndSubmit(std::string_view submitTextId = config::ViewResourceId::BtnSubmit);

    void measure() override;

private:
    std::shared_ptr<stage::Group> withMargins(std::shared_ptr<Component> content);
    void fillBody(std::shared_ptr<Component> body);

    const double mMargin;
    const std::shared_ptr<stage::Label> mTitle;
    const std::shared_ptr<stage::Group> mBody = stage::make<stage::Group>(), mButtons = stage::make<stage::Group>();
    std::shared_ptr<Component> mContent;
    std::shared_ptr<ui::FXButton> mCancel;
};

}  // namespace mobile
