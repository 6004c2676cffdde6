// Everything that the client needs of its device, handed over once at the start.
#pragma once

namespace base {

class Device;
class FileStore;
class HttpClient;
class Links;
class Loop;
class PushNotifications;
class Resources;
class SecretStore;
class Sockets;
class TextMeasurer;
class Tools;
class WebViews;

// The null object for a device without web views.
WebViews& noWebViews();
Tools& noTools();
PushNotifications& noPushNotifications();

struct Ports {
    Loop& loop;
    HttpClient& http;
    Sockets& sockets;
    FileStore& files;
    SecretStore& secrets;
    Resources& resources;
    TextMeasurer& measurer;
    Device& device;
    Links& links;
    WebViews& webViews = noWebViews();
    Tools& tools = noTools();
    PushNotifications& push = noPushNotifications();
};

}  // namespace base
