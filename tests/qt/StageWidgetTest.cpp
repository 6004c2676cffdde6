#include "qt/StageWidget.h"

#include <gmock/gmock.h>

#include <QClipboard>
#include <QCoreApplication>
#include <QGuiApplication>
#include <QInputMethodEvent>
#include <QKeyEvent>
#include <QLineEdit>
#include <QMouseEvent>
#include <QPointingDevice>
#include <QScreen>
#include <QSignalBlocker>
#include <QTouchEvent>
#include <QWheelEvent>
#include <QWindow>

#include "base/Context.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "base/ResourceManager.h"
#include "base/fakes/SimulatedLoop.h"
#include "qt/QtPorts.h"
#include "stage/SkinnableContainer.h"
#include "stage/Stage.h"
#include "stage/controls/Button.h"
#include "stage/controls/List.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/skins/StageStyles.h"
#include "stage/text/SoftKeyboard.h"
#include "stage/text/TextInput.h"

namespace {

using stage::make;

class StageWidgetTest : public testing::Test {
protected:
    StageWidgetTest() {
        stage::addStageStyles(styles);
        auto layout = std::make_shared<stage::VerticalLayout>();
        layout->setGap(0);
        application->setLayout(layout);
        theStage->setApplication(application);
    }

    void open(double scale) {
        window = std::make_unique<qt::StageWidget>(*theStage, ports.shaper, ports.images, scale);
        window->resize(QSizeF(320 * scale, 480 * scale).toSize());
        window->show();
        settle();
        QCoreApplication::processEvents();
    }
    void settle() {
        for (int i = 0; i < 200 && loop.wantsFrame(); ++i) {
            loop.advance(std::chrono::milliseconds(16));
            loop.frame();
            QCoreApplication::sendPostedEvents(window.get(), QEvent::UpdateRequest);
        }
    }
    // What has been painted step by step, and the same painted at once.
    void expectWholePicture() {
        const auto shown = window->screen()->grabWindow(window->winId()).toImage();
        const auto whole = window->grab().toImage();
        if (window->devicePixelRatioF() == 1)  // finer pictures can't be read from a window without a display
            EXPECT_EQ(shown.convertToFormat(whole.format()), whole);
    }
    QPointF at(base::Point point) const { return QPointF(point.x, point.y) * window->scale(); }

    void mouse(QEvent::Type type, base::Point point) {
        const auto buttons = type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton;
        QMouseEvent event(type, at(point), at(point), type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton,
                          buttons, {});
        if (type == QEvent::MouseButtonPress) window->setFocus(Qt::MouseFocusReason);  // as Qt does
        QCoreApplication::sendEvent(window.get(), &event);
    }
    void tap(base::Point point) {
        mouse(QEvent::MouseButtonPress, point);
        mouse(QEvent::MouseButtonRelease, point);
        settle();
    }
    // To whoever has the focus, as the system does.
    void key(int code, const QString& text = {}, Qt::KeyboardModifiers modifiers = {}) {
        for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, code, modifiers, text);
            QCoreApplication::sendEvent(window->focusWidget() ? window->focusWidget() : window.get(), &event);
        }
    }
    void touch(QEvent::Type type, std::initializer_list<std::pair<QEventPoint::State, double>> fingers) {
        static const QPointingDevice screen;
        QList<QEventPoint> points;
        for (const auto& [state, x] : fingers)
            points.append(
                QEventPoint(static_cast<int>(points.size()), state, at({x, 50}), window->mapToGlobal(at({x, 50}))));
        QTouchEvent event(type, &screen, {}, points);
        QCoreApplication::sendEvent(window.get(), &event);
    }

    base::Context context;
    qt::QtPorts ports{"resources", 160};
    base::SimulatedLoop loop;
    stage::StyleSheet styles;
    std::shared_ptr<stage::Stage> theStage =
        make<stage::Stage>(base::Ports{loop, ports.http, ports.sockets, ports.files, ports.secrets, ports.resources,
                                       ports.measurer, ports.device, ports.links},
                           base::ResourceManager::instance(), styles);
    std::shared_ptr<stage::SkinnableContainer> application = make<stage::SkinnableContainer>();
    std::unique_ptr<qt::StageWidget> window;
};

