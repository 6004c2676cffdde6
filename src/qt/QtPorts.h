// All ports of the client, filled with Qt, as one object that is made at the start and outlives everything else.
#pragma once

#include "base/fakes/FakePushNotifications.h"
#include "base/ports/Ports.h"
#include "qt/DesktopKeyRing.h"
#include "qt/ImageStore.h"
#include "qt/LineShaper.h"
#include "qt/QtDevice.h"
#include "qt/QtFileStore.h"
#include "qt/QtHttpClient.h"
#include "qt/QtLinks.h"
#include "qt/QtLoop.h"
#include "qt/QtResources.h"
#include "qt/QtSecretStore.h"
#include "qt/QtSockets.h"
#include "qt/QtSurface.h"
#include "qt/QtTextMeasurer.h"
#include "qt/QtTools.h"
#include "qt/QtWebViews.h"

namespace qt {

struct QtPorts {
    QtPorts(QString resourceFolder, double dotsPerInch, QtFileStore store = QtFileStore::standard())
        : files(std::move(store)),
          resources(std::move(resourceFolder)),
          device(dotsPerInch),
          webViews(loop, dotsPerInch) {
        tools.setPngEncoder([this](const base::Image& image) {
            QtSurface surface(shaper, images);
            return encodePng(surface, image, 1);
        });
    }

    base::Ports all() {
        return {loop, http, sockets, files, secrets, resources, measurer, device, links, webViews, tools, push};
    }

    QtLoop loop;
    QtHttpClient http{loop};
    QtSockets sockets{loop};
    QtFileStore files;
    QtSecretStore secrets{loop, files, std::make_unique<DesktopKeyRing>(QStringLiteral("trading-client"))};
    QtResources resources;
    LineShaper shaper;
    ImageStore images{resources};
    QtTextMeasurer measurer{shaper, images};
    QtDevice device;
    QtLinks links;
    QtWebViews webViews;
    QtTools tools;
    base::FakePushNotifications push;  // a desktop has no push service; only a practice run sets a token
};

}  // namespace qt
