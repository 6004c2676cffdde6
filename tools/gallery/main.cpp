// Opens the gallery in a window, or draws it into a file, also some time after a tap:
// gallery [--density 160|240|320] [--section TITLE] [--shot FILE [--tap X,Y [--after MILLISECONDS]]]
#include <QApplication>
#include <QCommandLineParser>
#include <QScreen>
#include <algorithm>
#include <iostream>
#include <optional>

#include "base/Context.h"
#include "base/ResourceManager.h"
#include "base/fakes/SimulatedLoop.h"
#include "chart/control/ChartStyles.h"
#include "config/ApplicationConfig.h"
#include "gallery/Gallery.h"
#include "qt/QtPorts.h"
#include "qt/StageWidget.h"
#include "stage/Stage.h"
#include "stage/skins/StageStyles.h"
#include "stage/styles/XMLStyleManagerFactory.h"
#include "ui/skins/UiStyles.h"

namespace {

// A row ties a density to the size in pixels of the screen that goes with it, so --density 240
// gives a stage of 480 by 800.
struct Screen {
    int density, width, height;
};
constexpr Screen screens[] = {{160, 320, 480}, {240, 480, 800}, {320, 640, 1136}};

// Rethrowing is the way to get at the message inside an exception_ptr. The pointer must hold an
// exception, since rethrowing a null one is undefined.
void report(std::exception_ptr error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& exception) {
        std::cerr << "Error: " << exception.what() << '\n';
    }
}

struct Shot {
    std::string section;  // none: all
    QString file;
    std::optional<stage::Point> tap;
    // Counts simulated time, and matters only when there is a tap.
    int after;  // the tap, in milliseconds
};

// All of it, however long it is.
bool shoot(qt::QtPorts& ports, base::ResourceManager& texts, stage::StyleSheet& styles, const Screen& screen,
           const Shot& shot) {
    // Time passes here only when advance() is called, so the moment that is drawn doesn't depend
    // on how fast the machine is.
    base::SimulatedLoop loop;
    // Just the loop is replaced. The other ports, such as the text measurer and the resources, are
    // the real ones.
    const base::Ports simulated{loop,           ports.http,    ports.sockets,
                                ports.files,    ports.secrets, ports.resources,
                                ports.measurer, ports.device,  ports.links};
    const auto stage = stage::make<stage::Stage>(simulated, texts, styles);
    stage->onError = loop.onError = report;
    const auto gallery = gallery::makeGallery(shot.section);
    stage->resize({static_cast<double>(screen.width), static_cast<double>(screen.height)});
    stage->setApplication(gallery.application);
    // The content has to be laid out before its height can be asked for. This gives it up to ten
    // frames of 16 ms and stops sooner when frame() returns false.
    for (int i = 0; i < 10 && loop.frame(); ++i) loop.advance(std::chrono::milliseconds(16));
    // The whole gallery fills at least the screen, a single section gets just its own height. With
    // content 900 high at density 320, the first gives 1136 and the second 900.
    const double height = shot.section.empty() ? std::max<double>(screen.height, gallery.column->contentHeight())
                                               : gallery.column->contentHeight();
    stage->resize({static_cast<double>(screen.width), height});

    // Made after the final height is known, because the surface draws straight into this image.
    QImage image(screen.width, static_cast<int>(height), QImage::Format_RGB32);
    qt::QtSurface surface(ports.shaper, ports.images);
    surface.setTarget(image, 1);
    stage->setSurface(&surface);
    // Plays the time in frames of 16 ms with a shorter last step: 100 ms become six steps of 16
    // and one of 4. The frame() after the loop draws the state at the very end of that time.
    const auto run = [&loop](int milliseconds) {
        constexpr int frame = 16;
        for (; milliseconds > 0 && loop.frame(); milliseconds -= frame) {
            loop.advance(std::chrono::milliseconds(std::min(milliseconds, frame)));
        }
        loop.frame();
    };
    run(640);
    // Touch down and touch up come at the same simulated moment, with no frame between them. What
    // the tap sets off then runs for the time asked for.
    if (shot.tap) {
        for (const auto phase : {stage::Touch::Phase::begin, stage::Touch::Phase::end})
            stage->touch({1, phase, *shot.tap, {}});
        run(shot.after);
    }
    // The surface is destroyed before the stage, as it was declared later, so the stage must let
    // go of it first.
    stage->setSurface(nullptr);
    return image.save(shot.file, "PNG");
}

}  // namespace

// Texts, style managers and styles are loaded before a stage is made from them. With --shot the
// program ends after writing the file, with exit code 1 if that fails; otherwise it runs the
// window's event loop.
int main(int count, char** arguments) {
    QApplication application(count, arguments);
    QCommandLineParser parser;
    parser.addOption({"density", "160, 240 or 320", "density", "320"});
    parser.addOption({"shot", "Draw into this file instead of a window", "file"});
    parser.addOption({"section", "Only the section of this title", "title"});
    parser.addOption({"tap", "Before drawing, tap there", "x,y"});
    parser.addOption({"after", "Draw so many milliseconds after the tap", "milliseconds", "1000"});
    parser.addOption({"resources", "The folder of texts and images", "folder", "resources"});
    parser.process(application);
    // Text that is not a number becomes 0, which fits no row, so it ends in the help with exit
    // code 2 just like an unknown density.
    const auto* screen = std::ranges::find(screens, parser.value("density").toInt(), &Screen::density);
    if (screen == std::end(screens)) parser.showHelp(2);

    const auto section = parser.value("section").toStdString();

    const base::Context context;
    config::ApplicationConfig::setUsePhoneLayout(true);
    qt::QtPorts ports(parser.value("resources"), screen->density);
    ports.loop.onError = report;
    auto& texts = base::ResourceManager::instance();
    texts.load(ports.resources);
    stage::XMLStyleManagerFactory::load(ports.resources);
    stage::StyleSheet styles;
    stage::addStageStyles(styles);
    ui::addUiStyles(styles);
    chart::addChartStyles(styles);
    if (parser.isSet("shot")) {
        Shot shot{section, parser.value("shot"), {}, parser.value("after").toInt()};
        const auto place = parser.value("tap").split(',');
        // Without the option the split gives a single empty part, so there is no tap. "120,300"
        // gives two parts and a tap at x 120, y 300.
        if (place.size() == 2) shot.tap = {place[0].toDouble(), place[1].toDouble()};
        return shoot(ports, texts, styles, *screen, shot) ? 0 : 1;
    }

    const auto stage = stage::make<stage::Stage>(ports.all(), texts, styles);
    stage->onError = report;
    stage->setApplication(gallery::makeGallery(section).application);
    // The window may take 95% of the height that the desktop leaves free, and is never enlarged.
    // With 900 free, a screen 1136 high is scaled by 855 / 1136, about 0.75.
    const double room = application.primaryScreen()->availableSize().height() * 0.95;
    const double scale = std::min(1.0, room / screen->height);
    qt::StageWidget window(*stage, ports.shaper, ports.images, scale);
    window.setWindowTitle("Gallery");
    window.resize(QSizeF(screen->width * scale, screen->height * scale).toSize());
    window.show();
    return QApplication::exec();
}