TEST_F(StageWidgetTest, OnlyAMinimizedOrHiddenWindowIsInTheBackground) {
    std::string heard;
    const auto activated = theStage->subscribe(stage::activate, [&](base::Event&) { heard += "+"; });
    const auto deactivated = theStage->subscribe(stage::deactivate, [&](base::Event&) { heard += "-"; });
    open(1);
    QWidget other;
    other.show();
    other.activateWindow();
    QCoreApplication::processEvents();
    ASSERT_FALSE(window->isActiveWindow());
    EXPECT_EQ(heard, "");
    window->showMinimized();
    window->showNormal();
    window->hide();
    EXPECT_EQ(heard, "-+-");
}

// X11 keeps a window's size in pixels. Qt 6.4 reports the new screen first, later versions the new size.
TEST_F(StageWidgetTest, HasItsSizeAgainAfterAMoveToAScreenOfAnotherScale) {
    auto* usual = QGuiApplication::screenAt({100, 100});
    auto* fine = QGuiApplication::screenAt({1000, 100});
    ASSERT_EQ(fine->devicePixelRatio(), 2 * usual->devicePixelRatio());
    const auto move = [&](QScreen* screen, QSize size, bool isSizeFirst) {
        {
            const QSignalBlocker silence(window->windowHandle());  // the order is the test's, not that of this Qt
            window->windowHandle()->setScreen(screen);
            window->move(screen->geometry().topLeft() + QPoint(100, 100));
            QCoreApplication::processEvents();
        }
        QEvent screenChange(QEvent::ScreenChangeInternal);
        if (!isSizeFirst) QCoreApplication::sendEvent(window.get(), &screenChange);
        window->resize(size);
        if (isSizeFirst) QCoreApplication::sendEvent(window.get(), &screenChange);
        loop.advance(std::chrono::seconds(1));
        QCoreApplication::processEvents();
    };
    for (const bool isSizeFirst : {false, true}) {
        SCOPED_TRACE(isSizeFirst);
        open(0.75);
        move(fine, {120, 180}, isSizeFirst);
        EXPECT_EQ(window->size(), QSize(240, 360));
        EXPECT_EQ(window->screen(), fine);
        window->resize(300, 380);
        loop.advance(std::chrono::seconds(1));
        EXPECT_EQ(window->width(), 300) << "the trader may change it again";
        move(usual, {600, 760}, isSizeFirst);
        EXPECT_EQ(window->size(), QSize(300, 380));
    }
}

TEST_F(StageWidgetTest, ThePictureOfAComponentIsReleasedWhenItLeavesTheStage) {
    const auto button = make<stage::Button>();
    button->setLabel("Cached");
    button->setCachedAsBitmap(true);
    application->addElement(button);
    open(1);
    EXPECT_GT(window->surface().keptPictures(), 0u);
    button->removeFromParent();
    EXPECT_EQ(window->surface().keptPictures(), 0u);
}

// The system may want the window painted at any time, also between a change and its frame.
TEST_F(StageWidgetTest, WhatChangesAfterAPaintingOutsideAFrameIsPaintedAgain) {
    const auto bar = make<stage::Group>();
    const auto fill = [&](stage::Colour colour, double width) {
        bar->graphics().clear();
        bar->graphics().fill(colour);
        bar->graphics().rect({0, 0, width, 10});
    };
    const auto colourAt = [&](QPoint point) {
        return window->grab().toImage().pixelColor(point * window->devicePixelRatioF());
    };
    fill(0xff0000, 10);
    theStage->popupLayer().addChild(bar);
    for (const bool isCached : {false, true}) {
        bar->setCachedAsBitmap(isCached);
        open(1);
        fill(0x00ff00, 100);
        bar->setY(100);
        window->repaint();
        EXPECT_EQ(colourAt({90, 105}), QColor(Qt::green));
        fill(0x0000ff, 100);
        bar->setY(200);
        window->repaint(0, 0, 5, 5);
        for (int i = 0; i < 2; ++i) QCoreApplication::processEvents();  // the frame's changes are painted next
        expectWholePicture();
        EXPECT_EQ(colourAt({90, 205}), QColor(Qt::blue));
        bar->setY(0);
    }
}

