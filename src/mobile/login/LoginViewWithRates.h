// The login page of the phone. It has no action or tab bar, and the device's back key quits the application.
#pragma once

#include <map>

#include "mobile/screens/DialogView.h"

namespace ui {
class GridContainer;
struct GridLayoutInfo;
}  // namespace ui

namespace mobile::phone {

class LoginViewWithRates final : public DialogView {
public:
    LoginViewWithRates();

protected:
    bool hasBackButton() const override { return false; }
    void onBack() override;

private:
    struct Measures;
    static const Measures& measuresOfScreen();

    template <class Control>
    std::shared_ptr<Control> add(stage::Group& group, std::string_view id);
    template <class Control>
    std::shared_ptr<Control> add(stage::Group& group, std::string_view id, std::string_view textId);
    std::shared_ptr<stage::Group> makeLogo();
    void fillForm(ui::GridContainer& form);
    ui::GridLayoutInfo formLayout() const;
    std::shared_ptr<stage::Group> makeProgress();
    std::shared_ptr<stage::Group> makeFooter();
    void writeTexts();

    const Measures& mMeasures = measuresOfScreen();
    std::vector<std::function<void()>> mTexts;  // each sets one text; all run again when the language changes
};

}  // namespace mobile::phone
