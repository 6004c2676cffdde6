/*
 * Checks the report form on the phone, from the period it proposes to the web page or PDF it leads
 * to. The fixture opens and closes a position in the broker's book first, so that the finished
 * report has an id to look for. A page is opened in a web view, while a PDF is downloaded over
 * HTTP and handed to the device tools, whose calls are recorded as text. Tests that need a bad or
 * late download put their own server in front of the broker's. The last test builds a request URL
 * without any client.
 */
#include <gmock/gmock.h>

#include "base/LocalizedText.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/reports/ReportRequest.h"
#include "ui/controls/pickers/DatePicker.h"

namespace {

using namespace mobile;
using base::CivilTime;
using testing::HasSubstr;
using namespace std::chrono_literals;

struct Reports : TraderOnPhone {
    // The path in the answer to shareData is the one the trader is shown after a PDF was saved.
    Reports() { tools.answers = {{"canShareData", true}, {"shareData", "/downloads/report.pdf"}}; }

    // Returns the id of a position that was closed just before.
    std::string openDialog(std::string_view connection = "Practice") {
        startWithSession(connection);
        return openForm();
    }
    // Needs a running session. The position is closed in full before the form opens, so it belongs
    // to the period the form proposes.
    std::string openForm() {
        const auto id = *broker.book().openTrade("1000101", 1, true, 1000);
        EXPECT_TRUE(broker.book().closeTrade(id, 1000));
        tapControl("accountButton");
        tapText("TitleReport"_text);
        return id;
    }
    void runAsPdf() {
        tapControl("reportFormatCombo");
        tapAt(visibleText("LbFormatPDF"_text));
        advance(1000);
        tapText("BtnRunReport"_text);
        advance(1000);
    }
    // Sets the date and sends the change event by hand, so that the form reacts as it does to a
    // choice by the user.
    void pick(std::string_view pickerId, CivilTime date) {
        control<ui::DatePicker>(pickerId).setSelectedDate(date);
        control(pickerId).dispatch(base::Event(stage::change));
    }
    CivilTime picked(std::string_view pickerId) { return *control<ui::DatePicker>(pickerId).selectedDate(); }
};

struct ReportsInFamily : Reports, testing::WithParamInterface<const char*> {};
INSTANTIATE_TEST_SUITE_P(All, ReportsInFamily, testing::Values("Practice", "Practice vorn2"));

TEST_P(ReportsInFamily, ThePageListsThePositionJustClosed) {
    const auto tradeId = openDialog(GetParam());
    check("checkNow");
    check("checkSinceOpen");
    tapText("BtnRunReport"_text);
    advance(2000);
    ASSERT_EQ(webViews.pages.size(), 1u);
    std::string page;
    // The web view is a fake that holds just the address, so the test asks the broker for the same
    // address to read the page.
    broker.answer({.url = webViews.pages[0]->url}, [&](base::HttpResponse answer) { page = answer.body; });
    EXPECT_THAT(page, HasSubstr("Closed positions\n" + tradeId));
}

// It ends at 17:00 in New York, 22:00 UTC. The device's clock is three hours slow.
TEST_F(Reports, ThePeriodIsTheTradingDayOfATradeThatWasClosedJustNow) {
    startWithSession();
    const struct {
        // Hours above 23 run on into the next days: 26 is 02:01 on the 6th and 45 is 21:01 on the
        // 6th, still the trading day of the 6th. At 46, which is 22:01, the 7th begins.
        int hour, day;  // UTC since Monday the 5th, and the date of the trading day
    } cases[] = {{21, 5}, {22, 6}, {26, 6}, {45, 6}, {46, 7}};
    for (const auto& test : cases) {
        SCOPED_TRACE(test.hour);
        const auto now = CivilTime::of(2026, 1, 5, test.hour, 1);
        // The broker is set three hours ahead of a device that is three hours behind, so the
        // broker's time is exactly now. In the second case the device shows 19:01 and would still
        // propose the 5th if its own clock counted.
        brokerClock.setAhead(3h);
        loop.setWallClock(base::Instant(std::chrono::milliseconds(now.milliseconds())) - 3h);
        advance(4000);
        const auto tradeId = openForm();
        EXPECT_EQ(picked("fromDatePicker"), CivilTime::of(2026, 1, test.day));
        EXPECT_EQ(picked("toDatePicker"), CivilTime::of(2026, 1, test.day));
        // Choosing the proposed day again must not count as a start in the future, even when the
        // device's clock is still on the day before.
        pick("fromDatePicker", CivilTime::of(2026, 1, test.day));
        EXPECT_TRUE(control("FXOKButton").enabled());
        runAsPdf();
        EXPECT_THAT(tools.calls.back(), HasSubstr(tradeId));
        // The first tap closes the message about the saved file, the second the form, so the next
        // case opens a new one.
        tapText("BtnOk"_text);
        tapControl("FXCancelButton");
        advance(1000);
    }
}

TEST_F(Reports, APdfIsSharedAndTheTraderLearnsWhere) {
    const auto tradeId = openDialog();
    runAsPdf();
    EXPECT_THAT(tools.calls, testing::Contains(AllOf(testing::StartsWith("shareData %PDF"), HasSubstr(tradeId))));
    EXPECT_TRUE(sees("The report was saved as /downloads/report.pdf"));
}

TEST_F(Reports, TwoTapsWithinAFrameOpenOnePageAndBackReturnsToTheForm) {
    openDialog();
    // A day other than the proposed one shows later that the form came back with its input and was
    // not filled afresh.
    const auto day = picked("toDatePicker") - std::chrono::days(3);
    pick("toDatePicker", day);
    check("checkSinceOpen");
    // The button is held by a shared pointer because the first click may take the form away, and a
    // new lookup could then fail. The loop does not advance between the clicks, so both fall into
    // one frame.
    const auto button = control("FXOKButton").shared_from_this();
    for (int i = 0; i < 2; ++i) button->dispatch(stage::PointerEvent(stage::click, {}));
    advance(2000);
    ASSERT_EQ(webViews.pages.size(), 1u);
    back();
    advance(2000);
    EXPECT_TRUE(webViews.pages.empty());
    ASSERT_TRUE(sees("BtnRunReport"_text));
    EXPECT_EQ(picked("toDatePicker"), day);
    EXPECT_FALSE(control("fromDatePicker").enabled());
}

TEST_F(Reports, AnErrorPageIsNeverShared) {
    openDialog();
    http.server = [server = broker.server()](auto exchange) {
        // The status is 200, so only the body tells that this is not a PDF.
        if (broker::pathOf(exchange->request.url) == "/report") return exchange->answer(200, "<html>Sorry</html>");
        server(exchange);
    };
    runAsPdf();
    EXPECT_THAT(tools.calls, testing::Not(testing::Contains(testing::StartsWith("shareData"))));
    EXPECT_TRUE(sees(base::localizedText("MsgReportNotLoaded")));
    tapText("BtnOk"_text);
    EXPECT_TRUE(control("FXOKButton").enabled());
}

TEST_F(Reports, APdfThatArrivesWhileTheDialogClosesIsDropped) {
    openDialog();
    std::shared_ptr<base::FakeHttpClient::Exchange> download;
    // Keeps the report's exchange open so that the test decides when it is answered. The lambda
    // refers to a local variable, which is why the broker's own server is put back at the end.
    http.server = [&download, server = broker.server()](auto exchange) {
        broker::pathOf(exchange->request.url) == "/report" ? void(download = exchange) : server(exchange);
    };
    for (const bool byBackKey : {false, true}) {
        runAsPdf();
        ASSERT_TRUE(download && download->open());
        if (byBackKey)
            control("FXCancelButton").stage()->back();
        else
            control("FXCancelButton").dispatch(stage::PointerEvent(stage::click, {}));
        // The answer comes before the loop moves on, while the dialog is still closing.
        download->answer(200, "%PDF");
        advance(2000);
        ASSERT_THAT(tools.calls, testing::Not(testing::Contains(testing::StartsWith("shareData")))) << byBackKey;
        tapControl("accountButton");
        tapText("TitleReport"_text);
    }
    http.server = broker.server();
}

TEST_F(Reports, ThePeriodStaysInOrderAndCannotBeginInTheFuture) {
    openDialog();
    const auto today = picked("fromDatePicker");
    const std::chrono::days week(7);
    // The date just picked wins and pulls the other along. An end a week ago moves the start back
    // to it, and a start a week ahead moves the end forward.
    pick("toDatePicker", today - week);
    EXPECT_EQ(picked("fromDatePicker"), today - week);
    pick("fromDatePicker", today + week);
    EXPECT_EQ(picked("toDatePicker"), today + week);
    EXPECT_FALSE(control("FXOKButton").enabled());
    // With this box checked the start date no longer applies, so a start in the future does not
    // block the report.
    check("checkSinceOpen");
    EXPECT_TRUE(control("FXOKButton").enabled());
    EXPECT_FALSE(control("fromDatePicker").enabled());
}

// The base address already has a query, so the first value is joined with an ampersand. The month
// and day have no leading zeros, a missing end becomes "now", and an offset of -210 minutes is
// written as GMT-0330.
TEST(ReportRequest, EncodesItsValues) {
    const ReportRequest request{.baseUrl = "https://r.example/get?v=2",
                                .sessionId = "a&b",
                                .connectionName = "My Demo",
                                .now = 5,
                                .format = "pdf",
                                .accountName = "#1",
                                .accountKind = "36",
                                .from = CivilTime::of(2014, 3, 7),
                                .dateView = ui::DateViewFormat::Local,
                                .deviceOffset = -210,
                                .locale = "en_US"};
    EXPECT_EQ(
        request.url(),
        "https://r.example/get?v=2&S=a%26b&cn=My%20Demo&un=5&outFormat=pdf&account=%231&from=3/7/2014&till=now"
        "&timeformat=local&tzname=GMT-0330&lc=en_US&report_name=REPORT_NAME_CUSTOMER_ACCOUNT_STATEMENT_PAMM");
}

}  // namespace
