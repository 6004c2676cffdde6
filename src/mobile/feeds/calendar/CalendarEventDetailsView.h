// The views of one calendar event: the phone's page, and the tablet's popup with the page inside it.
#pragma once

#include "base/LocalizedText.h"
#include "mobile/feeds/calendar/CalendarEventText.h"
#include "mobile/pages/DialogPageView.h"
#include "mobile/pages/PhoneActionDialogView.h"
#include "mobile/screens/PopupWizardView.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/views/DialogPaddings.h"

namespace mobile {

class CalendarEventDetailsView final : public PhoneActionDialogView {
public:
    CalendarEventDetailsView() {
        setTitle(base::localizedText("TitleCalendarEvent"));
        auto text = makeMember<CalendarEventText>("content");
        auto& rows = *text->viewport()->layoutAs<stage::VerticalLayout>();
        auto padding = rows.padding();
        padding.bottom += ui::DialogPaddings::inst().actionHeight;  // the buttons lie over the end of the text
        rows.setPadding(padding);
        addElement(std::move(text));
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
