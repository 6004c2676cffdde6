#include "broker/BackOffice.h"

#include <algorithm>

#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "broker/Instrument.h"
#include "broker/TextPdf.h"
#include "broker/TradingDay.h"
#include "broker/Users.h"
#include "broker/WebPage.h"

namespace broker {
namespace {

// The trading day of "3/7/2014"; none for "so" (since opening) and "now".
std::optional<std::int64_t> statementDay(std::string_view text) {
    const auto parts = base::StringUtils::split(text, '/');
    if (parts.size() != 3) return std::nullopt;
    const auto date = base::CivilTime::ofValid({.year = base::lenientInt(parts[2]),
                                                .month = base::lenientInt(parts[0]),
                                                .day = base::lenientInt(parts[1])});
    return date ? std::optional(date->milliseconds() / 86'400'000) : std::nullopt;
}

std::string statementMoney(Cents cents) { return base::toFixed(static_cast<double>(cents) / 100, 2); }

std::string statementLine(const Trade& trade, double close, Cents profit) {
    const auto& instrument = *findInstrument(trade.offerId);
    return trade.id + (trade.buy ? " Buy " : " Sell ") + base::toText(trade.amount) + " " +
           std::string(instrument.symbol) + "\n  " + base::toFixed(trade.open, instrument.digits) + " to " +
           base::toFixed(close, instrument.digits) + ", P/L " + statementMoney(profit + trade.roll) + "\n";
}

std::string statement(const Book& book, const Account& account, std::string_view url) {
    const auto from = statementDay(queryValue(url, "from")), till = statementDay(queryValue(url, "till"));
    std::string text = "Account " + account.name + "\nBalance " + statementMoney(account.balance) +
                       " USD\nEquity  " + statementMoney(book.equity(account.id)) + " USD\n\nClosed positions\n";
    for (const auto& trade : book.closedTrades()) {
        const auto day = tradingDay(trade.closeTime);
        if (trade.accountId == account.id && day >= from.value_or(day) && day <= till.value_or(day))
            text += statementLine(trade, trade.close, trade.profit);
    }
    text += "\nOpen positions\n";
    for (const auto& trade : book.trades()) {
        if (trade.accountId == account.id) text += statementLine(trade, book.closeRate(trade), book.profit(trade));
    }
    return text;
}

}  // namespace

void BackOffice::answer(const base::HttpRequest& request, Reply reply) {
    const auto path = pathOf(request.url);
    if (path == reportPath) return reply(report(request.url));
    if (path == portalLoginPath) return reply(logInToPortal(request));
    reply(webPage("Client portal", "<p>This is a practice account, so there is nothing to apply for.</p>"));
}

base::HttpResponse BackOffice::report(std::string_view url) const {
    const auto* user = mUserOf(queryValue(url, "S"));
    const auto account = std::ranges::find(mBook.accounts(), queryValue(url, "account"), &Account::name);
    if (!user || account == mBook.accounts().end() || account->login != user->login)
        return {403, {{"Content-Type", "text/plain"}}, "This session may not see that account."};

    const auto text = statement(mBook, *account, url);
    if (queryValue(url, "outFormat") != "pdf") return webPage("Account statement", "<pre>" + text + "</pre>");
    return {200, {{"Content-Type", "application/pdf"}}, textPdf("Account statement\n\n" + text)};
}

base::HttpResponse BackOffice::logInToPortal(const base::HttpRequest& request) const {
    if (request.method != "POST" || !mUserOf(queryValue(request.url, "sid"))) return {403, {}, "Unknown session."};
    return {200, {{"Content-Type", "text/plain"}}, addressOf(request) + std::string(portalPath)};
}

}  // namespace broker
