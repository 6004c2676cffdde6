#include "qt/QtSurface.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <regex>

#include "base/fakes/MemoryResources.h"
#include "qt/QtTextMeasurer.h"

using base::Drawing;
using base::Layer;
using base::Rect;
namespace draw = base::draw;

namespace {

constexpr auto nothing = QRgb{0};
constexpr auto red = QRgb{0xFFFF0000}, blue = QRgb{0xFF0000FF};

Drawing box(Rect rect, base::Colour colour, double alpha = 1) {
    return {draw::BeginFill{base::SolidFill{colour, alpha}}, draw::DrawRect{rect}, draw::EndFill{}};
}

Drawing crispLine(std::vector<base::Point> points, double width = 1) {
    Drawing drawing{draw::SetStroke{base::Stroke{.width = width, .colour = 0xFF0000, .crisp = true}},
                    draw::MoveTo{points[0]}};
    for (std::size_t i = 1; i < points.size(); ++i) drawing.push_back(draw::LineTo{points[i]});
    return drawing;
}

class QtSurfaceTest : public testing::Test {
protected:
    QtSurfaceTest() { use(40, 40, 1); }

    void use(int width, int height, double scale) {
        pixels = QImage(width, height, QImage::Format_ARGB32_Premultiplied);
        pixels.fill(Qt::transparent);
        surface.setTarget(pixels, scale);
        all = {0, 0, width / scale, height / scale};
    }
    void paint(const Drawing& drawing) { paint(Layer{}, drawing); }
    bool paint(const Layer& layer, const Drawing& drawing) {
        surface.begin(all);
        const bool wanted = surface.push(layer);
        if (wanted) surface.draw(drawing);
        surface.pop();
        surface.end();
        return wanted;
    }
    // The box around all pixels that something was painted on.
    QRect painted(QRgb colour = 0) const {
        QRect result;
        for (int y = 0; y < pixels.height(); ++y)
            for (int x = 0; x < pixels.width(); ++x)
                if (colour ? pixels.pixel(x, y) == colour : qAlpha(pixels.pixel(x, y)) > 0)
                    result |= QRect(x, y, 1, 1);
        return result;
    }
    int count(QRgb colour) const {
        int result = 0;
        for (int y = 0; y < pixels.height(); ++y)
            for (int x = 0; x < pixels.width(); ++x) result += pixels.pixel(x, y) == colour;
        return result;
    }

    base::MemoryResources resources;
    qt::LineShaper shaper;
    qt::ImageStore images{resources};
    qt::QtSurface surface{shaper, images};
    QImage pixels;
    Rect all;
};

}  // namespace

TEST_F(QtSurfaceTest, CrispLinesCoverWholePixelsAtEveryScale) {
    struct Case {
        double scale;
        QRect horizontal, vertical;
    };
    const Case cases[] = {
        {1, {2, 10, 10, 1}, {10, 2, 1, 10}},
        {2, {4, 20, 20, 2}, {20, 4, 2, 20}},
        {1.25, {3, 13, 12, 1}, {13, 3, 1, 12}},
        {1.5, {3, 15, 15, 2}, {15, 3, 2, 15}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.scale);
        use(40, 40, each.scale);
        paint(crispLine({{2, 10}, {12, 10}}));
        EXPECT_EQ(painted(red), each.horizontal);
        EXPECT_EQ(count(red), each.horizontal.width() * each.horizontal.height());
        EXPECT_EQ(painted(), painted(red));
        paint(crispLine({{10, 2}, {10, 12}}));
        EXPECT_EQ(painted(red), each.vertical);
    }
}

TEST_F(QtSurfaceTest, CrispFramesCloseAtTheirCorners) {
    paint({draw::SetStroke{base::Stroke{.colour = 0xFF0000, .alpha = 0.5, .crisp = true}},
           draw::DrawRect{{2, 3, 10, 6}}});
    EXPECT_EQ(painted(), QRect(2, 3, 11, 7));
    const auto colour = pixels.pixel(2, 3);
    EXPECT_EQ(count(colour), 2 * 11 + 2 * 5);  // each pixel once, although the sides meet
}

TEST_F(QtSurfaceTest, NeighboursTouchWithoutGapOrOverlapAtBrokenScales) {
    use(50, 50, 1.25);
    Drawing drawing;
    for (int row = 0; row < 10; ++row)
        for (auto& command : box({0, row * 3.0, 40, 3}, row % 2 ? 0xFF0000 : 0x0000FF)) drawing.push_back(command);
    paint(drawing);
    EXPECT_EQ(count(red) + count(blue), 50 * 38);
}

