#include "qt/LineEdit.h"

#include <QInputMethodEvent>
#include <QKeyEvent>
#include <algorithm>

#include "qt/LineShaper.h"
#include "qt/StageWidget.h"
#include "stage/Stage.h"
#include "stage/text/SoftKeyboard.h"
#include "stage/text/TextInput.h"

namespace qt {

namespace {

// Qt counts halves of some characters, everybody else counts whole ones.
std::size_t toCharacters(const QString& text, qsizetype units) {
    return static_cast<std::size_t>(text.left(units).toUcs4().size());
}
int toUnits(const QString& text, std::size_t characters) {
    const auto codes = text.toUcs4();
    const auto count = std::min(static_cast<qsizetype>(characters), codes.size());
    return static_cast<int>(QString::fromUcs4(reinterpret_cast<const char32_t*>(codes.constData()), count).size());
}

// Keys that mean something to the screen, not to the text.
bool isForTheStage(int key) {
    constexpr int keys[] = {Qt::Key_Return, Qt::Key_Enter, Qt::Key_Tab,  Qt::Key_Backtab,
                            Qt::Key_Up,     Qt::Key_Down,  Qt::Key_Back, Qt::Key_Escape};
    return std::ranges::find(keys, key) != std::end(keys);
}

Qt::InputMethodHints hintsFor(const stage::TextInput& input) {
    if (input.displayAsPassword())
        return Qt::ImhHiddenText | Qt::ImhSensitiveData | Qt::ImhNoPredictiveText | Qt::ImhNoAutoUppercase;
    if (stage::usesEmailKeyboard(input)) return Qt::ImhEmailCharactersOnly | Qt::ImhNoAutoUppercase;
    const auto& rule = input.restrict();
    const bool letters = rule.empty() || std::ranges::any_of(rule, [](unsigned char c) {
                             return std::isalpha(c) || c > 127 || c == '^';
                         });
    return letters ? Qt::ImhNone : Qt::ImhFormattedNumbersOnly;
}

}  // namespace

LineEdit::LineEdit(StageWidget& window, std::shared_ptr<stage::TextInput> input)
    : QLineEdit(&window), mWindow(window), mInput(std::move(input)) {
    setFrame(false);
    setAttribute(Qt::WA_TransparentForMouseEvents);  // touches place the cursor on the component itself
    setInputMethodHints(hintsFor(*mInput));
    if (mInput->displayAsPassword()) setEchoMode(Password);
    connect(this, &QLineEdit::textEdited, this, &LineEdit::push);
    connect(this, &QLineEdit::cursorPositionChanged, this, &LineEdit::pushSelection);
    connect(this, &QLineEdit::selectionChanged, this, &LineEdit::pushSelection);
    mCommitted = mInput->subscribe(stage::valueCommit, [this](base::Event&) { pull(); });
    mLaidOut = mInput->stage()->subscribe(stage::laidOut, [this](base::Event&) { place(); });
    place();
    pull();
    show();
    setFocus();
}

QFont LineEdit::fontOf(const stage::TextInput& input, double scale) {
    auto format = input.textFormat();
    format.size *= scale;
    return LineShaper::font(format);
}

// An input method shows its window beside it.
void LineEdit::place() {
    const auto corner = mInput->localToGlobal({0, 0}),
               end = mInput->localToGlobal({mInput->width(), mInput->height()});
    const double scale = mWindow.scale();
    setGeometry(QRectF(corner.x * scale, corner.y * scale, (end.x - corner.x) * scale, (end.y - corner.y) * scale)
                    .toRect());
}

void LineEdit::pull() {
    if (mPulling) return;
    mPulling = true;
    setReadOnly(!mInput->editable());
    setFont(fontOf(*mInput, mWindow.scale()));

    const auto shown = QString::fromStdString(mInput->text());
    if (text() != shown) setText(shown);
    const int anchor = toUnits(shown, mInput->selectionAnchorPosition()),
              active = toUnits(shown, mInput->selectionActivePosition());
    if (anchor != active)
        setSelection(anchor, active - anchor);
    else if (cursorPosition() != active || hasSelectedText())
        setCursorPosition(active);
    mPulling = false;
}

// The edit tells only the new text; what lies between the unchanged ends was typed.
void LineEdit::push(const QString& now) {
    const auto before = QString::fromStdString(mInput->text()).toUcs4(), after = now.toUcs4();
    const auto shorter = std::min(before.size(), after.size());
    qsizetype front = 0, back = 0;
    while (front < shorter && before[front] == after[front]) ++front;
    while (back < shorter - front && before[before.size() - 1 - back] == after[after.size() - 1 - back]) ++back;
    const auto typed = QString::fromUcs4(reinterpret_cast<const char32_t*>(after.constData()) + front,
                                         after.size() - back - front);

    const auto cursor = toCharacters(now, cursorPosition());
    mPulling = true;
    mInput->replaceText(static_cast<std::size_t>(front), static_cast<std::size_t>(before.size() - back),
                        typed.toStdString());
    mPulling = false;
    if (mInput->text() == now.toStdString()) mInput->selectRange(cursor, cursor);
    pull();
}

void LineEdit::pushSelection() {
    if (mPulling || text().toStdString() != mInput->text()) return;  // the text itself comes next
    const auto active = toCharacters(text(), cursorPosition());
    const auto start = toCharacters(text(), selectionStart()), end = toCharacters(text(), selectionEnd());
    mInput->selectRange(!hasSelectedText() ? active : active == start ? end : start, active);
}

void LineEdit::keyPressEvent(QKeyEvent* event) {
    if (isForTheStage(event->key())) return event->ignore();  // on to the window
    pull();
    QLineEdit::keyPressEvent(event);
}

void LineEdit::keyReleaseEvent(QKeyEvent* event) {
    if (isForTheStage(event->key())) return event->ignore();
    QLineEdit::keyReleaseEvent(event);
}

void LineEdit::inputMethodEvent(QInputMethodEvent* event) {
    pull();
    const auto composed = event->preeditString().toStdString();
    QLineEdit::inputMethodEvent(event);
    mInput->setComposition(composed);
}

}  // namespace qt
