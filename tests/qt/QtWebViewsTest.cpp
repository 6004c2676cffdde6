#include "qt/QtWebViews.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QTextBrowser>
#include <QTextDocument>

#include "qt/QtLoop.h"

namespace {

constexpr const char* page =
    "<html><body style='background-color: #0a0d12; color: #f1f4f8; font-size: 10pt'>"
    "<p><a href='https://broker.example/opt-out?google'>Opt out</a></p><img src='/etc/passwd'>"
    "<script>text()</script></body></html>";

struct WebViews : testing::Test {
    QTextBrowser& browser() { return *window.findChild<QTextBrowser*>(); }

    qt::QtLoop loop;
    QWidget window;
};

TEST_F(WebViews, ArePlacedByTheStageAndDestroyedWithTheirOwner) {
    qt::QtWebViews views(loop, 320);
    EXPECT_FALSE(views.create());
    views.setWindow(window, 0.5);
    auto view = views.create();
    view->load(page);
    view->setBounds({20, 40, 600, 900});
    EXPECT_EQ(browser().geometry(), QRect(10, 20, 300, 450));
    EXPECT_FALSE(browser().isHidden());
    view.reset();
    EXPECT_TRUE(browser().isHidden());
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    EXPECT_FALSE(window.findChild<QTextBrowser*>());
}

TEST_F(WebViews, ShowTextAsLargeAsTheDeviceDoes) {
    const auto heightAt = [&](double density) {
        qt::QtWebViews views(loop, density);
        QWidget own;
        views.setWindow(own, 1);
        const auto view = views.create();
        view->setBounds({0, 0, 600, 900});
        view->load("<html><body style='font-size: 10pt'>Text</body></html>");
        own.show();
        QCoreApplication::processEvents();
        return own.findChild<QTextBrowser*>()->document()->size().height();
    };
    EXPECT_NEAR(heightAt(320) / heightAt(160), 2, 0.4);
}

TEST_F(WebViews, TellOfALinkAndStayAsTheyAre) {
    qt::QtWebViews views(loop, 160);
    views.setWindow(window, 1);
    auto view = views.create();
    view->load(page);
    const auto before = browser().toHtml();
    std::vector<std::string> followed;
    view->onLink = [&](const std::string& address) {
        followed.push_back(address);
        view.reset();  // as a page does that leaves at once
    };
    emit browser().anchorClicked(QUrl("https://broker.example/opt-out?google"));
    EXPECT_EQ(followed, std::vector<std::string>{"https://broker.example/opt-out?google"});
    EXPECT_EQ(browser().toHtml(), before);
    EXPECT_FALSE(
        browser().document()->resource(QTextDocument::ImageResource, QUrl("/etc/passwd")).toByteArray().size());
}

}  // namespace
