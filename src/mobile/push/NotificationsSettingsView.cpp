#include "mobile/push/NotificationsSettingsView.h"

#include "base/LocalizedText.h"
#include "config/texts/DialogResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {

NotificationsSettingsView::NotificationsSettingsView() {
    using Text = config::ViewResourceId;
    setTitle(base::localizedText(Text::TitlePushNotifications));
    form->addField(config::DialogResourceId::LbAccount, makeMember<ui::FXComboBox>("accountCombo"));
    form->addChild(checkBox("tradingNotifs", Text::AllowNotificationsShowing));
    form->addField(Text::TradingRelatedNotifications,
                   checkBox("marketExecNotifs", Text::MarketOrdersNotifications));
    form->addChild(checkBox("condExecNotifs", Text::ConditionalOrdersNotifications));
    form->addChild(checkBox("mcNotifs", Text::MarginCallNotifications));

    auto disclaimer = stage::make<stage::Label>(base::localizedText(Text::NotificationsDisclaimer));
    disclaimer->setStyleName("formCaption");
    disclaimer->setMaxDisplayedLines(0);
    form->addChild(std::move(disclaimer));
}

std::string_view NotificationsSettingsView::submitButtonResourceId() const {
    return config::ViewResourceId::BtnUpdate;
}

}  // namespace mobile::phone
