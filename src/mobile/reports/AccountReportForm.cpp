/*
 * Fills a column with the account, format and period fields in display order.
 * ReportDialogController looks the controls up by the ids given here, so both must change
 * together; it also supplies the items, dates and check states, which are left unset here.
 */
#include "mobile/reports/AccountReportForm.h"

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "config/texts/DialogResourceId.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {

// On a phone the column is a whole page and gets margins of its own; in the tablet's popup it gets
// none.
AccountReportForm::AccountReportForm() : FormColumn(base::DeviceClass::current().isPhone()) {
    using Text = config::ViewResourceId;
    setTitleText(Text::TitleReport);
    addField(config::DialogResourceId::LbAccount, control<ui::FXComboBox>("accountCombo"));
    addField(Text::LbFormatLabel, control<ui::FXComboBox>("reportFormatCombo"));
    addDate(Text::LbFrom, "fromDatePicker");
    addChild(checkBox("checkSinceOpen", Text::LbSinceOpen));
    addDate(Text::LbTo, "toDatePicker");
    addChild(checkBox("checkNow", Text::LbNow));
}

void AccountReportForm::addDate(std::string_view captionId, std::string_view pickerId) {
    auto picker = control<ui::DatePicker>(pickerId);
    picker->setCaption(base::localizedText(captionId));
    addField(captionId, std::move(picker));
}

}  // namespace mobile
