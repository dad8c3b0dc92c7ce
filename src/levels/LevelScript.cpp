#include "levels/LevelScript.h"

#include "engine/physics/Collider.h"
#include "engine/scene/World.h"
#include "levels/WinDetectingCollider.h"

REGISTER_COMPONENT(LevelScript);

void LevelScript::OnCreate()
{
    for (const LevelWave& wave : m_Waves)
        wave.AddSpawners(GetObject(), m_Strength);

    Object& end = NewObject("End", &GetObject());
    end.SetLocalPosition({0.f, m_Length * LevelWave::kClimb});
    end.Add<BoxCollider>().m_Size = {1.f, 0.2f};
    end.Add<WinDetectingCollider>();
}

std::vector<std::string> LevelScript::FindSlips() const
{
    std::vector<std::string> slips;
    for (const LevelWave& wave : m_Waves) {
        for (std::string& slip : wave.FindSlips())
            slips.push_back(std::move(slip));
        if (wave.at < 0.f || wave.at >= m_Length)
            slips.push_back(wave.where + ": it comes before the start or after the end");
    }
    return slips;
}

void LevelScript::Describe(Fields& fields)
{
    fields("Strength", m_Strength)("Length", m_Length)("Waves", m_Waves);
}
