// Asks the broker's report server for an account statement: as a web page, or as a PDF file that is shared.
#pragma once

#include "base/Subscriptions.h"
#include "base/ports/HttpClient.h"
#include "mobile/reports/ReportRequest.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/CommandDialogControllerBase.h"

namespace ui {
class AccountReportSelectionController;
class DatePicker;
}  // namespace ui

namespace mobile {

class ReportDialogController final : public ui::CommandDialogControllerBase, private ApplicationAccess {
public:
    bool canClose() override;

protected:
    void initialize() override;
    void createControllers() override;
    void onInitializeComplete() override;
    void finalize() override;
    void onOK() override;

private:
    // One end of the period: a day, or open while the box is checked.
    struct PeriodEnd {
        std::shared_ptr<ui::DatePicker> picker;
        std::shared_ptr<ui::IFXCheckBox> open;

        std::optional<base::CivilTime> date() const;
    };

    // What the trader has chosen, for the form that returns after a report.
    struct Choices {
        struct End {
            std::optional<base::CivilTime> day;
            bool isOpen = false;
        };
        std::string accountId;
        End from, to;
    };

    void showFormats();
    void bind(PeriodEnd& end, std::string_view pickerId, std::string_view checkId, const Choices::End& chosen);
    void onDateChange(const PeriodEnd& changed);
    void updateRunButton();
    base::CivilTime tradingDay() const;
    ReportRequest request() const;

    Choices choices() const;
    void showPage(std::string url);
    void downloadPdf(std::string url);
    void onPdf(const base::Result<base::HttpResponse>& answer);
    void sharePdf(const std::string& bytes);
    void setDownloading(bool downloading);

    Choices mChoices;
    std::shared_ptr<ui::AccountReportSelectionController> mAccount;
    PeriodEnd mFrom, mTo;
    base::Subscriptions mChanges;
    base::Subscription mDownload;
};

}  // namespace mobile
