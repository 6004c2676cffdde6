#include "broker/quil/Server.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/Base64.h"
#include "base/ByteWriter.h"
#include "base/Digests.h"
#include "base/NumberText.h"
#include "base/Zlib.h"
#include "broker/Faults.h"
#include "broker/QuoteWriter.h"
#include "broker/TradingSessions.h"
#include "broker/quil/RowText.h"
#include "net/quil/encoding/XmlMessageEncoding.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"

namespace broker::quil {

namespace {

using net::quil::FieldGroupList;
using net::quil::FixDefs;
using net::quil::MessageList;
using net::quil::MessageUtils;
using net::quil::Params;

constexpr std::string_view format = "quil";
constexpr std::string_view version = "2.10";
constexpr std::size_t deflatedFrom = 1024;
constexpr std::string_view expired = "ORA-20103: The session has expired.";
constexpr std::string_view wrongLogin = "Wrong username or password";

std::optional<MessageList> readBatch(const base::HttpRequest& request) {
    auto text = headerOf(request, "QUIL_HEADER");
    const bool deflated = text.empty();
    if (deflated) text = headerOf(request, "QUIL_HEADER_DEFLATE");
    auto bytes = base::fromBase64(text);
    if (bytes && deflated) bytes = base::inflate(*bytes);
    if (!bytes || bytes->empty()) return std::nullopt;
    auto messages = net::quil::XmlMessageEncoding().decode(std::move(*bytes), format);
    if (!messages) return std::nullopt;
    return std::move(*messages);
}

// What clients that ask for frames get: where the content begins, where its kind stands, the kind, the content.
std::string frame(char kind, std::string_view content) {
    base::ByteWriter writer;
    writer.writeUint32(9);
    writer.writeUint32(8);
    writer.writeUint8(static_cast<std::uint8_t>(kind));
    writer.writeBytes(content);
    return std::move(writer).bytes();
}

Params paramsOf(const net::quil::FieldGroup& request) {
    Params params;
    if (const auto list = request.getListValue(FixDefs::FLDTAG_BRIXANOPARAM))
        for (auto& group : list->groups())
            params.insert_or_assign(std::string(group->text(FixDefs::FLDTAG_BRIXAPARAMNAME)),
                                    std::string(group->text(FixDefs::FLDTAG_BRIXAPARAMVALUE)));
    return params;
}

std::string paramOf(const Params& params, std::string_view name) {
    const auto found = params.find(name);
    return found == params.end() ? std::string() : found->second;
}

std::uint64_t placeOf(const std::string& text, std::uint64_t first) {
    return text.empty() ? first : static_cast<std::uint64_t>(std::clamp(base::lenientNumber(text), 0.0, 0x1p53));
}

net::quil::MessageRef answerTo(const net::quil::FieldGroup& request, std::string_view type) {
    auto answer = std::make_shared<net::quil::Message>(type);
    answer->setStringValue(FixDefs::FLDTAG_TESTREQID, std::string(request.text(FixDefs::FLDTAG_TESTREQID)));
    return answer;
}

std::string databaseText(const base::Error& error) { return "ORA-" + base::toText(error.code) + ": " + error.text; }

net::quil::MessageRef userAnswer(const net::quil::FieldGroup& request, int status, std::string_view text) {
    auto answer = answerTo(request, FixDefs::MSGTYPE_USERRESPONSE);
    answer->setStringValue(FixDefs::FLDTAG_USERREQUESTID, std::string(request.text(FixDefs::FLDTAG_USERREQUESTID)));
    answer->setIntValue(FixDefs::FLDTAG_USERSTATUS, status);
    answer->setStringValue(FixDefs::FLDTAG_USERSTATUSTEXT, std::string(text));
    return answer;
}

net::quil::MessageRef commandAnswer(const net::quil::FieldGroup& request, const base::Result<std::string>& result) {
    auto answer = answerTo(request, result ? FixDefs::MSGTYPE_BRIXARESPONSE : FixDefs::MSGTYPE_BRIXAREQUESTREJECT);
    answer->setStringValue(FixDefs::FLDTAG_BRIXACOMMANDID,
                           std::string(request.text(FixDefs::FLDTAG_BRIXACOMMANDID)));
    if (result) {
        auto params = std::make_shared<FieldGroupList>();
        MessageUtils::putStringParam(*params, "DAS", *result);
        answer->setListValue(FixDefs::FLDTAG_BRIXANOPARAM, std::move(params));
    } else {
        answer->setIntValue(FixDefs::FLDTAG_BRIXAREQUESTREJECT, result.error().code);
        answer->setStringValue(FixDefs::FLDTAG_TEXT, result.error().text);
        answer->setStringValue(FixDefs::FLDTAG_BRIXAERRORDETAILS, databaseText(result.error()));
    }
    return answer;
}

std::string saltedDigest(std::string_view password, std::string_view salt) {
    return base::toBase64(base::sha1(std::string(password) + base::fromBase64(salt).value_or("")));
}

bool knowsPassword(const User& user, std::string_view salt, std::string_view digest) {
    return digest == base::toHex(base::sha1(user.password)) ||
           (!salt.empty() && digest == saltedDigest(user.password, salt));
}

// Those that the poll names between commas, else those that the user follows.
bool isWanted(int offerId, std::string_view named, const User& user) {
    if (named.empty()) return Users::subscription(user, offerId) != 'D';
    const auto id = base::toText(offerId);
    for (auto at = named.find(id); at != named.npos; at = named.find(id, at + 1))
        if ((at == 0 || named[at - 1] == ',') && (at + id.size() == named.size() || named[at + id.size()] == ','))
            return true;
    return false;
}

}  // namespace

// One batch of requests, and what has been answered so far.
struct Server::Exchange {
    MessageList requests;
    bool framed = false;
    bool atTerminal = false;  // a channel for prices or charts: the tables' changes go to the one that logged in
    bool halved = false;
    std::chrono::milliseconds begin{}, end{};  // until then a poll may wait for news
    Reply reply;

