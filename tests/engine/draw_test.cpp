// Drawing, judged by the picture that comes out.
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/draw/Camera.h"
#include "engine/draw/LineRenderer.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/PlaneRenderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/TrailRenderer.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/WorldWindow.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <unistd.h>

inline void PrintTo(const Pixel& pixel, std::ostream* out)
{
    *out << "rgba(" << int(pixel.r) << ", " << int(pixel.g) << ", " << int(pixel.b) << ", " << int(pixel.a)
         << ")";
}

namespace {

constexpr Pixel kBlack{0, 0, 0, 255}, kWhite{255, 255, 255, 255}, kRed{255, 0, 0, 255},
    kGreen{0, 255, 0, 255}, kBlue{0, 0, 255, 255};

std::string Square(int side, const std::string& color)
{
    const std::string size = std::to_string(side);
    return "<svg xmlns='http://www.w3.org/2000/svg' width=\"" + size + "\" height=\"" + size +
           "\"><rect width='" + size + "' height='" + size + "' fill='" + color + "'/></svg>";
}

} // namespace

struct DrawTest : testing::Test
{
    DrawTest() : folder(testing::TempDir() + "draw_test_" + std::to_string(getpid()) + "/")
    {
        std::filesystem::remove_all(folder);
        Keep("a/red", Square(100, "#f00"));
        Keep("a/green", Square(100, "#0f0"));
        Keep("b/blue", Square(100, "#00f"));
        Keep("a/disc", "<svg xmlns='http://www.w3.org/2000/svg' width=\"100\" height=\"100\"><circle cx='50' "
                       "cy='50' r='40' "
                       "fill='#f00'/></svg>");
        Sprites::SetFolder(folder);
    }
    ~DrawTest() override
    {
        Sprites::SetFolder(Files::Asset("sprites"));
        std::filesystem::remove_all(folder);
    }
    void Keep(const std::string& name, const std::string& svg) const
    {
        Files::Write(folder + name + ".svg", svg);
    }

    SpriteRenderer& Show(std::string_view sprite, Vector2 at, int order = 0)
    {
        Object& object = NewObject(std::string(sprite));
        object.SetPosition(at);
        auto& renderer = object.Add<SpriteRenderer>();
        renderer.m_Sprite = Sprites::Find(sprite);
        renderer.SetSortingOrder(order);
        return renderer;
    }
    void Draw()
    {
        const std::string path = folder + "picture.png";
        ASSERT_TRUE(screen->SavePicture(path, 960));
        picture = Images::Decode(*Files::Read(path));
    }
    // At a place of the world; 50 pixels are one unit.
    Pixel At(float x, float y) const
    {
        return picture.At(static_cast<int>(270.f + x * 50.f), static_cast<int>(480.f - y * 50.f));
    }
    static void RunFrames(int count)
    {
        for (int i = 0; i < count; ++i) {
            GameTime::Advance();
            World::Get().RunStarts();
            World::Get().RunFrames();
        }
    }

    std::string folder;
    std::unique_ptr<Screen> screen = Screen::WithoutWindow();
    Image picture;
};

TEST_F(DrawTest, OneOrderHoldsOverAllTextures)
{
    Show("red", {0.f, 0.f}, 5);
    Show("blue", {0.25f, 0.f}, 4);
    Show("green", {0.5f, 0.f}, 3);
    Show("blue", {0.f, 3.f});
    Show("green", {0.25f, 3.f});
    Show("blue", {0.f, -3.f}, 9).SetSortingLayer("Background");
    Show("red", {0.f, -3.f}, 0).SetSortingLayer("UI");
    Draw();
    EXPECT_EQ(At(0.1f, 0.f), kRed);
    EXPECT_EQ(At(0.6f, 0.f), kBlue) << "between red and green, on another page";
    EXPECT_EQ(At(0.9f, 0.f), kGreen);
    EXPECT_EQ(At(0.1f, 3.f), kGreen) << "the same order: who came later";
    EXPECT_EQ(At(0.f, -3.f), kRed) << "layers go before orders";
}

TEST_F(DrawTest, ThingsApartShareCalls)
{
    for (int i = 0; i < 8; ++i) {
        Show("red", {i - 4.f, 3.f * (i % 3)}).m_Flash = 0.5f;
        Show("blue", {i - 4.f, 3.f * (i % 3) + 1.1f});
    }
    Draw();
    EXPECT_EQ(screen->DrawCalls(), 2);
}

