// The course of the voyage: it sets up all that stands along it, from home past all worlds, five levels and a guardian each.
// The way winds around the worlds, over one and under the next, and takes all the height that the screen gives.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <vector>

class PathLevelDirect;
class UILevelInfo;

class MapCourse : public Component
{
public:
    // Once. The nodes have no state yet.
    void Build(int levels);
    // For how many there are a planet, air and a guardian.
    int DrawnWorlds() const;
    // Puts everything in its place when the height has changed; true if so.
    bool Arrange();
    // What is reached stands in the light, what comes later is dim.
    void ShowProgress(int newestLevel, int passedLevels);

    // The way and its levels alone; worlds and guardians stand there as before.
    void FadeWay(float alpha);

    const std::vector<Ref<UILevelInfo>>& Nodes() const { return m_Nodes; }     // [i]: level i + 1
    const std::vector<Ref<PathLevelDirect>>& Paths() const { return m_Paths; } // [i]: from node i to the next
    const std::vector<Ref<Object>>& Guardians() const { return m_Guardians; }  // [i]: of level 5 (i + 1)

    void Describe(Fields& fields) override;

private:
    Object& Add(const Ref<Object>& model, const std::string& name);
    void AddWorld(int world);
    Vector2 PlaceOf(int node) const;

    // Templates.
    Ref<Object> m_Node, m_Path, m_World, m_Guardian;
    std::vector<SpriteRef> m_Planets, m_GuardianShips; // world by world
    std::vector<Color> m_Airs;

    // The way around a world, from its middle; every second one is passed below.
    std::vector<Vector2> m_Orbit;
    float m_WorldHeight = 0.f; // of a world's middle when the way leads below it; as far down when above
    float m_FirstWorld = 0.f, m_WorldLength = 0.f;
    Vector2 m_Home; // where the way begins

    std::vector<Ref<UILevelInfo>> m_Nodes;
    std::vector<Ref<PathLevelDirect>> m_Paths;
    std::vector<Ref<Object>> m_Worlds, m_Guardians;
    Ref<PathLevelDirect> m_WayOut; // from home to the first node
    float m_Height = 0.f;
};
