// The one window of the client: it hands touches, keys and sizes to the stage and shows what the stage painted.
//
// At the end of a frame the stage tells what has changed; it is painted when Qt asks for it.
#pragma once

#include <QWidget>

#include "base/EventDispatcher.h"
#include "qt/QtSurface.h"

class QTouchEvent;

namespace stage {
class Stage;
}

namespace qt {

class LineEdit;

class StageWidget final : public QWidget {
public:
    // `scale` is the number of window points for one pixel of the simulated device.
    StageWidget(stage::Stage& stage, LineShaper& shaper, ImageStore& images, double scale = 1);
    ~StageWidget() override;

    double scale() const { return mScale; }
    QtSurface& surface() { return mSurface; }

protected:
    bool event(QEvent* event) override;
    void paintEvent(QPaintEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;
    void moveEvent(QMoveEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void wheelEvent(QWheelEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;
    void keyReleaseEvent(QKeyEvent* event) override;
    bool focusNextPrevChild(bool) override { return false; }  // the stage moves its own focus

private:
    bool touchEvent(const QTouchEvent& event);
    void mouseEvent(const QMouseEvent& event, int phase);
    base::Point onStage(QPointF position) const { return {position.x() / mScale, position.y() / mScale}; }
    void key(const QKeyEvent& event, bool down);
    bool takesEscape();
    void typeClipboard();
    void setInForeground(bool inForeground);
    void followScale(QSize sizeBefore);
    void waitUntilAtRest();
    void restoreSize();
    void focusMoved(base::EventDispatcher* to);

    stage::Stage& mStage;
    const double mScale;
    QtSurface mSurface;
    bool mShown = false, mPaintsAll = false, mInForeground = true, mEnterIsDown = false;
    LineEdit* mLineEdit = nullptr;  // while a text input has the focus
    double mRatio;                  // device pixels per point of the screen that the window is on
    double mWindowRatio = 0;        // the same of the window itself, when it was last painted
    QSize mWantedSize;              // before it moved to a screen of another ratio
    QSize mRestoredSize;            // as much of that as the new screen had room for
    base::Subscription mAtRest;     // during such a move
    base::Subscription mFocusIn, mFocusOut;
};

}  // namespace qt