TEST_F(DrawTest, EdgesAndFlashesKeepTheShape)
{
    Show("disc", {0.f, 0.f}).GetObject().SetLocalScale(4.f);
    Show("disc", {0.f, 5.f}).m_Flash = 1.f;
    Draw();
    for (float x = 0.f; x < 2.f; x += 0.02f) {
        const Pixel pixel = At(x, 0.f);
        EXPECT_EQ(pixel.g + pixel.b, 0) << "only red and black meet at " << x;
    }
    EXPECT_EQ(At(0.f, 5.f), kWhite);
    EXPECT_EQ(At(0.45f, 5.45f), kBlack) << "outside the disc";
}

TEST_F(DrawTest, SharedPagesShowNoNeighbours)
{
    // More than one page, and one picture that is too large for any.
    const char* colors[] = {"#f00", "#0f0", "#00f"};
    const Pixel pixels[] = {kRed, kGreen, kBlue};
    for (int i = 0; i < 30; ++i)
        Keep("many/s" + std::to_string(i), Square(300 + i, colors[i % 3]));
    Keep("many/huge", Square(1100, "#fff"));
    Sprites::SetFolder(folder);
    const SpriteRef huge = Sprites::Find("huge");
    for (const float density : {1.f, 0.5f}) {
        Sprites::SetDensity(density);
        for (int i = 0; i < 30; ++i)
            Show("s" + std::to_string(i), {i % 6 * 1.5f - 4.f, i / 6 * 1.5f - 4.f})
                .GetObject()
                .SetLocalScale(1.f / (3.f + i / 100.f));
        Draw();
        for (int i = 0; i < 30; ++i)
            for (const float toEdge : {-0.47f, 0.f, 0.47f})
                EXPECT_EQ(At(i % 6 * 1.5f - 4.f + toEdge, i / 6 * 1.5f - 4.f + toEdge), pixels[i % 3]) << i;
        World::Get().Clear();
    }
    Sprites::SetDensity(1.f);
    EXPECT_EQ(huge, Sprites::Find("huge")) << "sprites outlive a new packing";
    EXPECT_EQ(huge->part.width, 1.f);
}

TEST_F(DrawTest, PicturesRepeatMoveAndAreClipped)
{
    // Red on the left, blue on the right.
    Image halves(4, 2);
    for (int i = 0; i < 8; ++i)
        halves.pixels[i] = i % 4 < 2 ? kRed : kBlue;
    const Ref<Texture> texture = Sprites::TextureFromImage(halves, "halves");
    texture->smooth = false;
    Material& ground = Material::Named("test ground");
    auto& plane = NewObject("plane").Add<PlaneRenderer>();
    plane.m_Cover.material = &ground;
    plane.m_Size = {8.f, 8.f};
    plane.m_Repeats = {2.f, 2.f};
    Draw();
    EXPECT_EQ(At(-3.f, 0.f), kBlack) << "a material without a picture shows nothing";

    ground.sprite = Sprites::FromTexture(texture);
    Draw();
    for (const float x : {-4.f, 0.f}) {
        EXPECT_EQ(At(x + 1.f, 3.f), kRed);
        EXPECT_EQ(At(x + 3.f, -3.f), kBlue);
    }
    ground.offset.x = 10.25f; // one unit to the left
    Draw();
    EXPECT_EQ(At(-3.5f, 0.f), kRed);
    EXPECT_EQ(At(-2.5f, 0.f), kBlue);
    EXPECT_EQ(At(3.5f, 0.f), kRed);

    halves.pixels.assign(8, kGreen);
    texture->Update(0, 0, halves);
    Draw();
    EXPECT_EQ(At(0.f, 0.f), kGreen);
    Sprites::Destroy(texture);
    EXPECT_FALSE(ground.sprite);
    Draw();
    EXPECT_EQ(At(0.f, 0.f), kBlack);

    struct Clipped : Renderer
    {
        void Draw(DrawList& list) override
        {
            list.PushClip({-1.f, -1.f, 1.f, 2.f});
            list.PushClip({-2.f, -2.f, 4.f, 2.f});
            list.Add(*Sprites::Find("red"), Affine::Of({}, 0.f, {4.f, 4.f}));
            list.PopClip();
            list.PopClip();
        }
    };
    NewObject("clipped").Add<Clipped>();
    Draw();
    EXPECT_EQ(At(-0.5f, -0.5f), kRed);
    for (const Vector2 outside : {Vector2{-0.5f, 0.5f}, {0.5f, -0.5f}, {-1.5f, -0.5f}})
        EXPECT_EQ(At(outside.x, outside.y), kBlack);
}

