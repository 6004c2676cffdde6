#include "qt/QtWebViews.h"

#include <QAbstractTextDocumentLayout>
#include <QMouseEvent>
#include <QScrollBar>
#include <QTextBrowser>
#include <QTextFrame>
#include <cmath>
#include <utility>

#include "qt/Guarded.h"
#include "qt/QtWebBrowser.h"

namespace qt {

namespace {

// Measures points as the played device does: a point is as many pixels there as its density makes it.
class DensityDevice final : public QPaintDevice {
public:
    explicit DensityDevice(int dotsPerInch) : mDotsPerInch(dotsPerInch) {}

    QPaintEngine* paintEngine() const override { return nullptr; }

protected:
    int metric(PaintDeviceMetric which) const override {
        switch (which) {
            case PdmDpiX:
            case PdmDpiY:
            case PdmPhysicalDpiX:
            case PdmPhysicalDpiY:
                return mDotsPerInch;
            case PdmDevicePixelRatio:
                return 1;
            case PdmDevicePixelRatioScaled:
                return static_cast<int>(devicePixelRatioFScale());
            default:
                return 0;
        }
    }

private:
    const int mDotsPerInch;
};

class PageBrowser final : public QTextBrowser {
public:
    PageBrowser(QWidget& window, int dotsPerInch) : QTextBrowser(&window), mDevice(dotsPerInch) {
        setOpenLinks(false);
        setFrameShape(QFrame::NoFrame);
        setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
        // A mark that shows how far the page goes; a finger moves the page itself.
        setStyleSheet(
            "QTextBrowser { font-family: Roboto }"
            "QScrollBar { width: 4px; background: transparent }"
            "QScrollBar::handle { background: #5e6d82; min-height: 20px }"
            "QScrollBar::add-line, QScrollBar::sub-line { height: 0 }"
            "QScrollBar::add-page, QScrollBar::sub-page { background: transparent }");
        document()->setDocumentMargin(0);
        setViewportMargins(0, 0, dotsPerInch / 24, 0);  // between the text and the scroll bar
        setTextInteractionFlags(Qt::LinksAccessibleByMouse);
    }
    ~PageBrowser() override { document()->documentLayout()->setPaintDevice(nullptr); }

    void show(const std::string& html) {
        setHtml(QString::fromStdString(html));
        document()->documentLayout()->setPaintDevice(&mDevice);
        const QColor ground = document()->rootFrame()->frameFormat().background().color();
        QPalette colours = palette();
        colours.setColor(QPalette::Base, ground);
        setPalette(colours);
        QTextBrowser::show();
    }

protected:
    QVariant loadResource(int, const QUrl&) override { return QByteArray(); }

    // A finger moves the page; where it drags, it follows no link.
    void mousePressEvent(QMouseEvent* event) override {
        mDrag = {event->position().y(), verticalScrollBar()->value(), false};
        QTextBrowser::mousePressEvent(event);
    }
    void mouseMoveEvent(QMouseEvent* event) override {
        if (!(event->buttons() & Qt::LeftButton)) return QTextBrowser::mouseMoveEvent(event);
        const double way = event->position().y() - mDrag.from;
        constexpr double slack = 8;
        if (std::abs(way) > slack) mDrag.moves = true;
        if (mDrag.moves) verticalScrollBar()->setValue(mDrag.start - static_cast<int>(way));
    }
    void mouseReleaseEvent(QMouseEvent* event) override {
        if (!mDrag.moves) QTextBrowser::mouseReleaseEvent(event);
    }

private:
    struct Drag {
        double from;
        int start;  // of the scroll bar
        bool moves;
    };
    DensityDevice mDevice;
    Drag mDrag{};
};

class QtWebView final : public base::WebView {
public:
    QtWebView(base::Loop& loop, QWidget& window, int dotsPerInch, double scale)
        : mBrowser(new PageBrowser(window, dotsPerInch)), mScale(scale) {
        QObject::connect(mBrowser, &QTextBrowser::anchorClicked, mBrowser, [this, &loop](const QUrl& address) {
            const auto call = onLink;  // it may take this page away
            if (call) guarded(loop, [&] { call(address.toString(QUrl::FullyEncoded).toStdString()); });
        });
    }
    // Perhaps inside a click on one of its links.
    ~QtWebView() override {
        if (!mBrowser) return;
        QObject::disconnect(mBrowser, &QTextBrowser::anchorClicked, nullptr, nullptr);
        mBrowser->hide();
        mBrowser->deleteLater();
    }

    void load(std::string html) override {
        if (mBrowser) mBrowser->show(html);
    }
    void setBounds(base::Rect bounds) override {
        const QRectF scaled(bounds.x * mScale, bounds.y * mScale, bounds.width * mScale, bounds.height * mScale);
        if (mBrowser) mBrowser->setGeometry(scaled.toAlignedRect());
    }

private:
    const QPointer<PageBrowser> mBrowser;  // the window may be destroyed first
    const double mScale;
};

}  // namespace

void QtWebViews::setWindow(QWidget& window, double scale) {
    mWindow = &window;
    mScale = scale;
}

std::unique_ptr<base::WebView> QtWebViews::create() {
    if (!mWindow) return nullptr;
    constexpr double pointsAt160 = 96;  // dots per inch: ten points are the size of a text at each density
    const auto dots = static_cast<int>(pointsAt160 * mDotsPerInch / 160 * mScale + 0.5);
    return std::make_unique<QtWebView>(mLoop, *mWindow, dots, mScale);
}

std::unique_ptr<base::WebBrowser> QtWebViews::createBrowser() {
    return mWindow ? QtWebBrowser::create(mLoop, *mWindow, mScale, mDotsPerInch / 160 * mScale) : nullptr;
}

}  // namespace qt
