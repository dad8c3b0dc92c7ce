#include "engine/draw/ParticleSystem.h"

#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(ParticleSystem);

namespace {

// Effects have a source of chance of their own: how a match goes must not depend on its sparks.
std::uint32_t s_Chance = 2463534242u;
float Chance()
{
    s_Chance ^= s_Chance << 13;
    s_Chance ^= s_Chance >> 17;
    s_Chance ^= s_Chance << 5;
    return static_cast<float>(s_Chance >> 8) / 16777216.f;
}
float From(const FloatRange& range)
{
    return Lerp(range.low, range.high, Chance());
}

Vector2 Towards(float degrees)
{
    return {-std::sin(degrees * kDegToRad), std::cos(degrees * kDegToRad)};
}

} // namespace

void ParticleSystem::Describe(Fields& fields)
{
    Renderer::Describe(fields);
    m_Cover.Describe(fields);
    fields("PlayOnEnable", m_PlayOnEnable)("Looping", m_Looping)("Delay", m_Delay);
    fields("Duration", m_Duration)("Rate", m_Rate)("Bursts", m_Bursts)("Most", m_Most);
    fields("World", m_World)("Radius", m_Radius)("Hollow", m_Hollow)("Box", m_Box)("Direction", m_Direction);
    fields("Spread", m_Spread)("Speed", m_Speed)("Gravity", m_Gravity)("Drag", m_Drag);
    fields("Life", m_Life)("Size", m_Size)("Angle", m_Angle)("Spin", m_Spin)("Stretch", m_Stretch);
    fields("StartColor", m_StartColor)("ColorOverLife", m_ColorOverLife)("AlphaOverLife", m_AlphaOverLife);
    fields("SizeOverLife", m_SizeOverLife);
    fields.Operation<&ParticleSystem::PlayAll>("Play", this);
    fields.Operation<&ParticleSystem::StopAll>("Stop", this);
}

template <class Call>
void ParticleSystem::ForChildren(Call call)
{
    for (ParticleSystem* system : GetObject().GetAllInChildren<ParticleSystem>())
        if (system != this)
            call(*system);
}

void ParticleSystem::Play(bool withChildren)
{
    if (!m_Playing || !m_Looping) {
        m_Playing = true;
        m_Time = -m_Delay;
        m_Placed = false;
        StartRound();
    }
    if (withChildren)
        ForChildren([](ParticleSystem& child) { child.Play(false); });
}

void ParticleSystem::Stop(bool withChildren)
{
    m_Playing = false;
    if (withChildren)
        ForChildren([](ParticleSystem& child) { child.Stop(false); });
}

void ParticleSystem::Clear(bool withChildren)
{
    m_Particles.clear();
    if (withChildren)
        ForChildren([](ParticleSystem& child) { child.Clear(false); });
}

std::vector<Vector2> ParticleSystem::Places() const
{
    const Affine placing = m_World ? Affine{} : GetObject().WorldPlacing();
    std::vector<Vector2> places;
    for (const Particle& particle : m_Particles)
        places.push_back(placing.Apply(particle.at));
    return places;
}

void ParticleSystem::OnEnable()
{
    Renderer::OnEnable();
    if (m_PlayOnEnable)
        Play(false);
}

void ParticleSystem::OnDisable()
{
    Renderer::OnDisable();
    m_Playing = false;
    m_Particles.clear();
}

void ParticleSystem::StartRound()
{
    m_Owed = 0.f;
    m_NextBurst = 0;
}

void ParticleSystem::OnFrame()
{
    if (!m_Playing && m_Particles.empty())
        return;
    const float step = GameTime::Delta();
    // Only now: an object is often put into its place after it was switched on.
    if (!std::exchange(m_Placed, true))
        m_Before = GetObject().Position().XY();
    Move(step);
    if (m_Playing) {
        const float until = m_Time + step;
        EmitUntil(std::min(until, m_Duration), step);
        m_Time = until;
        if (m_Time >= m_Duration) {
            m_Playing = m_Looping;
            m_Time = 0.f;
            StartRound();
        }
    }
    m_Before = GetObject().Position().XY();
}

