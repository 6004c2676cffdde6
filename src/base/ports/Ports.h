// Everything that the client needs of its device, handed over once at the start.
#pragma once

namespace base {

class Device;
class FileStore;
class HttpClient;
class Links;
class Loop;
class Resources;
class SecretStore;
class Sockets;
class TextMeasurer;
class WebViews;

WebViews& noWebViews();  // of a device that has none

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
};

}  // namespace base
