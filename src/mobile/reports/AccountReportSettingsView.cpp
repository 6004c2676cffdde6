/*
 * Builds the phone's settings page by adding the account, format and period fields to its form
 * from top to bottom. The member ids are the ones ReportDialogController asks for, and that
 * controller fills in items, dates and check states.
 */
#include "mobile/reports/AccountReportSettingsView.h"

#include "base/LocalizedText.h"
#include "config/texts/DialogResourceId.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {

AccountReportSettingsView::AccountReportSettingsView() {
    using Text = config::ViewResourceId;
    setTitle(base::localizedText(Text::TitleReport));
    form->addField(config::DialogResourceId::LbAccount, makeMember<ui::FXComboBox>("accountCombo"));
    form->addField(Text::LbFormatLabel, makeMember<ui::FXComboBox>("reportFormatCombo"));
    addDate(Text::LbFrom, "fromDatePicker");
    form->addChild(checkBox("checkSinceOpen", Text::LbSinceOpen));
    addDate(Text::LbTo, "toDatePicker");
    form->addChild(checkBox("checkNow", Text::LbNow));
}

// The caption id is used twice: its text becomes the picker's own caption, and the id goes to the
// form along with the field.
void AccountReportSettingsView::addDate(std::string_view captionId, std::string_view pickerId) {
    auto picker = makeMember<ui::DatePicker>(pickerId);
    picker->setCaption(base::localizedText(captionId));
    form->addField(captionId, std::move(picker));
}

}  // namespace mobile::phone
