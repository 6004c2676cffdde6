// What the login pages of phone and tablet share: the controls, the progress area and the footer. The page has no
// action or tab bar, and the device's back key quits the application.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "mobile/pages/DialogView.h"

namespace mobile {

class LoginView : public DialogView {
protected:
    struct Sizes {
        double groupWidth, top, rowGap, logoBottom;
        const char* logo;
        std::optional<double> progressWidth = {};  // none: what Cancel leaves of the group
    };

    explicit LoginView(const Sizes& sizes);

    // Creates the captions and fields as members and as children of the form. The subclass arranges them.
    void fillForm(stage::Group& form);
    void buildPage(std::shared_ptr<stage::Group> form);

    bool hasBackButton() const override { return false; }
    bool discardsOnBack() const override { return false; }  // it asks by itself
    void onBack() override;

    const Sizes mSizes;

private:
    template <class Control>
    std::shared_ptr<Control> add(stage::Group& group, std::string_view id);
    template <class Control>
    std::shared_ptr<Control> add(stage::Group& group, std::string_view id, std::string_view textId);
    std::shared_ptr<stage::Group> makeLogo();
    std::shared_ptr<stage::Group> makeProgress();
    std::shared_ptr<stage::Group> makeFooter();
    void writeTexts();

    std::vector<std::function<void()>> mTexts;  // each sets one text; all run again when the language changes
};

}  // namespace mobile
