#include "screens/menu/map/MapCourse.h"

#include "config/Worlds.h"
#include "engine/data/Fields.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "screens/menu/map/PathLevelDirect.h"
#include "screens/menu/map/UILevelInfo.h"

REGISTER_COMPONENT(MapCourse);

namespace {
constexpr Color kFar{0.36f, 0.4f, 0.56f, 1.f};     // a world that nobody has reached
constexpr Color kUnknown{0.3f, 0.36f, 0.58f, 1.f}; // a guardian that nobody has seen
constexpr float kAir = 0.85f, kFarAir = 0.4f;      // how dense the gas around a world is
constexpr Color kBeaten{0.5f, 0.46f, 0.5f, 1.f};
constexpr float kDrawnHeight = 1120.f;             // for which the templates' places are meant
constexpr float kOnWatch = -90.f, kAdrift = -52.f; // how a guardian lies; -90 looks back along the way

void Put(Object& element, Vector2 place)
{
    element.GetLayout()->SetAnchoredPosition(place);
}
} // namespace

void MapCourse::Describe(Fields& fields)
{
    fields("Node", m_Node)("Path", m_Path)("World", m_World)("Guardian", m_Guardian);
    fields("Planets", m_Planets)("GuardianShips", m_GuardianShips)("Airs", m_Airs);
    fields("Orbit", m_Orbit)("WorldHeight", m_WorldHeight)("FirstWorld", m_FirstWorld);
    fields("WorldLength", m_WorldLength)("Home", m_Home);
}

Object& MapCourse::Add(const Ref<Object>& model, const std::string& name)
{
    return Instantiate(*model, {.parent = &GetObject(), .name = name});
}

int MapCourse::DrawnWorlds() const
{
    return static_cast<int>(std::min({m_Planets.size(), m_Airs.size(), m_GuardianShips.size()}));
}

// What comes later lies on top.
void MapCourse::Build(int levels)
{
    const int worlds = std::min(levels / kLevelsOfWorld, DrawnWorlds());
    GetObject().GetLayout()->sizeDelta.x += m_WorldLength * static_cast<float>(worlds);
    for (int world = 0; world < worlds; ++world)
        AddWorld(world);
    m_WayOut = Add(m_Path, "Path0").Get<PathLevelDirect>();
    for (int i = 1; i < levels; ++i)
        m_Paths.push_back(Add(m_Path, "Path" + std::to_string(i)).Get<PathLevelDirect>());
    for (int world = 0; world < worlds; ++world) {
        Object& guardian = Add(m_Guardian, "Guardian" + std::to_string((world + 1) * kLevelsOfWorld));
        auto* ship = guardian.GetInChildren<Picture>();
        ship->m_Sprite = m_GuardianShips[world];
        ship->TakeNativeSize();
        m_Guardians.push_back(&guardian);
    }
    for (int i = 1; i <= levels; ++i)
        m_Nodes.push_back(Add(m_Node, "Level" + std::to_string(i)).Get<UILevelInfo>());
    Arrange();
}

void MapCourse::AddWorld(int world)
{
    Object& made = Add(m_World, "World" + std::to_string(world + 1));
    made.Child("Planet")->Get<Picture>()->m_Sprite = m_Planets[world];
    made.Find("Title/Number")->Get<Text>()->m_Text = std::to_string(world + 1);
    m_Worlds.push_back(&made);
}

Vector2 MapCourse::PlaceOf(int node) const
{
    const int world = node / kLevelsOfWorld;
    const Vector2 way = m_Orbit[node % kLevelsOfWorld];
    return {m_FirstWorld + m_WorldLength * static_cast<float>(world) + way.x,
            (world % 2 == 0 ? way.y : -way.y) * m_Height / kDrawnHeight};
}

bool MapCourse::Arrange()
{
    const float height = GetObject().GetLayout()->Height();
    if (height == m_Height)
        return false;
    m_Height = height;
    for (int world = 0; world < std::ssize(m_Worlds); ++world) {
        const float side = world % 2 == 0 ? -1.f : 1.f;
        Put(*m_Worlds[world], {m_FirstWorld + m_WorldLength * static_cast<float>(world),
                               side * m_WorldHeight * m_Height / kDrawnHeight});
        Object& title = *m_Worlds[world]->Child("Title");
        Put(title, {0.f, side * std::abs(title.GetLayout()->AnchoredPosition().y)});
    }

    for (int i = 0; i < std::ssize(m_Nodes); ++i)
        Put(m_Nodes[i]->GetObject(), PlaceOf(i));
    for (int i = 0; i < std::ssize(m_Guardians); ++i)
        Put(*m_Guardians[i], PlaceOf((i + 1) * kLevelsOfWorld - 1));
    for (int i = 0; i < std::ssize(m_Paths); ++i) {
        Put(m_Paths[i]->GetObject(), PlaceOf(i));
        m_Paths[i]->Lead(PlaceOf(i + 1) - PlaceOf(i));
    }
    Put(m_WayOut->GetObject(), m_Home);
    m_WayOut->Lead(PlaceOf(0) - m_Home);
    m_WayOut->Light(true);
    return true;
}

void MapCourse::ShowProgress(int newestLevel, int passedLevels)
{
    for (int i = 0; i < std::ssize(m_Paths); ++i)
        m_Paths[i]->Light(i + 2 <= newestLevel);
    for (int world = 0; world < std::ssize(m_Worlds); ++world) {
        const bool reached = world < WorldOf(newestLevel);
        m_Worlds[world]->Child("Planet")->Get<Picture>()->m_Color = reached ? Color{} : kFar;
        m_Worlds[world]->Child("Gas")->Get<Picture>()->m_Color =
            m_Airs[world].WithAlpha(reached ? kAir : kFarAir);
        const bool beaten = passedLevels >= (world + 1) * kLevelsOfWorld;
        auto& ship = *m_Guardians[world]->GetInChildren<Picture>();
        ship.m_Color = beaten ? kBeaten : reached ? Color{} : kUnknown;
        ship.GetObject().SetLocalAngle(beaten ? kAdrift : kOnWatch);
    }
}

void MapCourse::FadeWay(float alpha)
{
    m_WayOut->m_Color.a = alpha;
    for (const auto& path : m_Paths)
        path->m_Color.a = alpha;
    for (const auto& node : m_Nodes)
        node->GetObject().Get<CanvasGroup>()->m_Alpha = alpha;
}
