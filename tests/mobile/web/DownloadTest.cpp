/*
 * Downloads a guide in a popup over a fake HTTP client and compares the popup's result with the
 * file in the cache folder. download() opens the popup and hands back the pending exchange, which
 * the test then ends itself by an answer, a failure or a cancel. The outcome is read after some
 * time has passed, when the popup has dealt with it.
 */
#include <gmock/gmock.h>

#include "mobile/TraderOnPhone.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/web/FileDownloadingViewController.h"
#include "ui/controls/ProgressBar.h"

namespace mobile {
namespace {

class Downloads : public TraderOnPhone {
protected:
    Downloads() {
        start();
        acceptAgreement();
        // Taken away only after the start, so that the tests answer the exchanges by hand.
        http.server = {};
    }

    base::FakeHttpClient::Exchange& download() {
        auto& screens = TradingApplication::instance().viewFactory();
        popup = screens.make(Screen::downloadUserGuide);
        popup->sourceURL = "https://broker.example/guide.pdf";
        popup->targetFile = {base::Folder::cache, "guide.pdf"};
        screens.showDialog(popup);
        advance(600);
        // The request must have gone out by now, as the newest exchange is taken to be this
        // popup's.
        return *http.exchanges.back();
    }
    auto stored() { return files.read(base::Folder::cache, "guide.pdf"); }

    // Held here so that the result can still be read after the dialog has closed.
    std::shared_ptr<FileDownloadingViewController> popup;
};

TEST_F(Downloads, ShowProgressAndWriteTheFile) {
    auto& transfer = download();
    EXPECT_TRUE(transfer.request.headers.empty());
    transfer.request.onProgress(1, 3);
    // A total of 0 must not disturb the display: it stays at the 33 of 1 out of 3.
    transfer.request.onProgress(2, 0);
    EXPECT_EQ(control<ui::ProgressBar>("progressBar").currentValue(), 33);
    transfer.answer(200, "new");
    advance(600);
    EXPECT_EQ(popup->result(), ui::FXDialogResult::OK);
    EXPECT_EQ(stored(), "new");
    EXPECT_FALSE(sees("LbDownloading"_text));
}

TEST_F(Downloads, OnlyACompleteNewBodyReplacesAFile) {
    using enum ui::FXDialogResult;
    using Transfer = base::FakeHttpClient::Exchange;
    const std::pair<std::function<void(Transfer&)>, ui::FXDialogResult> cases[] = {
        {[](Transfer& transfer) { transfer.answer(304, ""); }, OK},
        {[](Transfer& transfer) { transfer.answer(500, "error page"); }, Cancel},
        {[](Transfer& transfer) { transfer.fail("No route"); }, Cancel},
        {[this](Transfer& transfer) {
             // The body comes after the cancel and must not be written any more.
             tapText("BtnCancel"_text);
             transfer.answer(200, "late");
         },
         Cancel}};
    // Written once for all cases, since each of them must leave it alone. Its presence also brings
    // the header with the date, which the first test doesn't see.
    ASSERT_TRUE(files.write(base::Folder::cache, "guide.pdf", "old"));
    for (const auto& [end, result] : cases) {
        auto& transfer = download();
        EXPECT_THAT(transfer.request.headers,
                    testing::ElementsAre(testing::Pair("If-Modified-Since", "Sat, 29 Oct 2010 19:43:31 GMT")));
        end(transfer);
        advance(600);
        EXPECT_EQ(popup->result(), result);
        EXPECT_EQ(stored(), "old");
    }
}

}  // namespace
}  // namespace mobile