// From the front: a green element over the window's right half, a red thing of the world in the window, a blue one outside.
TEST_F(DrawTest, AWindowShowsItsPieceOfTheWorldAmongTheElements)
{
    Object& canvas = NewObject("canvas");
    canvas.Add<Canvas>();
    Object& popup = NewObject("popup", &canvas);
    popup.MakeLayout().Fill();
    auto& group = popup.Add<CanvasGroup>();
    const auto element = [&popup](Vector2 at, Vector2 size) -> Object& {
        Object& made = NewObject("element", &popup);
        made.MakeLayout().sizeDelta = size;
        made.GetLayout()->SetAnchoredPosition(at);
        return made;
    };
    Object& window = element({}, {200.f, 200.f});
    window.Add<WorldWindow>();
    element({50.f, 0.f}, {100.f, 200.f}).Add<Picture>().m_Sprite = Sprites::Find("green");
    SpriteRenderer& inside = Show("red", {}, 1000);
    inside.GetObject().SetParent(&window, false);
    inside.GetObject().SetLocalScale(400.f);
    Show("blue", {}).GetObject().SetLocalScale(8.f);

    Draw();
    EXPECT_EQ(At(-0.5f, 0.f), kRed);
    EXPECT_EQ(At(0.5f, 0.f), kGreen) << "later elements cover it, whatever its own order";
    EXPECT_EQ(At(-1.5f, 0.f), kBlue) << "it ends with the window";

    group.m_Alpha = 0.5f;
    Draw();
    EXPECT_NEAR(At(-0.5f, 0.f).r, 128, 2);
    EXPECT_NEAR(At(-0.5f, 0.f).b, 128, 2);
    popup.SetActive(false);
    Draw();
    EXPECT_EQ(At(-0.5f, 0.f), kBlue);
}

TEST_F(DrawTest, LinesAndTrailsFollowTheirPoints)
{
    Object& object = NewObject("line");
    object.SetPosition({1.f, 0.f});
    object.SetAngle(90.f);
    auto& line = object.Add<LineRenderer>();
    line.SetPoint(1, {0.f, 4.f});
    line.SetWidth(0.4f);
    line.m_StartColor = line.m_EndColor = {1.f, 0.f, 0.f, 1.f};
    Object& comet = NewObject("comet");
    auto& trail = comet.Add<TrailRenderer>();
    trail.m_StartWidth = trail.m_EndWidth = 0.4f;
    trail.m_EndColor = {};
    for (int i = 0; i < 10; ++i) {
        comet.SetPosition({i * 0.3f, 5.f});
        RunFrames(1);
    }
    Draw();
    EXPECT_EQ(At(-2.5f, 0.1f), kRed);
    EXPECT_EQ(At(1.5f, 0.f), kBlack);
    EXPECT_EQ(At(1.5f, 5.1f), kWhite);
    line.m_World = true;
    trail.Clear();
    Draw();
    EXPECT_EQ(At(0.1f, 3.f), kRed);
    EXPECT_EQ(At(1.5f, 5.1f), kBlack);
}

TEST_F(DrawTest, TheCameraIsTheMiddleOfTheView)
{
    Object& eye = NewObject("eye");
    eye.SetPosition({1.f, 100.f, -10.f});
    eye.Add<Camera>();
    Show("red", {1.f, 109.2f});
    Draw();
    EXPECT_EQ(At(0.f, 9.2f), kRed);
    const Vector3 corner = Camera::WorldToView({6.4f, 90.4f, 0.f});
    EXPECT_NEAR(corner.x, 1.f, 1e-5f);
    EXPECT_NEAR(corner.y, 0.f, 1e-5f);
    EXPECT_EQ(corner.z, 10.f);
    EXPECT_NEAR(Camera::ViewToWorld(corner).y, 90.4f, 1e-4f);
}

TEST_F(DrawTest, TallScreensShowMoreAndOthersHaveBars)
{
    struct
    {
        Vector2 screen;
        float height;   // of the view
        Vector2 corner; // the picture's upper left, on the screen
    } const cases[] = {{{1080.f, 1920.f}, 19.2f, {}},
                       {{1080.f, 2340.f}, 23.4f, {}},
                       {{540.f, 1260.f}, 25.2f, {}},
                       {{540.f, 1300.f}, 25.2f, {0.f, 20.f}},
                       {{1440.f, 1920.f}, 19.2f, {180.f, 0.f}},
                       {{2000.f, 960.f}, 19.2f, {730.f, 0.f}}};
    for (const auto& [size, height, corner] : cases) {
        SCOPED_TRACE(std::to_string(size.x) + " x " + std::to_string(size.y));
        screen->SetSizeWithoutWindow(size);
        EXPECT_NEAR(Camera::ViewSize().y, height, 0.01f);
        const Vector2 upperLeft = screen->ToView(corner), middle = screen->ToView(size / 2.f);
        EXPECT_NEAR(upperLeft.x, 0.f, 1e-4f);
        EXPECT_NEAR(upperLeft.y, 1.f, 1e-4f);
        EXPECT_NEAR(middle.x, 0.5f, 1e-4f);
        EXPECT_NEAR(middle.y, 0.5f, 1e-4f);
    }

    auto& eye = NewObject("eye").Add<Camera>();
    eye.m_GrowsDownwards = true;
    screen->SetSizeWithoutWindow({540.f, 1170.f});
    EXPECT_NEAR(Camera::View().Top(), 9.6f, 1e-4f);
    screen->SetSizeWithoutWindow({720.f, 960.f});
    Show("red", {-5.f, 9.f});
    Draw();
    EXPECT_EQ(picture.width, 720);
    EXPECT_EQ(picture.At(80, 30), kBlack) << "the bar";
    EXPECT_EQ(picture.At(110, 30), kRed);
}