void ParticleSystem::EmitUntil(float time, float step)
{
    const float seconds = time - std::max(m_Time, 0.f);
    if (time < 0.f)
        return;
    for (; m_NextBurst < m_Bursts.size() && m_Bursts[m_NextBurst].time <= time; ++m_NextBurst)
        Emit(static_cast<int>(std::lround(From(m_Bursts[m_NextBurst].count))), 0.f);
    m_Owed += m_Rate * std::max(0.f, seconds);
    const int count = static_cast<int>(m_Owed);
    m_Owed -= static_cast<float>(count);
    Emit(count, step);
}

// Those that came in the course of `step` seconds are spread over the way that they and the object made in
// it.
void ParticleSystem::Emit(int count, float step)
{
    const Affine placing = m_World ? GetObject().WorldPlacing() : Affine{};
    const float scale = placing.xAxis.Length();
    count = std::min(count, m_Most - static_cast<int>(m_Particles.size()));
    for (int i = 0; i < count; ++i) {
        const float direction = m_Direction + (Chance() - 0.5f) * m_Spread;
        const Vector2 way = Towards(direction);
        const float distance = m_Hollow ? m_Radius : m_Radius * std::sqrt(Chance());
        const Vector2 inBox{(Chance() - 0.5f) * m_Box.x, (Chance() - 0.5f) * m_Box.y};
        Particle particle;
        particle.at = placing.Apply((way * distance + inBox) * m_Scale);
        particle.speed = placing.Turn(way * From(m_Speed) * m_Scale);
        particle.life = std::max(0.01f, From(m_Life));
        particle.age = 0.f;
        particle.size = From(m_Size) * m_Scale * scale;
        particle.angle = From(m_Angle);
        particle.spin = From(m_Spin);
        particle.color =
            m_StartColor
                .colors[static_cast<std::size_t>(Chance() * static_cast<float>(m_StartColor.colors.size()))];
        if (step > 0.f) {
            const float ago = Chance();
            particle.age = ago * step;
            particle.at += particle.speed * particle.age;
            if (m_World)
                particle.at += (m_Before - placing.origin) * ago;
        }
        m_Particles.push_back(particle);
    }
}

void ParticleSystem::Move(float seconds)
{
    const float kept = std::max(0.f, 1.f - m_Drag * seconds);
    const Vector2 pull = m_Gravity * (m_Scale * seconds);
    std::size_t alive = 0;
    for (Particle& particle : m_Particles) {
        particle.age += seconds;
        if (particle.age >= particle.life)
            continue;
        particle.speed = (particle.speed + pull) * kept;
        particle.at += particle.speed * seconds;
        particle.angle += particle.spin * seconds;
        m_Particles[alive++] = particle;
    }
    m_Particles.resize(alive);
}

void ParticleSystem::Draw(DrawList& list)
{
    // Switched on after this frame's step: whoever's end it shows is gone from this picture already.
    if (m_Playing && !m_Placed && m_Time >= 0.f)
        EmitUntil(0.f, 0.f);
    const Sprite* picture = m_Cover.Picture();
    if (m_Particles.empty() || !picture)
        return;
    const Affine placing = m_World ? Affine{} : GetObject().WorldPlacing();
    const Color tint = m_Cover.Tint();
    const float toWidth = 100.f / std::max(1.f, picture->size.x);
    for (const Particle& particle : m_Particles) {
        const float age = particle.age / particle.life;
        Color color = particle.color * ValueAt(m_ColorOverLife, age, Color{}) * tint;
        color.a *= ValueAt(m_AlphaOverLife, age, 1.f);
        const float size = particle.size * ValueAt(m_SizeOverLife, age, 1.f) * toWidth;
        if (color.a <= 0.f || size <= 0.f)
            continue;
        float angle = particle.angle;
        Vector2 scale{size, size};
        if (m_Stretch > 0.f) {
            angle = std::atan2(-particle.speed.x, particle.speed.y) * kRadToDeg;
            scale.y *= 1.f + m_Stretch * particle.speed.Length();
        }
        list.Add(*picture, placing * Affine::Of(particle.at, angle, scale), color, 0.f, m_Cover.blend);
    }
}