TEST_F(StageWidgetTest, ThePictureHasTheSizeOfTheWindow) {
    application->addElement(make<stage::Label>("A text before the corner"));
    const auto corner = make<stage::Group>();
    corner->graphics().fill(0xff0000);
    corner->graphics().rect({300, 450, 20, 30});
    theStage->popupLayer().addChild(corner);
    for (const double scale : {1.0, 0.5}) {
        open(scale);
        const auto picture = window->grab().toImage();
        EXPECT_EQ(picture.size(), window->size() * window->devicePixelRatioF());
        const auto colour = [&](double x, double y) {
            return picture.pixelColor(static_cast<int>(picture.width() * x),
                                      static_cast<int>(picture.height() * y));
        };
        EXPECT_EQ(colour(0.97, 0.97), QColor(Qt::red)) << scale;
        EXPECT_NE(colour(0.9, 0.97), QColor(Qt::red)) << scale;
        EXPECT_NE(colour(0.97, 0.9), QColor(Qt::red)) << scale;
    }
}

TEST_F(StageWidgetTest, OneWindowShowsALabelAButtonThatChangesItAndAListThatScrollsAndSelects) {
    const auto label = make<stage::Label>("Waiting");
    const auto button = make<stage::Button>();
    button->setLabel("Press");
    button->keep(button->subscribe(stage::click, [&](stage::PointerEvent&) { label->setText("Pressed"); }));
    const auto list = make<stage::List>();
    auto rows = std::make_shared<base::ObservableList>();
    for (int i = 0; i < 1000; ++i)
        rows->add(std::make_shared<base::Record>(std::vector<base::Record::Field>{{"label", std::to_string(i)}}));
    list->setDataProvider(rows);
    list->setPercentWidth(100);
    list->setPercentHeight(100);
    for (const std::shared_ptr<stage::Component>& each :
         {std::shared_ptr<stage::Component>(label), std::shared_ptr<stage::Component>(button),
          std::shared_ptr<stage::Component>(list)})
        application->addElement(each);

    for (const double scale : {1.0, 0.75}) {
        SCOPED_TRACE(scale);
        label->setText("Waiting");
        list->setSelectedIndex(-1);
        open(scale);
        const auto before = window->grab().toImage();
        tap(button->localToGlobal({button->width() / 2, button->height() / 2}));
        EXPECT_EQ(label->text(), "Pressed");
        expectWholePicture();
        const auto after = window->grab().toImage();
        const QRect top(0, 0, window->width(), at({0, label->height()}).toPoint().y());
        EXPECT_NE(after.copy(top), before.copy(top));

        tap(list->rendererAt(2)->component().localToGlobal({20, 10}));
        EXPECT_EQ(list->selectedIndex(), 2);
        mouse(QEvent::MouseButtonPress, {100, 400});
        for (int y = 390; y >= 200; y -= 10) mouse(QEvent::MouseMove, {100, static_cast<double>(y)});
        mouse(QEvent::MouseButtonRelease, {100, 200});
        settle();
        expectWholePicture();
        EXPECT_EQ(list->rendererAt(2), nullptr);
        EXPECT_EQ(list->selectedIndex(), 2);
        list->ensureIndexIsVisible(0);
    }
}

TEST_F(StageWidgetTest, AListMovesAsFarAsTwoFingersOnATouchpad) {
    const auto list = make<stage::List>();
    list->setDataProvider(std::make_shared<base::ObservableList>(std::vector<base::ItemRef>(
        100, std::make_shared<base::Record>(std::vector<base::Record::Field>{{"label", "Row"}}))));
    list->setPercentWidth(100);
    list->setPercentHeight(100);
    application->addElement(list);
    open(0.5);
    const auto wheel = [&](QPoint pixels, QPoint angle, Qt::ScrollPhase phase, Qt::MouseEventSource source) {
        const double before = list->rendererAt(1)->component().localToGlobal({0, 0}).y;
        QWheelEvent event(at({50, 200}), at({50, 200}), pixels, angle, {}, {}, phase, false, source);
        QCoreApplication::sendEvent(window.get(), &event);
        settle();
        return list->rendererAt(1)->component().localToGlobal({0, 0}).y - before;
    };
    const auto system = Qt::MouseEventSynthesizedBySystem, device = Qt::MouseEventNotSynthesized;
    EXPECT_EQ(wheel({0, -10}, {0, -120}, Qt::ScrollUpdate, system), -20);
    EXPECT_EQ(wheel({0, 0}, {0, 5}, Qt::ScrollUpdate, system), 0) << "Qt adds it to the next step";
    EXPECT_EQ(wheel({}, {}, Qt::ScrollEnd, system), 0);
    EXPECT_EQ(wheel({0, 10}, {0, 120}, Qt::NoScrollPhase, system), 20) << "a pointing stick";
    EXPECT_EQ(wheel({}, {0, -60}, Qt::NoScrollPhase, device), -24);
    EXPECT_EQ(wheel({0, 77}, {0, 60}, Qt::NoScrollPhase, device), 24) << "X11";
}

