// A movable window that ends with a result: by its buttons, by Enter and Escape, or by its close button.
//
// It opens where the last window with the same id was left; the option "positions" keeps those places.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "mobile/chart/dialogs/WindowResizer.h"
#include "stage/Events.h"
#include "stage/controls/TitleWindow.h"

namespace mobile {

class SelectableButton;

enum class DialogResult { Cancel = 0, OK = 1 };

class Dialog : public stage::TitleWindow {
public:
    static std::vector<std::shared_ptr<Dialog>> openDialogs();  // in the order of opening
    static void closeOpenDialogs();
    static void centerAll();

    Dialog();

    void open(stage::Component& owner, bool modal);  // the owner must be on the stage
    void endDialog(DialogResult result);
    DialogResult dialogResult() const { return mResult; }

    // Set these before it opens.
    std::shared_ptr<stage::Button> cancelButton;     // pressed by Escape and by the close button
    std::shared_ptr<SelectableButton> acceptButton;  // pressed by Enter
    std::shared_ptr<Component> focusOrigin;          // gets the focus at the start
    std::function<void(Dialog&)> closeHandler;       // called when it has left the screen, by whatever means
    bool isResizable = false;

    bool takesFocus() const override { return true; }

protected:
    bool canStartDrag(stage::Point point) const override { return !WindowResizer::directionAt(bounds(), point); }

private:
    void onOpened();
    void onRemoved();
    void onKey(stage::KeyEvent& event);
    void markDefaultButton(DisplayObject* pressed);
    void restorePosition();
    void storePosition() const;

    DialogResult mResult = DialogResult::Cancel;
    std::optional<WindowResizer> mResizer;
};

}  // namespace mobile
