#include "engine/draw/ParticleGroup.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(ParticleGroup);

namespace {
template <class Call>
void ForAll(const ParticleGroup& group, Call call)
{
    for (ParticleSystem* system : group.GetObject().GetAllInChildren<ParticleSystem>())
        call(*system);
}
} // namespace

void ParticleGroup::Play()
{
    ForAll(*this, [](ParticleSystem& system) { system.Play(false); });
}

void ParticleGroup::Stop()
{
    ForAll(*this, [](ParticleSystem& system) { system.Stop(false); });
}

void ParticleGroup::Clear()
{
    ForAll(*this, [](ParticleSystem& system) { system.Clear(false); });
}

bool ParticleGroup::IsPlaying() const
{
    bool any = false;
    ForAll(*this, [&any](const ParticleSystem& system) { any = any || system.IsPlaying(); });
    return any;
}

void ParticleGroup::SetScale(float scale)
{
    ForAll(*this, [scale](ParticleSystem& system) { system.m_Scale = scale; });
}

void ParticleGroup::SetStartColor(Color color)
{
    ForAll(*this, [color](ParticleSystem& system) { system.SetStartColor(color); });
}

void ParticleGroup::Describe(Fields& fields)
{
    fields.Operation<&ParticleGroup::Play>("Play", this);
    fields.Operation<&ParticleGroup::Stop>("Stop", this);
}
