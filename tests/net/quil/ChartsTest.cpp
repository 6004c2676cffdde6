/*
 * Covers chart data in both directions: the messages written for chart requests, and the periods,
 * instruments and bars read from answers. The first tests call the factory and parsers directly.
 * The later ones go through ChartProcessor, whose outgoing command is caught by the fixture and
 * then completed or failed by hand, with the results collected in a recording sender.
 */
#include <cmath>

#include "net/quil/FakeMessageTransport.h"
#include "net/quil/TablesFixture.h"
#include "net/quil/charts/ChartHistoryProcessor.h"
#include "net/quil/charts/ChartProcessor.h"
#include "net/quil/charts/ChartRequest.h"
#include "net/quil/charts/ChartRequestFactory.h"
#include "net/quil/trading/InitChartsResponse.h"
#include "net/quil/trading/QuilTradingResponse.h"
#include "net/quil/trading/TradingErrorResponse.h"
#include "net/session/TradingCommand.h"

namespace net::quil {
namespace {

// Builds the name and value pairs, in 9017 and 9018, that both property answers and history
// answers carry as list 9016.
std::shared_ptr<FieldGroupList> groups(std::initializer_list<std::pair<const char*, const char*>> parameters) {
    auto list = std::make_shared<FieldGroupList>();
    for (const auto& [name, value] : parameters) {
        auto group = std::make_shared<FieldGroup>();
        group->setStringValue("9017", name);
        group->setStringValue("9018", value);
        list->put(group);
    }
    return list;
}

// Both symbols get identical 9001 and 9000 values. With no parameters, list 9016 is left out
// rather than sent empty.
Message propertiesAnswer(std::initializer_list<std::pair<const char*, const char*>> parameters) {
    Message message("h");
    message.setStringValue("335", "S-1");
    auto symbols = std::make_shared<FieldGroupList>();
    for (const auto* symbol : {"EUR/USD", "XAU/USD"}) {
        auto group = std::make_shared<FieldGroup>();
        group->setStringValue("55", symbol);
        group->setStringValue("9001", "5");
        group->setStringValue("9000", "12");
        symbols->put(group);
    }
    message.setListValue("146", symbols);
    if (parameters.size() != 0) message.setListValue("9016", groups(parameters));
    return message;
}

// Writes each period as "id:intervalxduration" and a space, so four units of interval 3 under _H4
// read "_H4:3x4 ".
std::string periodsOf(const ChartPeriodResponseData& data) {
    std::string text;
    for (const auto& [id, interval, duration] : data.periods) {
        text += id + ":" + std::to_string(interval) + "x" + std::to_string(duration) + " ";
    }
    return text;
}

TEST(QuilCharts, RequestsAreWrittenForTheServer) {
    FakeMessageTransport transport;
    ChartRequestFactory factory;
    // The request ids run on from S-1 to S-3 across the calls below, so adding or moving a written
    // request changes the expected texts.
    const auto written = [&](const IChartRequestFactory::Request& request) {
        return textOf(*std::dynamic_pointer_cast<ChartRequest>(request)->toMessage(transport));
    };
    EXPECT_EQ(written(factory.getInstruments()), "35=g SID=S 336=T 625=U 335=S-1 263=0");
    EXPECT_EQ(written(factory.getHistory("EUR/USD", "0", {}, {}, 0)),
              "35=V SID=S 262=S-2 112=S-2 263=0 386=[336=BRIXA 625=PriceServer] 267=[269=0|269=1|269=H] "
              "146=[55=EUR/USD] 9011=0 9075= 9074=U55");
    // The underscore of "_H4" is dropped in 9075, and 9011 becomes 5. Dates and times are
    // zero-padded, so 9:03:07 gives 09:03:07. In the request above, unset dates and a count of 0
    // leave out 9012 to 9015 and 9021.
    EXPECT_EQ(written(factory.getHistory("EUR/USD", "_H4", base::CivilTime::of(2024, 1, 5, 9, 3, 7),
                                         base::CivilTime::of(2024, 11, 15, 21), 300)),
              "35=V SID=S 262=S-3 112=S-3 263=0 386=[336=BRIXA 625=PriceServer] "
              "267=[269=4|269=5|269=D|269=E|269=B|269=C|269=F|269=G|269=H] 146=[55=EUR/USD] 9011=5 9075=H4 "
              "9012=20240105 9013=09:03:07 9014=20241115 9015=21:00:00 9074=U55 9021=300");
    // A plain id is read as a number, with 0 for empty or non-numeric text. After an underscore
    // the unit letter decides: d gives 6 and m gives 7, while W or no letter gives -1.
    const struct {
        const char* id;
        int code;
    } codes[] = {{"5", 5}, {"", 0}, {"abc", 0}, {"_d2", 6}, {"_m5", 7}, {"_W1", -1}, {"_", -1}};
    for (const auto& [id, code] : codes) {
        const auto request = factory.getHistory("", id, {}, {}, 0);
        EXPECT_EQ(std::dynamic_pointer_cast<ChartRequest>(request)->toMessage(transport)->getIntValue("9011"), code)
            << id;
    }
}

TEST(QuilCharts, PeriodsAreBuiltInOrAnnounced) {
    const std::string builtIn = "0:1x1 1:2x1 2:2x5 3:2x15 4:2x30 5:3x1 6:4x1 7:5x1 8:6x1 ";
    EXPECT_EQ(periodsOf(*InitChartsResponse(propertiesAnswer({})).periods), builtIn);
    const InitChartsResponse answer(propertiesAnswer({{"QUERYDEPTH_m5", ""},
                                                      {"QUERYDEPTH_H4", ""},
                                                      {"QUERYDEPTH_M1", ""},
                                                      {"QUERYDEPTH_9", ""},
                                                      {"QUERYDEPTH_t", ""},  // ticks are there
                                                      {"QUERYDEPTH_", ""},
                                                      {"SupportTickVolume", "Yes"}}));
    // _H4 lands between 3x1 and 4x1 because the list is ordered by interval, then duration. The
    // numeric suffix 9 becomes 9x1. The m5, M1, t and empty suffixes add no entry, so built-in
    // periods aren't doubled.
    EXPECT_EQ(periodsOf(*answer.periods), "0:1x1 1:2x1 2:2x5 3:2x15 4:2x30 5:3x1 _H4:3x4 6:4x1 7:5x1 8:6x1 9:9x1 ");
    EXPECT_TRUE(answer.tickVolumeSupported);
}

TEST(QuilCharts, EachLineWithADateIsABar) {
    // Covers a date followed by a space or a dash, with and without milliseconds. The blank line
    // and the one starting with "none" have no date and yield no bar.
    const auto history = ChartHistoryProcessor::processHistory(
        "20240105 21:00:00.250;1.1;1.2;1.3;1.0;2.1;2.2;2.3;2.0;42;9\n20240105-21:01:00;1.1;1.2;x;1.0\n\nnone;1\n");
    ASSERT_EQ(history->historyPeriods.size(), 2u);
    const auto& bar = history->historyPeriods[0];
    EXPECT_EQ(bar.date, base::CivilTime::of(2024, 1, 5, 21, 0, 0, 250));
    // Columns run open, close, high, low, first for bid and then for ask, followed by the volume.
    const double values[] = {bar.bidOpen,  bar.bidClose, bar.bidHigh, bar.bidLow, bar.askOpen,
                             bar.askClose, bar.askHigh,  bar.askLow,  bar.volume};
    const double expected[] = {1.1, 1.2, 1.3, 1.0, 2.1, 2.2, 2.3, 2.0, 42};
    EXPECT_TRUE(std::ranges::equal(values, expected));
    EXPECT_EQ(history->historyPeriods[1].date, base::CivilTime::of(2024, 1, 5, 21, 1));
    // Unreadable text such as "x" and columns missing at the end both give NaN, which keeps an
    // absent price distinct from a real 0.
    EXPECT_TRUE(std::isnan(history->historyPeriods[1].bidHigh));
    EXPECT_TRUE(std::isnan(history->historyPeriods[1].askOpen));
    EXPECT_TRUE(ChartHistoryProcessor::processHistory("")->historyPeriods.empty());
}

// Stands in for the connection: the processor's send callback stores the command and returns
// isOpen, and nothing is answered until the test does so.
class QuilChartProcessorTest : public TablesFixture {
protected:
    struct Sender : IRequestSender {
        std::vector<base::Value> answers;
        std::vector<std::string> errors;