    MessageList answers;
    std::string marketData;  // goes out alone
    bool onlyPolls = true, news = false;
    std::optional<std::string> messageId, mailId;  // as an earlier poll of this batch was told
};

Server::Server(base::Loop& loop, Commands::Desk desk, Users& users, Faults& faults)
    : mLoop(loop),
      mMarket(desk.market),
      mBook(desk.book),
      mUsers(users),
      mFaults(faults),
      mTables(mMarket, mBook),
      mCommands(desk, mTables, mChanges, mMails),
      mCharts(loop, mMarket),
      mBookChanges(mBook.subscribe(bookChanged, [this](BookEvent& event) { onBook(event); })) {}

void Server::answer(const base::HttpRequest& request, Reply reply) {
    const auto fault = mFaults.take();
    if (fault.kind == Faults::Kind::lostRequest) return reply({noAnswer});
    auto batch = readBatch(request);
    if (!batch) return reply({400, {}, "There is no batch of requests in the header."});

    auto exchange = std::make_shared<Exchange>();
    exchange->requests = std::move(*batch);
    exchange->framed = headerOf(request, "nisk_serialization") == "c";
    exchange->atTerminal = pathOf(request.url) != "/servlet/quil";
    exchange->begin = mLoop.now();
    exchange->reply = std::move(reply);
    if (fault.kind == Faults::Kind::lostAnswer)
        exchange->reply = [reply = std::move(exchange->reply)](auto) { reply({noAnswer}); };
    exchange->halved = fault.kind == Faults::Kind::halfBatch;
    if (fault.kind != Faults::Kind::late) return respond(exchange);
    later(fault.delay, [this, exchange] { respond(exchange); });
}

void Server::later(std::chrono::milliseconds delay, std::function<void()> call) {
    const auto place = mWaiting.emplace(mWaiting.end());
    *place = mLoop.after(delay, [this, place, call = std::move(call)] {
        const auto own = std::move(*place);
        mWaiting.erase(place);
        call();
    });
}

void Server::respond(const std::shared_ptr<Exchange>& exchange) {
    exchange->answers.clear();
    for (auto& request : exchange->requests) handle(*request, *exchange);
    // Polls change nothing, so they can be asked again until there are news.
    if (exchange->onlyPolls && !exchange->news && mLoop.now() < exchange->end)
        return later(Market::step, [this, exchange] { respond(exchange); });

    if (exchange->halved) exchange->answers.resize(exchange->answers.size() / 2);
    std::string body;
    if (!exchange->marketData.empty()) {
        body = frame('a', exchange->marketData);
    } else {
        net::quil::XmlMessageEncoding().encode(exchange->answers, body, format);
        if (exchange->framed) body = frame('x', body);
    }
    if (body.size() >= deflatedFrom) body = base::deflate(body);
    exchange->reply(
        {200, {{"Content-Type", "application/octet-stream"}, {"Cache-Control", "no-store"}}, std::move(body)});
}

void Server::handle(const Message& request, Exchange& exchange) {
    const auto type = request.msgType();
    const bool isPoll =
        type == FixDefs::MSGTYPE_BRIXAREQUEST && request.text(FixDefs::FLDTAG_BRIXACOMMANDID) == "0";
    exchange.onlyPolls = exchange.onlyPolls && isPoll;
    if (type == FixDefs::MSGTYPE_USERREQUEST) return handleUserRequest(request, exchange);
    const auto session = sessionOf(request);
    if (!session) {
        const auto ended = mEnded.find(request.text(Message::TAG_SID));
        exchange.news = true;
        exchange.answers.push_back(userAnswer(request, FixDefs::USERSTATUS_USERNOTRECOGNISED,
                                              ended == mEnded.end() ? expired : ended->second));
    } else if (isPoll) {
        poll(request, exchange, *session);
    } else if (type == FixDefs::MSGTYPE_BRIXAREQUEST) {
        const auto result =
            mCommands.run(request.getIntValue(FixDefs::FLDTAG_BRIXACOMMANDID), paramsOf(request), *session);
        exchange.answers.push_back(commandAnswer(request, result));
    } else if (type == FixDefs::MSGTYPE_BRIXAREQUESTBATCH) {
        handleBatch(request, exchange, *session);
    } else if (type == FixDefs::MSGTYPE_TESTREQUEST) {
        exchange.answers.push_back(answerTo(request, "0"));
    } else if (type == FixDefs::MSGTYPE_TRADINGSESSIONSTATUSREQUEST) {
        exchange.answers.push_back(mCharts.instruments(request));
    } else if (type == FixDefs::MSGTYPE_MARKETDATAREQUEST) {
        exchange.answers.push_back(mCharts.history(request));
    }
}

Session* Server::sessionOf(const Message& request) {
    const auto found = mSessions.find(request.text(Message::TAG_SID));
    if (found == mSessions.end()) return nullptr;
    if (mLoop.now() - found->second.heard > sessionTimeout) {
        mEnded[found->first] = expired;
        mSessions.erase(found);
        return nullptr;
    }
    found->second.heard = mLoop.now();
    return &found->second;
}

void Server::endSessions(std::string_view reason) {
    for (auto& [id, session] : std::exchange(mSessions, {})) mEnded[id] = reason;
}

void Server::handleUserRequest(const Message& request, Exchange& exchange) {
    switch (request.getIntValue(FixDefs::FLDTAG_USERREQUESTTYPE)) {
        case FixDefs::USERREQUESTTYPE_LOGONUSER:
            exchange.answers.push_back(logIn(request));
            break;
        case FixDefs::USERREQUESTTYPE_LISTOFSESSIONS:
            exchange.answers.push_back(listSessions(request));
            break;
        case FixDefs::USERREQUESTTYPE_LOGOFFUSER:
            // A terminal's channel only leaves; the session is that of the one that logged in.
            if (!exchange.atTerminal) mSessions.erase(std::string(request.text(Message::TAG_SID)));
            exchange.answers.push_back(userAnswer(request, FixDefs::USERSTATUS_NOTLOGGEDIN, "Good-bye"));
            break;
        case FixDefs::USERREQUESTTYPE_ATTACHSESSION: {
            const auto session = mSessions.find(request.text(FixDefs::FLDTAG_BRIXAATTACHSESSION_SID));
            exchange.answers.push_back(
                session == mSessions.end()
                    ? userAnswer(request, FixDefs::USERSTATUS_NOTLOGGEDIN, expired)
                    : userAnswer(request, FixDefs::USERSTATUS_LOGGEDIN, "0\n" + session->first));
            break;
        }
        default:
            exchange.answers.push_back(userAnswer(request, FixDefs::USERSTATUS_NOTLOGGEDIN, "Unknown request"));
    }
}

std::optional<base::Error> Server::refusesLogin(const Message& request, User* user, const TradingSession* session) {
    if (auto refusal = mFaults.takeRefusal()) return refusal;
    const auto token = request.text(FixDefs::FLDTAG_OPENTOKEN);
    const bool known = user && (token.empty() ? knowsPassword(*user, session ? session->salt : "",
                                                              request.text(FixDefs::FLDTAG_PASSWORD))
                                              : token == Users::openToken(*user));
    if (!known) return base::Error{20101, std::string(wrongLogin)};
    if (!session || session->errorCode != 0) return base::Error{20102, "There is no such trading session."};
    if (!session->pin) return std::nullopt;
    if (paramOf(paramsOf(request), "aPIN") == base::toBase64(base::md5(user->pin))) {
        user->wrongPins = 0;
        return std::nullopt;
    }
    const int times = ++user->wrongPins;
    if (times == 3) user->wrongPins = 0;  // a real one would be locked; this one is for practice
    return base::Error{20163 + times, "The PIN is wrong."};
}

Server::MessageRef Server::logIn(const Message& request) {
    const auto token = request.text(FixDefs::FLDTAG_OPENTOKEN);
    const auto user =
        token.empty() ? mUsers.find(request.text(FixDefs::FLDTAG_USERNAME)) : mUsers.findByToken(token);
    const auto tradingSession = findTradingSession(request.text(FixDefs::FLDTAG_TRADINGSESSIONID),
                                                   request.text(FixDefs::FLDTAG_TRADINGSESSIONSUBID));
    if (const auto refused = refusesLogin(request, user, tradingSession))
        return userAnswer(request, FixDefs::USERSTATUS_NOTLOGGEDIN, databaseText(*refused));

    const auto chance = static_cast<std::int64_t>(mLoop.random() * 1e12);
    const auto id = "Q" + base::toText(++mLastSession) + "x" + base::toText(chance);
    const Session& session = mSessions[id] = {id, user, tradingSession, mChanges.last(), mLoop.now()};
    auto answer =
        userAnswer(request, FixDefs::USERSTATUS_LOGGEDIN,
                   "0\n" + id + ";" + base::toText(static_cast<int>(user->kind)) + ";" + base::toText(user->id));
    auto params = std::make_shared<FieldGroupList>();
    MessageUtils::putStringParam(*params, "quil", std::string(version));
    addTablesOfStart(request, *params, session);
    answer->setListValue(FixDefs::FLDTAG_BRIXANOPARAM, std::move(params));
    return answer;
}

// A client may ask for the answers of some commands along with that of its login.
void Server::addTablesOfStart(const Message& request, FieldGroupList& params, const Session& session) {
    if (!mSendsTablesWithLogin) return;
    auto wanted = paramOf(paramsOf(request), "EXTRA");
    if (wanted.empty()) wanted = request.text(FixDefs::FLDTAG_EXTRACMD);
    for (std::string_view rest = wanted; !rest.empty();
         rest.remove_prefix(std::min(rest.find(','), rest.size() - 1) + 1)) {
        const auto command = rest.substr(0, rest.find(','));
        if (auto text = mCommands.run(base::lenientInt(command), {}, session))
            MessageUtils::putStringParam(params, "EXTRA." + std::string(command), std::move(*text));
    }
}

Server::MessageRef Server::listSessions(const Message& request) {
    const auto user = mUsers.find(request.text(FixDefs::FLDTAG_USERNAME));
    if (!user || !knowsPassword(*user, "", request.text(FixDefs::FLDTAG_PASSWORD)))
        return userAnswer(request, FixDefs::USERSTATUS_NOTLOGGEDIN, databaseText({20101, std::string(wrongLogin)}));
    std::string lines = "0\n";
    auto groups = std::make_shared<FieldGroupList>();
    for (auto& session : tradingSessions()) {
        for (const auto part : {session.subId, session.id, session.name}) lines.append(part).append(";");
        lines.append(session.description).append("\n");
        auto group = std::make_shared<net::quil::FieldGroup>();
        group->setStringValue(FixDefs::FLDTAG_TRADINGSESSIONSUBID, std::string(session.subId));
        group->setStringValue(FixDefs::FLDTAG_BRIXAPARAMVALUE, session.pin ? "PIN_REQUIRED=Y" : "PIN_REQUIRED=N");
        groups->put(std::move(group));
        if (!user->offeredAll) break;
    }
    auto answer = userAnswer(request, FixDefs::USERSTATUS_LOGGEDIN, lines);
    answer->setListValue(FixDefs::FLDTAG_NOTRADINGSESSIONS, std::move(groups));
    return answer;
}

void Server::handleBatch(const Message& request, Exchange& exchange, const Session& session) {
    const auto embedded = request.getListValue(FixDefs::FLDTAG_EMBMSG);
    if (!embedded || embedded->size() == 0) return;
    std::vector<Params> all;
    for (auto& each : embedded->groups()) all.push_back(paramsOf(*each));
    const int command = embedded->groups().front()->getIntValue(FixDefs::FLDTAG_BRIXACOMMANDID);
    const auto results =
        mCommands.runLinked(command, all, request.getIntValue(FixDefs::FLDTAG_CONTINGENCYTYPE), session);

    const bool together = request.getIntValue(FixDefs::FLDTAG_BATCHREQUEST_BATCHRESPONSE) == 1;
    auto answers = std::make_shared<FieldGroupList>();
    for (std::size_t i = 0; i < results.size(); ++i) {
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

void Server::poll(const Message& request, Exchange& exchange, const Session& session) {
    const auto params = paramsOf(request);
    const int unwanted = base::lenientInt(paramOf(params, "MessageFlags"));
    const bool tables =
        !exchange.atTerminal && (unwanted & FixDefs::CHANNEL_TRADING_DATA) != FixDefs::CHANNEL_TRADING_DATA;
    const bool prices = (unwanted & FixDefs::CHANNEL_MARKET_DATA) == 0;
    exchange.end = exchange.begin + std::chrono::milliseconds(base::lenientInt(paramOf(params, "TimeOut")));

    // Two polls of one batch know the same: what the first is told the second must not take back.
    auto broadcastId = paramOf(params, "BrcastID");
    auto messageId = exchange.messageId.value_or(paramOf(params, "MsgID"));
    auto mailId = exchange.mailId.value_or(paramOf(params, "MailID"));
    std::string lines;
    if (tables) {
        lines = mChanges.since(placeOf(messageId, session.begin), session.user->login) +
                mMails.since(placeOf(mailId, 0), session.user->login);
        exchange.messageId = messageId = base::toText(mChanges.last());
        exchange.mailId = mailId = base::toText(mMails.last());
    }
    const auto instruments = paramOf(params, "POLL_INSTRUMENT");
    if (prices && exchange.framed && lines.empty() && exchange.requests.size() == 1) {
        exchange.marketData = quoteBytes(instruments, session);
        exchange.news = true;
        return;
    }
    if (prices) {
        lines +=
            offerLines(instruments, placeOf(broadcastId, 0), paramOf(params, "MarketDepth") == "true", session);
        broadcastId = base::toText(std::ranges::max(mMarket.quotes(), {}, &Quote::id).id);
    }
    exchange.news = exchange.news || !lines.empty();
    auto answer = answerTo(request, FixDefs::MSGTYPE_DASMESSAGE);
    std::string text = "0;" + dasTime(mLoop.wallClock());
    for (auto& id : {broadcastId, messageId, mailId}) text.append(";").append(id);
    answer->setStringValue(FixDefs::FLDTAG_TEXT, text + ";\n" + lines);
    exchange.answers.push_back(std::move(answer));
}

std::string Server::offerLines(std::string_view wanted, std::uint64_t heard, bool depth,
                               const Session& session) const {
    std::string lines;
    for (auto& quote : mMarket.quotes()) {
        if (quote.id <= heard || !isWanted(quote.offerId, wanted, *session.user)) continue;
        lines.append(depth ? "DOFFER;U;" : "OFFER;U;")
            .append(depth ? mTables.depthRow(quote) : mTables.row(quote))
            .append("\n");
    }
    return lines;
}

// All of them, whatever the client has: nobody tells whether it got the last ones.
std::string Server::quoteBytes(std::string_view wanted, const Session& session) const {
    QuoteWriter writer(QuoteWriter::Form::extended);
    for (auto& quote : mMarket.quotes())
        if (isWanted(quote.offerId, wanted, *session.user)) writer.add(quote, 3);
    return writer.bytes();
}

void Server::onBook(const BookEvent& event) {
    constexpr std::string_view tables[]{"ACCT", "TRADE", "CLSDTRADE", "ORDER"};
    constexpr ChangeLog::Operation operations[]{ChangeLog::Operation::insert, ChangeLog::Operation::update,
                                                ChangeLog::Operation::remove};
    std::string row = event.id;
    if (event.change != BookChange::remove) {
        switch (event.table) {
            case BookTable::accounts:
                row = mTables.row(*mBook.account(event.id));
                break;
            case BookTable::trades:
                row = mTables.row(*mBook.trade(event.id));
                break;
            case BookTable::closedTrades:
                row = mTables.row(mBook.closedTrades().back());
                break;
            case BookTable::orders:
                row = mTables.row(*mBook.order(event.id));
                break;
        }
    }
    mChanges.add(mBook.account(event.accountId)->login, tables[static_cast<std::size_t>(event.table)],
                 operations[static_cast<std::size_t>(event.change)], event.id, row);
}

}  // namespace broker::quil
