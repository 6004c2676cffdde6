#include "qt/StageWidget.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QInputMethod>
#include <QKeyEvent>
#include <QScreen>
#include <QTouchEvent>
#include <QWindow>
#include <algorithm>
#include <utility>

#include "qt/Guarded.h"
#include "qt/LineEdit.h"
#include "qt/QtWebViews.h"
#include "stage/FocusManager.h"
#include "stage/Stage.h"
#include "stage/text/TextInput.h"

namespace qt {

namespace {

using Phase = stage::Touch::Phase;

constexpr int mouseFinger = -1;

struct KeyRow {
    int qtKey;
    stage::Key key;
};
constexpr KeyRow keyRows[] = {
    {Qt::Key_Return, stage::Key::enter},
    {Qt::Key_Enter, stage::Key::enter},
    {Qt::Key_Tab, stage::Key::tab},
    {Qt::Key_Backtab, stage::Key::tab},
    {Qt::Key_Backspace, stage::Key::backspace},
    {Qt::Key_Delete, stage::Key::remove},
    {Qt::Key_Left, stage::Key::left},
    {Qt::Key_Right, stage::Key::right},
    {Qt::Key_Up, stage::Key::up},
    {Qt::Key_Down, stage::Key::down},
    {Qt::Key_Home, stage::Key::home},
    {Qt::Key_End, stage::Key::end},
    {Qt::Key_PageUp, stage::Key::pageUp},
    {Qt::Key_PageDown, stage::Key::pageDown},
    {Qt::Key_Space, stage::Key::space},
};

// A desktop has no back key of its own.
bool isBack(int key) { return key == Qt::Key_Back || key == Qt::Key_Escape; }

Phase phaseOf(QEventPoint::State state) {
    return state == QEventPoint::Pressed ? Phase::begin : state == QEventPoint::Released ? Phase::end : Phase::move;
}

}  // namespace

StageWidget::StageWidget(stage::Stage& stage, LineShaper& shaper, ImageStore& images, double scale)
    : mStage(stage), mScale(scale), mSurface(shaper, images), mRatio(screen()->devicePixelRatio()) {
    setAttribute(Qt::WA_AcceptTouchEvents);
    setAttribute(Qt::WA_OpaquePaintEvent);
    setFocusPolicy(Qt::StrongFocus);
    mFocusIn = stage.subscribe(stage::focusIn, [this](stage::FocusEvent& event) { focusMoved(event.target()); });
    mFocusOut = stage.subscribe(stage::focusOut, [this](stage::FocusEvent&) { focusMoved(nullptr); });
    if (auto* webViews = dynamic_cast<QtWebViews*>(&stage.ports().webViews)) webViews->setWindow(*this, mScale);
    const auto* keyboard = QGuiApplication::inputMethod();
    connect(keyboard, &QInputMethod::keyboardRectangleChanged, this,
            [this, keyboard] { mStage.setKeyboardHeight(keyboard->keyboardRectangle().height() / mScale); });
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](Qt::ApplicationState state) {
        const bool suspended = state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden;
        if (mShown) setInForeground(!suspended && isVisible() && !isMinimized());
    });
    mSurface.setWindow(*this, mScale, [this](const base::Rect& part) {
        if (!mPaintsAll)
            update(QRectF(part.x * mScale, part.y * mScale, part.width * mScale, part.height * mScale)
                       .toAlignedRect());
    });
}

// The line edit may have caused this call, so it is deleted later.
void StageWidget::focusMoved(base::EventDispatcher* to) {
    if (auto* old = std::exchange(mLineEdit, nullptr)) {
        setFocusProxy(nullptr);
        setFocus();
        old->hide();
        old->deleteLater();
    }
    auto* input = dynamic_cast<stage::TextInput*>(to);
    if (!input || !input->editable()) return;
    setFont(LineEdit::fontOf(*input, mScale));  // a new line edit loads the font of its window
    mLineEdit = new LineEdit(*this, std::static_pointer_cast<stage::TextInput>(input->shared_from_this()));
    setFocusProxy(mLineEdit);  // a click gives the focus to the window, also a click into the text
}

StageWidget::~StageWidget() { mStage.setSurface(nullptr); }

bool StageWidget::event(QEvent* event) {
    switch (event->type()) {
        case QEvent::TouchBegin:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
        case QEvent::TouchCancel:
            return touchEvent(static_cast<const QTouchEvent&>(*event));
        case QEvent::ScreenChangeInternal:
            followScale(size());
            return QWidget::event(event);
        case QEvent::Show:
        case QEvent::Hide:
        case QEvent::WindowStateChange:
            setInForeground(event->type() != QEvent::Hide && isVisible() && !isMinimized());
            return QWidget::event(event);
        default:
            return QWidget::event(event);
    }
}

void StageWidget::paintEvent(QPaintEvent* event) {
    mShown = true;
    mPaintsAll = event->region() == rect();
    guarded(mStage.loop(), [&] {
        for (const auto& rect : event->region())
            mStage.paint(mSurface,
                         {rect.x() / mScale, rect.y() / mScale, rect.width() / mScale, rect.height() / mScale});
    });
    // Under Wayland, a window can get another scale between two paintings. Qt 6.4 then begins with an empty
    // picture.
    if (const auto* window = windowHandle()) {
        const double before = std::exchange(mWindowRatio, window->devicePixelRatio());
        if (before != mWindowRatio && !mPaintsAll) update();
    }
    mPaintsAll = false;
}

