#include "qt/StartToken.h"

#include <xcb/xcb.h>

#include <QGuiApplication>
#include <QWidget>
#include <cstdlib>

namespace qt {
namespace {

constexpr const char* waylandVariable = "XDG_ACTIVATION_TOKEN";
constexpr const char* x11Variable = "DESKTOP_STARTUP_ID";

// What Qt does not tell the window manager of an X11 desktop.
class X11Desktop {
public:
    X11Desktop(xcb_connection_t* server, xcb_window_t window) : mServer(server), mWindow(window) {}

    // As a taskbar asks for it. Qt asks with the time of its last event, and is refused if the trader has used
    // another window since.
    void activate() {
        auto message = messageOf("_NET_ACTIVE_WINDOW", 32);
        message.data.data32[0] = 2;  // the user wants it
        send(message, XCB_EVENT_MASK_SUBSTRUCTURE_NOTIFY | XCB_EVENT_MASK_SUBSTRUCTURE_REDIRECT);
    }

    // The second start opens no window, so the pointer would look busy until the desktop gives up.
    void endStart(const std::string& token) {
        const auto text = "remove: ID=" + token + '\0';
        auto message = messageOf("_NET_STARTUP_INFO_BEGIN", 8);
        for (std::size_t at = 0; at < text.size(); at += sizeof message.data) {
            if (at > 0) message = messageOf("_NET_STARTUP_INFO", 8);
            text.copy(reinterpret_cast<char*>(message.data.data8), sizeof message.data, at);
            send(message, XCB_EVENT_MASK_PROPERTY_CHANGE);
        }
    }

private:
    xcb_client_message_event_t messageOf(std::string_view type, std::uint8_t format) {
        const auto question = xcb_intern_atom(mServer, false, static_cast<std::uint16_t>(type.size()), type.data());
        auto* answer = xcb_intern_atom_reply(mServer, question, nullptr);
        xcb_client_message_event_t message{};
        message.response_type = XCB_CLIENT_MESSAGE;
        message.format = format;
        message.window = mWindow;
        message.type = answer ? answer->atom : xcb_atom_t{XCB_ATOM_NONE};
        std::free(answer);
        return message;
    }
    void send(const xcb_client_message_event_t& message, std::uint32_t mask) {
        const auto root = xcb_setup_roots_iterator(xcb_get_setup(mServer)).data->root;
        xcb_send_event(mServer, false, root, mask, reinterpret_cast<const char*>(&message));
        xcb_flush(mServer);
    }

    xcb_connection_t* mServer;
    xcb_window_t mWindow;
};

}  // namespace

std::string startToken() {
    // GNOME 43 sets only the older variable, also under Wayland.
    return qgetenv(qEnvironmentVariableIsEmpty(waylandVariable) ? x11Variable : waylandVariable).toStdString();
}

void showInFront(QWidget& window, const std::string& startToken) {
    const bool wasOpen = window.isVisible();
    qputenv(waylandVariable, QByteArray::fromStdString(startToken));  // Qt takes it only from there, and removes it
    window.setWindowState(window.windowState() & ~Qt::WindowMinimized);
    window.show();
    window.raise();
    auto* x11 = qGuiApp->nativeInterface<QNativeInterface::QX11Application>();
    if (!x11 || !x11->connection()) {
        if (qEnvironmentVariableIsSet(waylandVariable))
            window.activateWindow();  // Qt 6.4 does not do it with `show`
    } else if (wasOpen) {
        X11Desktop desktop(x11->connection(), static_cast<xcb_window_t>(window.winId()));
        desktop.activate();
        if (!startToken.empty()) desktop.endStart(startToken);
    }
    for (const char* each : {waylandVariable, x11Variable})
        qunsetenv(each);  // not for programs that the client starts
}

}  // namespace qt
