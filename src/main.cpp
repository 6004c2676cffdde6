// Shows the public rates of a broker: client --practice ADDRESS
#include <QApplication>
#include <QHeaderView>
#include <QTableWidget>
#include <array>
#include <iostream>

#include "base/XmlNode.h"
#include "qt/QtHttpClient.h"
#include "qt/QtLoop.h"

namespace {

constexpr std::array columns{"Symbol", "Bid", "Ask", "High", "Low", "Last"};

void showRates(QTableWidget& table, const base::XmlNode& rates) {
    const auto rows = rates.elements("Rate");
    table.setRowCount(static_cast<int>(rows.size()));
    for (int row = 0; row < table.rowCount(); ++row) {
        for (int column = 0; column < table.columnCount(); ++column) {
            const auto text =
                rows[static_cast<std::size_t>(row)]->childText(columns[static_cast<std::size_t>(column)]);
            auto* item = new QTableWidgetItem(QString::fromStdString(text));
            if (column > 0)
                item->setTextAlignment(Qt::AlignRight | Qt::AlignVCenter);
            table.setItem(row, column, item);
        }
    }
}

void report(std::exception_ptr error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& exception) {
        std::cerr << "Error: " << exception.what() << '\n';
    } catch (...) {
        std::cerr << "Error of unknown kind\n";
    }
}

}  // namespace

int main(int count, char** arguments) {
    QApplication application(count, arguments);
    const auto given = QApplication::arguments();
    const auto practice = given.indexOf("--practice");
    if (practice < 0 || practice + 1 == given.size()) {
        std::cerr << "usage: client --practice ADDRESS\n";
        return 2;
    }
    const auto feed = given[practice + 1].toStdString() + "/RatesXML2";

    qt::QtLoop loop;
    loop.onError = report;
    qt::QtHttpClient http(loop);

    QTableWidget table(0, static_cast<int>(columns.size()));
    for (int column = 0; column < table.columnCount(); ++column) {
        table.setHorizontalHeaderItem(column, new QTableWidgetItem(columns[static_cast<std::size_t>(column)]));
    }
    table.horizontalHeader()->setSectionResizeMode(QHeaderView::Stretch);
    table.verticalHeader()->hide();
    table.setEditTriggers(QTableWidget::NoEditTriggers);
    table.setWindowTitle("Public rates");
    table.resize(640, 900);
    table.show();

    base::Subscription loading;
    const auto load = [&] {
        loading = http.send({.url = feed, .timeout = std::chrono::seconds(5)}, [&](auto answer) {
            const auto rates = answer ? base::XmlNode::parse(answer->body) : answer.error();
            table.setWindowTitle(rates ? "Public rates"
                                       : "Public rates: " + QString::fromStdString(rates.error().text));
            if (rates)
                showRates(table, **rates);
        });
    };
    load();
    const auto polling = loop.every(std::chrono::seconds(1), load);
    return QApplication::exec();
}