void StageWidget::resizeEvent(QResizeEvent* event) {
    if (event->oldSize().isValid()) followScale(event->oldSize());
    mStage.resize({width() / mScale, height() / mScale});
    mStage.setSurface(&mSurface);
}

// X11 keeps a window's size in pixels when it moves to a screen of another scale. On a finer screen it would then
// be smaller than any page can be laid out. Qt 6.4 reports the new screen first, later versions the new size.
void StageWidget::followScale(QSize sizeBefore) {
    const double before = std::exchange(mRatio, screen()->devicePixelRatio());
    if (before == mRatio || QGuiApplication::platformName().startsWith("wayland")) return;
    if (!mAtRest && sizeBefore != mRestoredSize) mWantedSize = sizeBefore;
    waitUntilAtRest();
}

void StageWidget::moveEvent(QMoveEvent*) {
    if (mAtRest) waitUntilAtRest();
}

// A new size during the move could put the window back on the screen that it came from.
void StageWidget::waitUntilAtRest() {
    constexpr std::chrono::milliseconds untilAtRest{300};
    mAtRest = mStage.loop().after(untilAtRest, [this] {
        mAtRest.end();
        if (size() != mWantedSize && !isMaximized() && !isFullScreen()) restoreSize();
    });
}

// As far as the screen has room. The centre stays where it is, and so the window stays on its screen.
void StageWidget::restoreSize() {
    const auto room = screen()->availableGeometry();
    const auto frame = frameGeometry();
    QRect place({}, mWantedSize.boundedTo(room.size() - (frame.size() - size())));
    place.moveCenter(geometry().center());
    place.moveTop(std::max(place.top(), room.top() + geometry().top() - frame.top()));
    setGeometry(place);
    mRestoredSize = size();
}

// A window that has only lost the focus is still being watched, so it is not in the background.
void StageWidget::setInForeground(bool inForeground) {
    if (std::exchange(mInForeground, inForeground) != inForeground) mStage.activate(inForeground);
}

bool StageWidget::touchEvent(const QTouchEvent& event) {
    for (const auto& point : event.points()) {
        if (point.state() == QEventPoint::Stationary) continue;
        const auto phase = event.type() == QEvent::TouchCancel ? Phase::cancel : phaseOf(point.state());
        mStage.touch({point.id(), phase, onStage(mapFromGlobal(point.globalPosition())), {}});
    }
    return true;
}

void StageWidget::mouseEvent(const QMouseEvent& event, int phase) {
    if (event.source() != Qt::MouseEventNotSynthesized) return;  // the touch itself came already
    mStage.touch({mouseFinger, static_cast<Phase>(phase), onStage(event.position()), {}});
}

void StageWidget::mousePressEvent(QMouseEvent* event) {
    if (event->button() == Qt::LeftButton) mouseEvent(*event, static_cast<int>(Phase::begin));
}

void StageWidget::mouseMoveEvent(QMouseEvent* event) {
    if (event->buttons() & Qt::LeftButton) mouseEvent(*event, static_cast<int>(Phase::move));
}

void StageWidget::mouseReleaseEvent(QMouseEvent* event) {
    if (event->button() == Qt::LeftButton) mouseEvent(*event, static_cast<int>(Phase::end));
}

void StageWidget::wheelEvent(QWheelEvent* event) {
    constexpr double notch = 120;
    if (event->source() == Qt::MouseEventNotSynthesized)  // always under X11, where pixels can't be relied on
        mStage.wheel(onStage(event->position()), event->angleDelta().y() / notch);
    else
        mStage.scroll(onStage(event->position()), event->pixelDelta().y() / mScale);
}

void StageWidget::key(const QKeyEvent& event, bool down) {
    stage::KeyPress press;
    press.down = down;
    press.shift = event.modifiers() & Qt::ShiftModifier;
    press.control = event.modifiers() & Qt::ControlModifier;
    press.alt = event.modifiers() & Qt::AltModifier;
    const auto* row = std::ranges::find(keyRows, event.key(), &KeyRow::qtKey);
    if (row != std::end(keyRows))
        press.key = row->key;
    else
        press.text = event.text().toStdString();
    if (press.key == stage::Key::enter && !event.isAutoRepeat() && std::exchange(mEnterIsDown, down) && down)
        mStage.key({.key = stage::Key::enter, .down = false});  // another window got its release
    if (press.key != stage::Key::character || !press.text.empty()) mStage.key(press);
}

// Whether a listener has taken the key.
bool StageWidget::takesEscape() {
    bool isTaken = true;
    const auto last = mStage.subscribe(stage::keyDown, [&](stage::KeyEvent&) { isTaken = false; });
    mStage.key({.key = stage::Key::escape});
    return isTaken;
}

// Only an editable text has a line edit with a clipboard. A number pad types into the other fields.
void StageWidget::typeClipboard() {
    if (!dynamic_cast<stage::TextInput*>(mStage.focus().focused())) return;
    for (const auto character : QGuiApplication::clipboard()->text().trimmed().toUcs4())
        mStage.key({.text = QString::fromUcs4(reinterpret_cast<const char32_t*>(&character), 1).toStdString()});
}

void StageWidget::keyPressEvent(QKeyEvent* event) {
    if (event->matches(QKeySequence::Paste))
        typeClipboard();
    else if (!isBack(event->key()))
        key(*event, true);
    else if (!event->isAutoRepeat() && (event->key() != Qt::Key_Escape || !takesEscape()))
        mStage.back();
}

void StageWidget::keyReleaseEvent(QKeyEvent* event) {
    if (!isBack(event->key()) && !event->isAutoRepeat()) key(*event, false);
}

}  // namespace qt