TEST_F(StageWidgetTest, FingersKeysAndTheBackKeyReachTheStage) {
    std::vector<std::string> seen;
    const auto note = [&](std::string text) { seen.push_back(std::move(text)); };
    const auto begin = theStage->subscribe(stage::touchBegin, [&](stage::TouchEvent& event) {
        note("begin " + std::to_string(event.finger) + " at " + std::to_string(std::lround(event.point.x)));
    });
    const auto end = theStage->subscribe(
        stage::touchEnd, [&](stage::TouchEvent& event) { note("end " + std::to_string(event.finger)); });
    const auto keys = theStage->subscribe(stage::keyDown, [&](stage::KeyEvent& event) {
        note(event.key == stage::Key::character ? event.text : event.key == stage::Key::enter ? "enter" : "other");
    });
    const auto back = theStage->subscribe(stage::backPressed, [&](base::Event&) { note("back"); });
    open(0.5);

    touch(QEvent::TouchBegin, {{QEventPoint::Pressed, 100}});
    touch(QEvent::TouchUpdate, {{QEventPoint::Stationary, 100}, {QEventPoint::Pressed, 200}});
    touch(QEvent::TouchEnd, {{QEventPoint::Released, 100}, {QEventPoint::Released, 200}});
    key(Qt::Key_A, "a");
    key(Qt::Key_Return, "\r");
    key(Qt::Key_Back);
    EXPECT_THAT(seen,
                testing::ElementsAre("begin 1 at 100", "begin 2 at 200", "end 1", "end 2", "a", "enter", "back"));
}

// Another window gets the release if the focus moves while the key is held down.
TEST_F(StageWidgetTest, AReturnKeyThatIsPressedAgainWasReleasedBefore) {
    std::vector<std::string> seen;
    const auto down = theStage->subscribe(stage::keyDown, [&](stage::KeyEvent&) { seen.push_back("down"); });
    const auto up = theStage->subscribe(stage::keyUp, [&](stage::KeyEvent&) { seen.push_back("up"); });
    open(0.5);
    for (const bool isRepeated : {false, true, false}) {
        QKeyEvent press(QEvent::KeyPress, Qt::Key_Return, {}, "\r", isRepeated);
        QCoreApplication::sendEvent(window.get(), &press);
    }
    key(Qt::Key_Return, "\r");
    EXPECT_THAT(seen, testing::ElementsAre("down", "down", "up", "down", "up", "down", "up"));
}

TEST_F(StageWidgetTest, TheDevicesLineEditTypesForTheFocusedField) {
    const auto input = make<stage::TextInput>();
    input->setRestrict("0-9a-z\u4e00-\u9fff");
    input->setMaxChars(8);
    application->addElement(input);
    std::vector<std::string> seen;
    const auto key = theStage->subscribe(stage::keyDown, [&](stage::KeyEvent& event) {
        seen.push_back(event.key == stage::Key::enter ? "enter" : "other");
    });
    const auto release = theStage->subscribe(stage::keyUp, [&](stage::KeyEvent& event) {
        if (event.key == stage::Key::enter) seen.push_back("released");
    });
    open(0.5);
    EXPECT_EQ(window->findChild<QLineEdit*>(), nullptr);
    input->setText("12");
    tap(input->localToGlobal({60, 10}));
    auto* edit = window->findChild<QLineEdit*>();
    ASSERT_NE(edit, nullptr);
    EXPECT_EQ(edit->inputMethodQuery(Qt::ImSurroundingText).toString(), "12");

    for (const char letter : std::string("aB!c")) this->key(Qt::Key_A, QString(QChar(letter)));
    EXPECT_EQ(input->text(), "12ac");
    this->key(Qt::Key_Left);
    this->key(Qt::Key_Backspace);
    EXPECT_EQ(input->text(), "12c");
    EXPECT_EQ(input->selectionActivePosition(), 2U);

    QInputMethodEvent composing("ni", {});
    QCoreApplication::sendEvent(edit, &composing);
    EXPECT_EQ(input->text(), "12c");
    QInputMethodEvent chosen;
    chosen.setCommitString("\u4f60\u597d");
    QCoreApplication::sendEvent(edit, &chosen);
    EXPECT_EQ(input->text(),
              "12\u4f60\u597d"
              "c");
    EXPECT_EQ(input->selectionActivePosition(), 4U);

    tap(input->localToGlobal({60, 10}));
    this->key(Qt::Key_A, "\x01", Qt::ControlModifier);
    QGuiApplication::clipboard()->setText("987-654-321-0");
    this->key(Qt::Key_V, "\x16", Qt::ControlModifier);
    EXPECT_EQ(input->text(), "98765432");
    input->setText("code");
    EXPECT_EQ(edit->text(), "code");

    this->key(Qt::Key_Return, "\r");
    EXPECT_THAT(seen, testing::ElementsAre("enter", "released"));
    input->setEditable(false);  // a pad types from now on
    this->key(Qt::Key_Z, "z");
    EXPECT_EQ(input->text(), "code");
    tap({100, 300});
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    EXPECT_EQ(window->findChild<QLineEdit*>(), nullptr);
}

