// Small things to put into a scratch scene when trying out movement, splines, chances, rays and downloads. No scene of
// the game has them.
#include "engine/app/Http.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/physics/Physics.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Picture.h"
#include "framework/BezierSpline.h"
#include "framework/ChanceTable.h"
#include "framework/Utilss.h"

namespace {

constexpr float kTimeLimit = 10.f; // seconds for a download

// Two things drift apart.
class Test : public Component
{
public:
    void OnFrame() override
    {
        const Vector3 step{2.f * GameTime::Delta(), 0.f};
        if (M1)
            M1->SetPosition(M1->Position() + step);
        if (M2)
            M2->SetPosition(M2->Position() - step);
    }
    void Describe(Fields& fields) override { fields("M1", M1)("M2", M2); }

private:
    Ref<Object> M1, M2;
};
REGISTER_COMPONENT(Test);

// Downloads a picture, keeps it in the player's folder and shows it.
class Test1 : public Component
{
public:
    void OnStart() override
    {
        if (!m_Address.empty())
            StartRoutine(ShowAvatar());
    }
    void Describe(Fields& fields) override { fields("Address", m_Address)("Avatar", m_ImageAvatar); }

private:
    Routine ShowAvatar()
    {
        const auto page = Http::Download(m_Address, kTimeLimit);
        co_await page->ToEnd();
        Image image = Images::Decode(page->Body());
        if (image.IsEmpty())
            co_return;
        Files::CreateFolder(Files::User("cache"));
        Images::SavePng(image, Files::User("cache/asd.png"));
        if (m_ImageAvatar)
            m_ImageAvatar->m_Sprite =
                Sprites::FromTexture(Sprites::TextureFromImage(std::move(image), "asd"));
    }
    std::string m_Address;
    Ref<Picture> m_ImageAvatar;
};
REGISTER_COMPONENT(Test1);

// Flies to its target and tells whom it meets.
class Test2 : public Component
{
public:
    void OnFrame() override
    {
        if (!m_Target)
            return;
        const Vector3 way = m_Target->Position() - GetObject().Position();
        GetObject().SetPosition(GetObject().Position() + way.Normalized() * (2.f * GameTime::Delta()));
    }
    void OnContactEnter(Collider& other) override { Log::Info("Impact " + other.GetObject().Name()); }
    void Describe(Fields& fields) override { fields("Target", m_Target); }

private:
    Ref<Object> m_Target;
};
REGISTER_COMPONENT(Test2);

class TestChance : public Component
{
public:
    void OnStart() override
    {
        ChanceTable<int> testTable;
        testTable.AddItem(1, 50);
        testTable.AddItem(2, 20);
        testTable.AddItem(3, 29);
        testTable.AddItem(4, 1);
        Log::Info("Test " + std::to_string(testTable.GetItem(50)));
    }
};
REGISTER_COMPONENT(TestChance);

// Flies round and round a spline.
class TestMove : public Component
{
public:
    void OnFrame() override
    {
        if (!m_BS || m_Duration <= 0.f)
            return;
        num += GameTime::Delta();
        if (num > m_Duration)
            num -= m_Duration;
        GetObject().SetPosition(m_BS->GetPointRuntime(num / m_Duration));
    }
    void Describe(Fields& fields) override { fields("Spline", m_BS)("Time", num)("Duration", m_Duration); }

private:
    Ref<BezierSpline> m_BS;
    float num = 0.f, m_Duration = 1.f; // seconds, and those of a lap
};
REGISTER_COMPONENT(TestMove);

// Reads a web page, tells the time, and scatters dots on demand.
class Testing : public Component
{
public:
    void OnStart() override
    {
        if (!m_Address.empty())
            StartRoutine(ReadPage());
    }
    void OnFrame() override { Log::Info(Clock::UtcNow().Format("MM/dd/yyyy HH:mm:ss")); }
    void Shoot() { StartRoutine(Scatter()); }
    void Describe(Fields& fields) override
    {
        fields("Address", m_Address)("Dot", m_Dot).Operation<&Testing::Shoot>("Shoot", this);
    }

private:
    Routine ReadPage()
    {
        const auto page = Http::Download(m_Address, kTimeLimit);
        co_await page->ToEnd();
        Log::Info(page->Error().empty() ? "www  " + page->Body()
                                        : "Error " + page->Body() + " " + page->Error());
    }
    Routine Scatter()
    {
        for (int burst = 0; burst < 10 && m_Dot; ++burst) {
            for (int dot = 0; dot < 4; ++dot) {
                const Vector3 away = Utilss::RotateVector({0.f, 1.f}, dot * 90.f + burst * 10.f);
                Instantiate(*m_Dot, {.position = GetObject().Position() + away});
            }
            co_await Seconds(0.1f);
        }
    }
    std::string m_Address;
    Ref<Object> m_Dot;
};
REGISTER_COMPONENT(Testing);

// Tells what is straight above.
class Castest : public Component
{
public:
    void OnFrame() override
    {
        for (const RayHit& hit :
             Physics::CastRayAll(GetObject().Position().XY(), {0.f, 1.f}, 50.f, m_LayerMask))
            Log::Info("Name " + hit.collider->GetObject().Name());
    }
    void Describe(Fields& fields) override { fields("Layers", m_LayerMask); }

private:
    int m_LayerMask = Physics::kAllLayers; // a bit for each
};
REGISTER_COMPONENT(Castest);

} // namespace
