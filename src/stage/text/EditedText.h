// Draws the text of a TextInput with selection and cursor, and keeps the cursor in view when the text is too long.
#pragma once

#include <string>

#include "stage/Component.h"

namespace stage {

class EditedText : public Component {
public:
    struct Content {
        std::string text;  // as displayed: dots for a password
        std::size_t anchor = 0, active = 0;
        bool focused = false, cursor = false, prompt = false;

        friend bool operator==(const Content&, const Content&) = default;
    };

    EditedText() { addStyleType("EditedText"); }

    void show(Content content);
    std::size_t positionAt(double x) const;  // the gap between characters that is nearest

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void leftStage() override;
    bool isHit(Point point) const override { return backgroundBox().contains(point); }

private:
    double widthOf(std::size_t characters) const;
    void keepInView(double room);
    void blink();

    Content mContent;
    double mStart = 0;  // where the text begins; negative when its front is out of view
    bool mCursorShown = true;
    base::Subscription mBlinking;
};

}  // namespace stage