TEST_F(StageWidgetTest, APadGetsThePastedTextAndTheEscapeKey) {
    const auto input = make<stage::TextInput>();
    input->setEditable(false);
    application->addElement(input);
    std::string typed;
    int backs = 0;
    const auto back = theStage->subscribe(stage::backPressed, [&](base::Event&) { ++backs; });
    open(0.5);
    key(Qt::Key_Escape);
    EXPECT_EQ(backs, 1);
    const auto pad = theStage->subscribe(stage::keyDown,
                                         [&](stage::KeyEvent& event) {
                                             typed += event.key == stage::Key::escape ? "<esc>" : event.text;
                                             event.stopAtOnce();
                                         },
                                         {.priority = 1, .capture = true});
    tap(input->localToGlobal({60, 10}));
    QGuiApplication::clipboard()->setText(" 1,234.5\n");
    key(Qt::Key_V, "\x16", Qt::ControlModifier);
    key(Qt::Key_Escape);
    EXPECT_EQ(typed, "1,234.5<esc>");
    EXPECT_EQ(backs, 1);
}

TEST_F(StageWidgetTest, AnEmailFieldAsksForTheEmailKeyboard) {
    const auto input = make<stage::TextInput>();
    stage::useEmailKeyboard(*input);
    application->addElement(input);
    open(0.5);
    tap(input->localToGlobal({60, 10}));
    const auto* edit = window->findChild<QLineEdit*>();
    ASSERT_NE(edit, nullptr);
    EXPECT_TRUE(edit->inputMethodHints().testFlag(Qt::ImhEmailCharactersOnly));
}

TEST_F(StageWidgetTest, ASnapshotLooksLikeItsObject) {
    const auto row = make<stage::Group>();
    const auto button = make<stage::Button>();
    button->setLabel("Sell");
    button->setEnabled(false);
    button->setX(13);
    const auto label = make<stage::Label>("EUR/USD 1.08437");
    label->setY(50);
    label->setCachedAsBitmap(true);
    row->addChild(button);
    row->addChild(label);
    application->addElement(row);
    for (const double scale : {1.0, 2.0}) {
        open(scale);
        const auto before = window->grab().toImage();
        auto snapshot = row->snapshot();
        ASSERT_TRUE(snapshot);
        row->setVisible(false);
        row->setIncludeInLayout(false);
        const auto still = make<stage::Bitmap>(*snapshot);
        theStage->popupLayer().addChild(still);
        still->setPosition(snapshot->position);
        settle();
        const auto after = window->grab().toImage();
        int different = 0;
        for (int y = 0; y < before.height(); ++y)
            for (int x = 0; x < before.width(); ++x)
                different += std::abs(qGreen(before.pixel(x, y)) - qGreen(after.pixel(x, y))) > 40;
        EXPECT_LT(different, 30) << scale;
        EXPECT_NE(after.pixelColor(after.width() / 20, after.height() / 24), QColor(Qt::black));
        still->removeFromParent();
        row->setVisible(true);
        row->setIncludeInLayout(true);
    }
}

}  // namespace