        void onRequestCompleted(const std::shared_ptr<model::ITradingRequest>&,
                                const std::shared_ptr<model::ITradingResponse>& response) override {
            answers.push_back(response->data());
        }
        void onRequestFailed(const std::shared_ptr<model::ITradingRequest>&,
                             const model::TradingError& error) override {
            errors.push_back(error.message);
        }
    };

    bool send(const IChartRequestFactory::Request& request) { return charts->sendRequest(request, sender); }
    void answerCommand(const InputObjectRef& answer) {
        // The command is taken out before it completes, so one sent during completion would stay
        // stored. Every further answer needs a newly sent command.
        std::exchange(command, nullptr)->onCompleted(std::make_shared<QuilTradingResponse>(answer));
    }

    bool isOpen = true;
    std::shared_ptr<TradingCommand> command;
    std::shared_ptr<ChartProcessor> charts =
        std::make_shared<ChartProcessor>(model, [this](std::shared_ptr<TradingCommand> sent) {
            command = std::move(sent);
            return isOpen;
        });
    std::shared_ptr<Sender> sender = std::make_shared<Sender>();
    ChartRequestFactory factory;
};

TEST_F(QuilChartProcessorTest, PeriodsComeAfterTheInstruments) {
    addInstrument();
    model.properties().setVolumeSupported(true);
    EXPECT_TRUE(send(factory.getPeriods()));
    EXPECT_TRUE(send(factory.getPeriods()));
    EXPECT_TRUE(send(factory.getInstruments()));
    // Period requests wait for the instruments, so a single answer below serves all three callers.
    EXPECT_TRUE(sender->answers.empty());
    answerCommand(InputObjectFactory::create(propertiesAnswer({})));
    ASSERT_EQ(sender->answers.size(), 3u);
    // The instruments come first although they were requested last; the waiting period requests
    // follow.
    const auto instruments = sender->answers[0].object<ChartInstrumentResponseData>();
    ASSERT_TRUE(instruments);
    // The two symbols carry the same fields in the answer yet differ in point size, so that value
    // doesn't come from the answer alone.
    EXPECT_EQ(instruments->instruments[0].pointSize, 0.01);
    EXPECT_EQ(instruments->instruments[1].pointSize, 0);
    EXPECT_TRUE(sender->answers[2].object<ChartPeriodResponseData>());
    // Volume support was switched on beforehand so that this shows the answer, which lacks
    // SupportTickVolume, turning it off.
    EXPECT_FALSE(model.properties().isVolumeSupported());
    // The periods are known by now, so this request is answered at once, without another command
    // being completed.
    send(factory.getPeriods());
    EXPECT_EQ(sender->answers.size(), 4u);
}

TEST_F(QuilChartProcessorTest, CallersWaitingForPeriodsAreNotifiedOfTheFailure) {
    send(factory.getPeriods());
    send(factory.getInstruments());
    command->onFailed({0, "no"});
    send(factory.getInstruments());
    answerCommand(std::make_shared<TradingResponse>(Message("U55")));
    // The first failure reaches both the instruments caller and the waiting periods caller. The
    // wrong kind of response then adds just one error, as the periods caller is no longer waiting.
    EXPECT_EQ(sender->errors, (std::vector<std::string>{"no", "no", "Invalid response"}));
    // A false result from the send callback must come back as the result of sendRequest.
    isOpen = false;
    EXPECT_FALSE(send(factory.getInstruments()));
}

TEST_F(QuilChartProcessorTest, HistoriesKnowTheLastMinute) {
    send(factory.getHistory("EUR/USD", "1", {}, {}, 0));
    Message message("U55");
    // DAS holds the bar lines, here a single one. 9098 is read as a number for the last minute's
    // volume, while 9099 is kept as text.
    message.setListValue("9016",
                         groups({{"DAS", "20240105 21:00:00;1"}, {"9098", "12"}, {"9099", "20240105-21:00"}}));
    answerCommand(InputObjectFactory::create(message));
    ASSERT_EQ(sender->answers.size(), 1u);
    const auto history = sender->answers[0].object<ChartHistoryResponseData>();
    ASSERT_TRUE(history);
    EXPECT_EQ(history->historyPeriods.size(), 1u);
    EXPECT_EQ(history->lastMinuteVolume, 12);
    EXPECT_EQ(history->lastMinute, "20240105-21:00");
}

TEST_F(QuilChartProcessorTest, AmountsAreAnsweredAtOnce) {
    EXPECT_TRUE(send(factory.getAmounts()));
    ASSERT_EQ(sender->answers.size(), 1u);
    const auto amounts = sender->answers[0].object<base::Item>()->get("amounts").object<base::ValueList>();
    EXPECT_EQ(amounts->items, std::vector<base::Value>{0});
    // No command may have been sent: the processor answers by itself, with a list holding the
    // single amount 0.
    EXPECT_EQ(command, nullptr);
}

}  // namespace
}  // namespace net::quil