TEST_F(QtSurfaceTest, FiguresOfOneFillCutHolesAndKeepEachSegmentsStroke) {
    Drawing drawing{draw::BeginFill{base::SolidFill{0x0000FF}}, draw::DrawRect{{0, 0, 20, 20}},
                    draw::DrawRect{{5, 5, 10, 10}}, draw::EndFill{}};
    paint(drawing);
    EXPECT_EQ(count(blue), 300);
    EXPECT_EQ(pixels.pixel(10, 10), nothing);

    const base::Stroke top{.width = 2, .colour = 0xFF0000, .crisp = true};
    paint({draw::BeginFill{base::SolidFill{0x0000FF}}, draw::SetStroke{top}, draw::MoveTo{{2, 2}},
           draw::LineTo{{22, 2}}, draw::SetStroke{}, draw::LineTo{{22, 12}}, draw::LineTo{{2, 12}},
           draw::EndFill{}});
    EXPECT_EQ(painted(red), QRect(2, 1, 20, 2));
    EXPECT_EQ(painted(blue), QRect(2, 3, 20, 9));
}

TEST_F(QtSurfaceTest, GradientsRunFromTopToBottomWhenTurned) {
    const base::Gradient down{
        .stops = {{0xFF0000, 1, 0}, {0x0000FF, 1, 255}}, .box = {0, 0, 10, 40}, .rotation = 90};
    paint({draw::BeginFill{down}, draw::DrawRect{{0, 0, 10, 40}}, draw::EndFill{}});
    EXPECT_GT(qRed(pixels.pixel(5, 0)), 245);
    EXPECT_GT(qBlue(pixels.pixel(5, 39)), 245);
    EXPECT_EQ(pixels.pixel(0, 20), pixels.pixel(9, 20));
    EXPECT_NEAR(qRed(pixels.pixel(5, 20)), 127, 6);
}

TEST_F(QtSurfaceTest, OpacityAndTintCountForALayerAsAWhole) {
    Drawing twice = box({0, 0, 10, 10}, 0x0000FF);
    for (auto& command : box({5, 0, 10, 10}, 0x0000FF)) twice.push_back(command);
    paint(Layer{.alpha = 0.5}, twice);
    EXPECT_EQ(pixels.pixel(2, 2), pixels.pixel(7, 2));
    EXPECT_NEAR(qAlpha(pixels.pixel(7, 2)), 128, 1);

    base::Tint tint{.blue = 0, .redOffset = 255};
    paint(Layer{.tint = tint, .bounds = Rect{0, 0, 15, 10}}, twice);
    EXPECT_EQ(painted(red), QRect(0, 0, 15, 10));
}

TEST_F(QtSurfaceTest, ClipsCutWhatLiesInThemAndNothingPaintsOutsideTheChangedBox) {
    surface.begin(all);
    surface.push(Layer{.place = {.tx = 10, .ty = 10}, .clip = Rect{0, 0, 8, 8}});
    surface.push(Layer{.place = {.tx = 4, .ty = 4}});
    surface.draw(box({-20, -20, 60, 60}, 0xFF0000));
    surface.pop();
    surface.pop();
    surface.draw(box({30, 30, 2, 2}, 0x0000FF));
    surface.end();
    EXPECT_EQ(painted(red), QRect(10, 10, 8, 8));
    EXPECT_EQ(painted(blue), QRect(30, 30, 2, 2));

    surface.begin({12, 12, 2, 2});
    surface.draw(box({0, 0, 40, 40}, 0x0000FF));
    surface.end();
    EXPECT_EQ(painted(red), QRect(10, 10, 8, 8));
    EXPECT_EQ(count(blue), 4 + 4);
}

TEST_F(QtSurfaceTest, KeptPicturesServeUntilTheirRevisionRises) {
    Layer layer{.serial = 7, .revision = 1, .cached = true, .bounds = Rect{-2, 0, 10, 10}};
    layer.place.tx = 5;
    EXPECT_TRUE(paint(layer, box({-2, 0, 10, 10}, 0xFF0000)));
    EXPECT_EQ(painted(red), QRect(3, 0, 10, 10));

    layer.place.tx = 20;
    layer.place.ty = 35;  // partly outside: the kept picture is whole all the same
    EXPECT_FALSE(paint(layer, {}));
    EXPECT_EQ(painted(red), QRect(18, 35, 10, 5));
    layer.place.ty = 3;
    layer.clip = Rect{0, 0, 4, 4};
    EXPECT_FALSE(paint(layer, {}));
    EXPECT_EQ(painted(red), QRect(20, 3, 4, 4));

    layer.revision = 2;
    layer.clip.reset();
    EXPECT_TRUE(paint(layer, box({0, 0, 2, 2}, 0x0000FF)));
    EXPECT_EQ(painted(), QRect(20, 3, 2, 2));
}

