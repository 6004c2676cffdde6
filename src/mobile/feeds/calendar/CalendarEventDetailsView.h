// The views of one calendar event: the phone's page, and the tablet's popup with the page inside it.
#pragma once

#include "base/LocalizedText.h"
#include "mobile/feeds/calendar/CalendarEventText.h"
#include "mobile/pages/DialogPageView.h"
#include "mobile/pages/PhoneActionDialogView.h"
#include "mobile/screens/PopupWizardView.h"
#include "ui/contracts/ControlId.h"

namespace mobile {

class CalendarEventDetailsView final : public PhoneActionDialogView {
public:
    CalendarEventDetailsView() {
        setTitle(base::localizedText("TitleCalendarEvent"));
        addElement(makeMember<CalendarEventText>("content"));
    }

protected:
    std::vector<ui::DialogActionGroup::Item> buildActionButtons() const override {
        return {{"buttonSetReminder", "BtnSetReminder", "primary"}};
    }
};

class CalendarEventDetailsPage final : public DialogPageView {
public:
    CalendarEventDetailsPage() {
        setTitle(base::localizedText("TitleCalendarEvent"));
        auto text = makeMember<CalendarEventText>("content");
        text->setPercentWidth(100);
        text->setPercentHeight(100);
        addElement(std::move(text));
    }

protected:
    bool hasBackButton() const override { return false; }
    void onBack() override {}  // it is the popup's first page
};

class CalendarEventPopupView final : public PopupWizardView {
protected:
    void buildActionButtons() override {
        addActionButton("setReminder", "BtnSetReminder");
        addActionButton(ui::ControlId::CancelButton, "BtnCloseWindow");
    }
};

}  // namespace mobile
