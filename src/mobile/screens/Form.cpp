/*
 * Resolves a form's title and check box labels from text ids; a check box is made through
 * control(), which also lists it among the form's members.
 */
#include "mobile/screens/Form.h"

#include "base/LocalizedText.h"
#include "ui/controls/FXCheckBox.h"

namespace mobile {

void Form::setTitleText(std::string_view textId) { mTitle = base::localizedText(textId); }

Form::Part Form::checkBox(std::string_view id, std::string_view textId) {
    auto box = control<ui::FXCheckBox>(id);
    box->setLabel(base::localizedText(textId));
    return box;
}

}  // namespace mobile