TEST_F(QtSurfaceTest, NineSlicesKeepTheirCornersAndMissingImagesShow) {
    resources.files["images/frame.svg"] =
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><rect width="9" height="9" fill="#FF0000"/>)"
        R"(<rect x="3" y="3" width="3" height="3" fill="#0000FF"/></svg>)";
    paint({draw::DrawImage{{"frame", {}}, {0, 0, 30, 20}, base::Insets{3, 3, 3, 3}}});
    EXPECT_EQ(painted(blue), QRect(3, 3, 24, 14));
    EXPECT_EQ(painted(red), QRect(0, 0, 30, 20));

    EXPECT_EQ(images.naturalSize("nothing"), std::nullopt);
    paint({draw::DrawImage{{"nothing", {}}, {5, 5, 20, 20}}});
    EXPECT_EQ(painted(), QRect(5, 5, 20, 20));
}

TEST_F(QtSurfaceTest, ImagesTakeAHeightAndAColourFromTheirName) {
    resources.files["images/dot.svg"] =
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="24" height="12"><rect width="24" height="12" fill="#F1F4F8"/></svg>)";
    EXPECT_EQ(images.naturalSize("dot@6#FF0000"), (base::Size{12, 6}));
    paint({draw::DrawImage{{"dot@6#FF0000", {}}, {0, 0, 12, 6}}});
    EXPECT_EQ(painted(red), QRect(0, 0, 12, 6));
}

TEST_F(QtSurfaceTest, PicturesAreImagesAndBecomeFiles) {
    auto picture = std::make_shared<base::Picture>();
    picture->root.drawing = std::make_shared<Drawing>(box({2, 2, 10, 5}, 0xFF0000));
    picture->bounds = {2, 2, 10, 5};
    paint({draw::DrawImage{{"", picture}, {20, 20, 10, 5}}});
    EXPECT_EQ(painted(red), QRect(20, 20, 10, 5));

    paint({draw::BeginFill{base::ImageFill{.image = {"", picture}, .origin = {1, 0}}},
           draw::DrawRect{{0, 0, 40, 5}}, draw::EndFill{}});
    EXPECT_EQ(painted(red), QRect(0, 0, 40, 5));

    const auto png = encodePng(surface, {"", picture}, 2);
    const auto image = QImage::fromData(QByteArray::fromStdString(png), "PNG");
    EXPECT_EQ(image.size(), QSize(20, 10));
    EXPECT_EQ(image.pixel(19, 9), red);
}

TEST_F(QtSurfaceTest, TextIsAsWideAsMeasuredAtEveryScale) {
    qt::QtTextMeasurer measurer(shaper, images);
    for (const int weight : {400, 500, 700}) {
        const base::TextFormat format{.size = 26, .colour = 0xFF0000, .weight = weight};
        const auto digits = measurer.line(format, "0123456789");
        const auto line = measurer.line(format, "HEEEEEEH");
        EXPECT_NEAR(digits.width, 10 * measurer.line(format, "8").width, 0.01);
        EXPECT_NEAR(measurer.line(format, "HE ").width,
                    measurer.line(format, "HE").width + measurer.line(format, " ").width, 0.1);
        for (const double scale : {1.0, 1.25, 2.0}) {
            SCOPED_TRACE(testing::Message() << weight << " at " << scale);
            use(400, 80, scale);
            paint({draw::DrawText{{0, 30}, "HEEEEEEH", format}});
            EXPECT_NEAR(painted().right() / scale, line.width, 3);  // the last letter's own margin
            EXPECT_NEAR((painted().bottom() + 1) / scale, 30, 1);   // on the baseline
            EXPECT_NEAR(painted().height() / scale, 26 * 0.71, 1.5);
        }
    }
}

TEST_F(QtSurfaceTest, KerningCanBeSwitchedOff) {
    qt::QtTextMeasurer measurer(shaper, images);
    EXPECT_LT(measurer.line({.size = 40}, "AVAV").width,
              measurer.line({.size = 40, .kerning = false}, "AVAV").width);
}

// Layouts place texts by these numbers: taller lines push every text of the client down.
TEST_F(QtSurfaceTest, LinesAreAsHighAsTheFontSaysForItself) {
    const auto line = qt::QtTextMeasurer(shaper, images).line({.size = 100}, "1.08437");
    EXPECT_NEAR(line.ascent, 92.8, 0.1);
    EXPECT_NEAR(line.height, 117.2, 0.1);
}

TEST(ClientImagesTest, UseOnlyWhatIsDrawn) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator("resources/images")) {
        if (entry.path().extension() != ".svg") continue;
        std::ifstream file(entry.path());
        const std::string svg{std::istreambuf_iterator<char>(file), {}};
        for (const auto* trap : {"clipPath", "mask", "<filter", "<pattern", "<symbol", "rgba("})
            EXPECT_EQ(svg.find(trap), svg.npos) << entry.path() << ' ' << trap;
        EXPECT_FALSE(std::regex_search(svg, std::regex("#[0-9A-Fa-f]{8}\\b"))) << entry.path();
        base::MemoryResources resources;
        resources.files["images/it.svg"] = svg;
        qt::ImageStore images(resources);
        EXPECT_TRUE(images.naturalSize("it")) << entry.path();
    }
}
