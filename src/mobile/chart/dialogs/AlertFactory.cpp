/*
 * Shows short messages in a modal window and reports which button closed it. The four public
 * functions differ in the icon style and the buttons that they hand to showSoon, which waits,
 * builds a ChartAlert and puts it on the stage. The caller gets control back before the box
 * appears, so the answer arrives through the close handler.
 */
#include "mobile/chart/dialogs/AlertFactory.h"

#include <span>

#include "base/LocalizedText.h"
#include "chart/host/ChartsCommonResourceId.h"
#include "config/texts/DialogResourceId.h"
#include "mobile/chart/dialogs/DialogParts.h"
#include "stage/Bitmap.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/controls/Button.h"
#include "stage/controls/TitleWindow.h"

namespace mobile {

namespace {

struct ChartAlertButton {
    ui::AlertResult::Flags result;
    std::string_view textId;
};
using ChartAlertButtons = std::span<const ChartAlertButton>;

// These arrays live as long as the program. The delayed call keeps just a span of them, so a local
// array would be gone by then.
constexpr ChartAlertButton okAlone[] = {{ui::AlertResult::OK, config::DialogResourceId::BtnOk}};
constexpr ChartAlertButton yesAndNo[] = {{ui::AlertResult::YES, config::DialogResourceId::BtnYes},
                                         {ui::AlertResult::NO, config::DialogResourceId::BtnNo}};

class ChartAlert final : public stage::TitleWindow {
public:
    ChartAlert(AlertFactory::Message message, std::string_view iconStyle, ChartAlertButtons buttons)
        : mCloseHandler(std::move(message.closeHandler)), mIconStyle(iconStyle) {
        setStyleName("chartsAlert");
        setTitle(message.title ? *message.title
                               : base::localizedText(chart::ChartsCommonResourceId::ApplicationTitle));
        // Without the cross, the box is left through its own buttons, which have a result to
        // report.
        closeButton().setVisible(false);
        const auto text = stage::make<stage::Label>(std::move(message.text));
        text->setStyleName("dialogHeading");
        text->setMaxDisplayedLines(0);
        // A fixed width, so that a long text grows downwards and not across the screen.
        text->setWidth(stage::byDensity(200, 300, 400));
        mMessageRow = dialogParts::row({text});

        const auto buttonRow = dialogParts::row({});
        buttonRow->layoutAs<stage::LinearLayout>()->setHorizontalAlign(stage::Align::center);
        buttonRow->layoutAs<stage::LinearLayout>()->setPadding({0, 20, 0, 0});
        for (const auto& button : buttons) buttonRow->addChild(createButton(button));
        dialogParts::fillColumn(content(), {mMessageRow, buttonRow});
    }

protected:
    void createChildren() override {
        // The icon goes in front of the text that the constructor has put into the row. If the
        // style gives no bitmap, the text stands alone.
        if (const auto icon = stage::Bitmap::of(getStyle(mIconStyle))) mMessageRow->addChildAt(icon, 0);
    }

private:
    std::shared_ptr<stage::Button> createButton(const ChartAlertButton& description) {
        auto button = stage::make<stage::Button>();
        button->setStyleName("lButton");
        button->setLabel(base::localizedText(description.textId));
        button->setMinWidth(stage::byDensity(80, 120, 160));
        keep(button->subscribe(stage::click, [this, result = description.result](base::Event&) {
            // Leaving the parent may release the last reference to the alert, while this handler
            // and mCloseHandler, both owned by it, are still needed.
            const auto keepAlive = shared_from_this();
            // Comes before the handler, which can then open another window without this one in its
            // way.
            removeFromParent();
            if (mCloseHandler) mCloseHandler(result);
        }));
        return button;
    }

    const ui::IAlertFactory::CloseHandler mCloseHandler;
    const std::string_view mIconStyle;
    std::shared_ptr<stage::Group> mMessageRow;
};

// The style name is kept as a view during the delay, so it has to be a literal or something else
// that lives long enough. The message, in contrast, is moved into the callback and belongs to it.
void showSoon(stage::Stage& stage, AlertFactory::Message message, std::string_view iconStyle,
              ChartAlertButtons buttons) {
    constexpr std::chrono::milliseconds delay{100};
    stage.keep(stage.loop().after(delay, [&stage, message = std::move(message), iconStyle, buttons] {
        const auto alert = stage::make<ChartAlert>(message, iconStyle, buttons);
        // There is no owner, and true makes the box modal; Dialog::open passes its own arguments
        // in the same places.
        stage.popups().add(alert, nullptr, true);
        stage.popups().center(*alert);
    }));
}

}  // namespace

void AlertFactory::error(stage::Stage& stage, Message message) {
    showSoon(stage, std::move(message), "iconError", okAlone);
}

void AlertFactory::warning(stage::Stage& stage, Message message) {
    showSoon(stage, std::move(message), "iconWarning", okAlone);
}

void AlertFactory::information(stage::Stage& stage, Message message) {
    showSoon(stage, std::move(message), {}, okAlone);
}

// The close handler has to look at its result here, as both YES and NO lead to it.
void AlertFactory::confirmation(stage::Stage& stage, Message message) {
    showSoon(stage, std::move(message), "iconQuestion", yesAndNo);
}

}  // namespace mobile
