// A native line edit, placed invisibly over the focused text input. It provides the keyboard, input methods, the
// clipboard and undo. Its edits are passed to the component, which owns the text and draws it.
#pragma once

#include <QLineEdit>
#include <memory>

#include "base/Subscription.h"

namespace stage {
class TextInput;
}

namespace qt {

class StageWidget;

class LineEdit final : public QLineEdit {
public:
    LineEdit(StageWidget& window, std::shared_ptr<stage::TextInput> input);
    static QFont fontOf(const stage::TextInput& input, double scale);

protected:
    void paintEvent(QPaintEvent*) override {}
    void keyPressEvent(QKeyEvent* event) override;
    void keyReleaseEvent(QKeyEvent* event) override;
    void inputMethodEvent(QInputMethodEvent* event) override;

private:
    void pull();  // copies text and selection from the component
    void place();
    void push(const QString& text);
    void pushSelection();

    StageWidget& mWindow;
    const std::shared_ptr<stage::TextInput> mInput;
    bool mPulling = false;
    base::Subscription mCommitted, mLaidOut;
};

}  // namespace qt
