// The view of CrashReportDialogController.
#pragma once

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/ColumnPopup.h"
#include "stage/text/Label.h"

namespace mobile {

// One message above two buttons. The controller looks the buttons up as "buttonClose" and
// "buttonReport", so a renamed id must change there too.
class CrashReportView final : public ColumnPopup {
public:
    CrashReportView() {
        using Text = config::ViewResourceId;
        setTitle(base::localizedText(Text::TitleCrashReport));
        setColumn({message(Text::LbCrashInfo)});
        setButtons({{"buttonClose", Text::BtnForceClose}, {"buttonReport", Text::BtnSendReport}});
    }
};

}  // namespace mobile