struct ParticleTest : DrawTest
{
    static ParticleSystem& Make(std::string_view fields)
    {
        Templates::Clear();
        Templates::Add(DataNode::Parse(
            "{ \"Name\": \"Sparks\", \"ParticleGroup\": {}, \"ParticleSystem\": { \"Sprite\": \"red\", " +
                std::string(fields) + " } }",
            "sparks.json"));
        return *Instantiate("Sparks")->Get<ParticleSystem>();
    }
};

TEST_F(ParticleTest, ABurstComesOnceAndLivesOut)
{
    ParticleSystem& system =
        Make(R"("Looping": false, "Duration": 0.2, "Bursts": [{ "Time": 0.1, "Count": 12 }],
        "Life": 0.5, "Speed": 2, "Spread": 360, "StartColor": ["#ff0000", "#0000ff"])");
    RunFrames(3);
    EXPECT_TRUE(system.Places().empty());
    EXPECT_TRUE(system.IsPlaying());
    RunFrames(27);
    const std::vector<Vector2> places = system.Places();
    EXPECT_EQ(places.size(), 12u);
    for (const Vector2 place : places)
        EXPECT_NEAR(place.Length(), 2.f * 24.f / 60.f, 0.05f);
    RunFrames(10);
    EXPECT_FALSE(system.IsPlaying());

    system.GetObject().Get<ParticleGroup>()->SetScale(2.f);
    system.Play();
    RunFrames(30);
    ASSERT_EQ(system.Places().size(), 12u);
    EXPECT_NEAR(system.Places()[0].Length(), 4.f * 24.f / 60.f, 0.1f);
    system.Clear();
    EXPECT_FALSE(system.IsPlaying());
}

TEST_F(ParticleTest, AStreamStaysInTheWorldOrGoesWithItsObject)
{
    for (const bool world : {false, true}) {
        ParticleSystem& system =
            Make(R"("Rate": 60, "Life": 10, "Speed": 0, "World": )" + std::string(world ? "true" : "false"));
        system.GetObject().SetPosition({5.f, 0.f}); // as a pool does, after it was switched on
        RunFrames(30);
        system.GetObject().SetPosition({8.f, 0.f});
        const std::vector<Vector2> places = system.Places();
        EXPECT_NEAR(places.size(), 30, 1);
        for (const Vector2 place : places)
            EXPECT_NEAR(place.x, world ? 5.f : 8.f, 1e-4f);
        system.Stop();
        RunFrames(30);
        EXPECT_EQ(system.Places().size(), places.size());
        system.Clear();
        EXPECT_FALSE(system.IsPlaying());
    }
}

TEST_F(ParticleTest, ColoursChangeOverLife)
{
    ParticleSystem& system =
        Make(R"("Looping": false, "Bursts": [{ "Count": 1 }], "Life": 1, "Speed": 0, "Size": 2,
        "AlphaOverLife": [[0.5, 1], [1, 0]])");
    system.m_Cover.sprite = Sprites::FromTexture(Sprites::TextureFromImage(
        [] {
            Image white(4, 4);
            white.pixels.assign(16, kWhite);
            return white;
        }(),
        "white"));
    system.m_ColorOverLife = {{0.f, Color{1.f, 0.f, 0.f}}, {0.5f, Color{0.f, 1.f, 0.f}}};
    RunFrames(1);
    Draw();
    EXPECT_GT(At(0.f, 0.f).r, 240);
    RunFrames(30);
    Draw();
    EXPECT_EQ(At(0.f, 0.f), kGreen);
    RunFrames(15);
    Draw();
    EXPECT_NEAR(At(0.f, 0.f).g, 128, 8);
}
