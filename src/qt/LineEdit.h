// The device's own line edit, laid unseen over the text input that has the focus: it brings the keyboard, input
// methods, the clipboard and undo. What it makes of them goes to the component, which draws the text and is the
// truth.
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

protected:
    void paintEvent(QPaintEvent*) override {}
    void keyPressEvent(QKeyEvent* event) override;
    void inputMethodEvent(QInputMethodEvent* event) override;

private:
    void pull();  // text, selection and place from the component
    void push(const QString& text);
    void pushSelection();

    StageWidget& mWindow;
    const std::shared_ptr<stage::TextInput> mInput;
    bool mPulling = false;
    base::Subscription mCommitted;
};

}  // namespace qt
