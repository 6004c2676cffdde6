/*
 * Turns an HTTP request into a batch of messages, has each handled and sends the answers back as
 * one reply. `answer` fills an Exchange, `respond` runs its requests through `handle`, and a batch
 * of nothing but polls may be run again until there is news or its time is over. Waits and late
 * answers go through `later`, which keeps the exchange alive meanwhile. Faults can drop, delay or
 * cut a reply on the way.
 */
#include "broker/quil/Server.h"

#include <algorithm>
#include <utility>

#include "broker/Faults.h"
#include "broker/quil/Answers.h"
#include "broker/quil/Envelope.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"

namespace broker::quil {

using net::quil::FixDefs;

// One batch of requests, and what has been answered so far.
struct Server::Exchange {
    // Kept for the whole exchange, since each round goes through them again.
    net::quil::MessageList requests;
    bool framed = false;
    bool atTerminal = false;  // a channel for prices or charts, beside the one that logged in
    bool halved = false;
    std::chrono::milliseconds begin{}, end{};  // until then a poll may wait for news
    Reply reply;

    Polls::Batch polls;
    net::quil::MessageList answers;
    std::string quotes;  // go out alone
    // Neither flag turns back within an exchange: one request that is no poll clears the first,
    // one piece of news sets the second.
    bool onlyPolls = true, news = false;
};

// The members are built in the order of their declaration, which matters here: the polls use the
// tables, and the commands write to the logs of the polls.
Server::Server(Desk desk, Users& users, Faults& faults)
    : mLoop(desk.loop),
      mFaults(faults),
      mTables(desk.market, desk.book),
      mPolls(desk.loop, desk.market, desk.book, mTables),
      mCommands(desk, mTables, mPolls.changes(), mPolls.mails()),
      mCharts(desk.loop, desk.market),
      mLogins(desk.loop, users, faults, [this](int command, const Session& session) {
          // A failed command becomes no table at all, so it cannot spoil the login that asked for
          // it.
          auto text = mCommands.run(command, {}, session);
          return text ? std::optional(std::move(*text)) : std::nullopt;
      }) {}

void Server::answer(const base::HttpRequest& request, Reply reply) {
    const auto fault = mFaults.take();
    if (fault.kind == Faults::Kind::lostRequest) return reply({noAnswer});
    auto batch = readBatch(request);
    if (!batch) return reply({400, {}, "There is no batch of requests in the header."});
    // The system rules contain this address, so it has to be set before a command can ask for
    // them.
    mTables.setAddress(addressOf(request));

    auto exchange = std::make_shared<Exchange>();
    exchange->requests = std::move(*batch);
    exchange->framed = wantsFrames(request);
    // `serves` accepts longer paths with the same ending, such as "/a/servlet/quil"; those belong
    // to terminals.
    exchange->atTerminal = pathOf(request.url) != "/servlet/quil";
    exchange->halved = fault.kind == Faults::Kind::halfBatch;
    // Taken before a late start, so the delay uses up part of the time that a poll may wait.
    exchange->begin = mLoop.now();
    exchange->reply = std::move(reply);
    // The requests are still carried out, so a login or command takes effect although the client
    // hears nothing of it.
    if (fault.kind == Faults::Kind::lostAnswer)
        exchange->reply = [reply = std::move(exchange->reply)](auto) { reply({noAnswer}); };
    if (fault.kind != Faults::Kind::late) return respond(exchange);
    later(fault.delay, [this, exchange] { respond(exchange); });
}

void Server::later(std::chrono::milliseconds delay, std::function<void()> call) {
    // The entry comes first because the function needs its own place in the list to remove itself.
    // List iterators stay valid while other calls come and go.
    const auto place = mLater.emplace(mLater.end());
    *place = mLoop.after(delay, [this, place, call = std::move(call)] {
        const auto own = std::move(*place);  // keeps this function until it ends
        mLater.erase(place);
        call();
    });
}

void Server::respond(const std::shared_ptr<Exchange>& exchange) {
    exchange->answers.clear();
    // This also forgets the positions of the round before, so each round starts from those that
    // the client sent. Bytes need a batch of one request, as they go out without other answers.
    exchange->polls = {!exchange->atTerminal, exchange->framed && exchange->requests.size() == 1};
    for (auto& request : exchange->requests) handle(*request, *exchange);
    // Polls change nothing, so they can be asked again until there are news.
    if (exchange->onlyPolls && !exchange->news && mLoop.now() < exchange->end)
        return later(Market::step, [this, exchange] { respond(exchange); });

    if (!exchange->quotes.empty()) return exchange->reply(marketDataResponse(exchange->quotes));
    // Cuts the end of the list after everything was carried out: of five answers two remain, of
    // one none.
    if (exchange->halved) exchange->answers.resize(exchange->answers.size() / 2);
    exchange->reply(batchResponse(exchange->answers, exchange->framed));
}

// Adds what one message yields to the exchange. With a valid session, a type that is not named
// below gets no answer.
void Server::handle(const net::quil::Message& request, Exchange& exchange) {
    const auto type = request.msgType();
    const bool isCommand = type == FixDefs::MSGTYPE_BRIXAREQUEST;
    const bool isPoll = isCommand && request.text(FixDefs::FLDTAG_BRIXACOMMANDID) == "0";
    // Commands must not run twice, so a single one keeps the whole batch from being repeated.
    exchange.onlyPolls = exchange.onlyPolls && isPoll;
    auto add = [&](net::quil::MessageRef answer) { exchange.answers.push_back(std::move(answer)); };

    // These come before the session check, since a client that logs in has no session yet.
    if (type == FixDefs::MSGTYPE_USERREQUEST)
        return add(mLogins.answer(request, mPolls.changes().last(), exchange.atTerminal));
    const auto session = mLogins.sessionOf(request);
    if (!session) {
        // A refusal must not wait for the end of the poll.
        exchange.news = true;
        add(mLogins.refusal(request));
    } else if (isPoll) {
        handlePoll(request, exchange, *session);
    } else if (isCommand) {
        const int command = request.getIntValue(FixDefs::FLDTAG_BRIXACOMMANDID);
        add(commandAnswer(request, mCommands.run(command, paramsOf(request), *session)));
    } else if (type == FixDefs::MSGTYPE_BRIXAREQUESTBATCH) {
        handleBatch(request, exchange, *session);
    } else if (type == FixDefs::MSGTYPE_TESTREQUEST) {
        add(answerTo(request, "0"));
    } else if (type == FixDefs::MSGTYPE_TRADINGSESSIONSTATUSREQUEST) {
        add(mCharts.instruments(request));
    } else if (type == FixDefs::MSGTYPE_MARKETDATAREQUEST) {
        add(mCharts.history(request));
    }
}

void Server::handlePoll(const net::quil::Message& request, Exchange& exchange, const Session& session) {
    const auto params = paramsOf(request);
    // Counted from the arrival of the batch, not from this round, or the wait would never end. Of
    // several polls the last one sets the time.
    exchange.end = exchange.begin + std::chrono::milliseconds(intOf(params, "TimeOut"));
    auto answer = mPolls.answer(params, session, exchange.polls);
    exchange.news = exchange.news || answer.news;
    exchange.quotes = std::move(answer.quotes);
    if (!exchange.quotes.empty()) return;
    auto message = answerTo(request, FixDefs::MSGTYPE_DASMESSAGE);
    message->setStringValue(FixDefs::FLDTAG_TEXT, std::move(answer.text));
    exchange.answers.push_back(std::move(message));
}

void Server::handleBatch(const net::quil::Message& request, Exchange& exchange, const Session& session) {
    const auto embedded = request.getListValue(FixDefs::FLDTAG_EMBMSG);
    if (!embedded || embedded->size() == 0) return;
    std::vector<net::Params> all;
    for (auto& each : embedded->groups()) all.push_back(paramsOf(*each));
    // The first message names the command for all; the others add just their parameters.
    const int command = embedded->groups().front()->getIntValue(FixDefs::FLDTAG_BRIXACOMMANDID);
    const int contingency = request.getIntValue(FixDefs::FLDTAG_CONTINGENCYTYPE);
    const auto results = mCommands.runLinked(command, all, contingency, session);

    const bool together = request.getIntValue(FixDefs::FLDTAG_BATCHREQUEST_BATCHRESPONSE) == 1;
    auto answers = std::make_shared<net::quil::FieldGroupList>();
    for (std::size_t i = 0; i < results.size(); ++i) {
        // Results and messages are matched by index, so there must not be more results than
        // messages.
        auto answer = commandAnswer(*embedded->groups()[i], results[i]);
        if (together)
            answers->put(std::move(answer));
        else
            exchange.answers.push_back(std::move(answer));
    }
    if (!together) return;
    auto answer = answerTo(request, FixDefs::MSGTYPE_BRIXARESPONSEBATCH);
    answer->setListValue(FixDefs::FLDTAG_EMBMSG, std::move(answers));
    exchange.answers.push_back(std::move(answer));
}

}  // namespace broker::quil
