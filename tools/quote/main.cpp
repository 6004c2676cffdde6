// quote HOSTS_ADDRESS USER [PASSWORD [SYMBOL [SECONDS [CONNECTION [SESSION]]]]]
// The practice broker has the connections "Practice", "Practice vorn" and "Practice vorn2".
// Without a password it reads one from its input, so that it need not stand in the command line.
#include <QCoreApplication>
#include <QTimer>
#include <iostream>

#include "base/Context.h"
#include "base/NumberText.h"
#include "qt/QtHttpClient.h"
#include "qt/QtLoop.h"
#include "qt/QtSockets.h"
#include "quote/Quote.h"

int main(int count, char** arguments) {
    QCoreApplication application(count, arguments);
    if (count < 3) {
        std::cerr << "usage: quote HOSTS_ADDRESS USER [PASSWORD [SYMBOL [SECONDS [CONNECTION [SESSION]]]]]\n";
        return 2;
    }
    quote::Order order;
    order.hostsUrl = arguments[1];
    order.user = arguments[2];
    if (count > 3)
        order.password = arguments[3];
    else
        std::getline(std::cin, order.password);
    if (count > 4) order.symbol = arguments[4];
    if (count > 5) order.duration = std::chrono::seconds(base::lenientInt(arguments[5]));
    if (count > 6) order.connection = arguments[6];
    if (count > 7) order.session = arguments[7];

    base::Context context;
    qt::QtLoop loop;
    qt::QtHttpClient http(loop);
    qt::QtSockets sockets(loop);
    const auto print = [](const std::string& line) { std::cout << line << std::endl; };
    // A last turn of the loop lets the log-off leave.
    const auto finished = [](bool succeeded) {
        QTimer::singleShot(300, [succeeded] { QCoreApplication::exit(succeeded ? 0 : 1); });
    };
    quote::Quote quote({loop, http, sockets}, std::move(order), print, finished);
    quote.start();
    return QCoreApplication::exec();
}
