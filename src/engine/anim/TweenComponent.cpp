#include "engine/anim/TweenComponent.h"

#include "engine/anim/Path.h"
#include "engine/core/Text.h"

static const ComponentRegistration<TweenComponent> s_Registered("Tween");

namespace {
std::vector<TweenComponent*> s_Known; // from creation to destruction

void ForId(std::string_view id, void (TweenComponent::*act)())
{
    const auto known = s_Known;
    for (TweenComponent* tween : known)
        if (tween->m_Id == id && !tween->IsForgotten())
            (tween->*act)();
}

bool IsUI(const Object& object)
{
    return object.GetLayout() != nullptr;
}
} // namespace

void TweenComponent::Play()
{
    if (!IsRunning())
        Restart();
    for (Tween& tween : m_Tweens)
        tween.Resume();
}

void TweenComponent::Pause()
{
    for (Tween& tween : m_Tweens)
        tween.Pause();
}

void TweenComponent::Restart()
{
    for (Tween& tween : m_Tweens)
        tween.Kill();
    m_Tweens.clear();
    BackToRest();
    Begin();
}

bool TweenComponent::IsRunning() const
{
    return std::any_of(m_Tweens.begin(), m_Tweens.end(),
                       [](const Tween& tween) { return tween.IsRunning(); });
}

void TweenComponent::BackToRest()
{
    Object& object = GetObject();
    if (!m_Rest) {
        m_Rest = {IsUI(object) ? Vector3(object.GetLayout()->AnchoredPosition()) : object.LocalPosition(),
                  object.LocalScale(),
                  object.LocalAngle(),
                  FieldHandle<Color>(object, "Color"),
                  FieldHandle<float>(object, "Alpha"),
                  {},
                  1.f};
        m_Rest->colorThen = m_Rest->color ? *m_Rest->color : Color();
        m_Rest->alphaThen = m_Rest->alpha ? *m_Rest->alpha : 1.f;
        return;
    }
    // Only what it changes: the rest of the object is somebody else's.
    if (!m_To.way.empty() || m_MoveBy.LengthSquared() > 0.f) {
        if (IsUI(object))
            object.GetLayout()->SetAnchoredPosition(m_Rest->place.XY());
        else
            object.SetLocalPosition(m_Rest->place);
    }
    if (m_To.angle || m_TurnBy != 0.f)
        object.SetLocalAngle(m_Rest->angle);
    if (m_To.scale)
        object.SetLocalScale(m_Rest->scale);
    if ((m_To.color || m_To.alpha) && m_Rest->color)
        *m_Rest->color = m_Rest->colorThen;
    if (m_To.alpha && m_Rest->alpha)
        *m_Rest->alpha = m_Rest->alphaThen;
}

void TweenComponent::Begin()
{
    Object& object = GetObject();
    const auto moveTo = [&](Vector3 place) {
        return IsUI(object) ? Tween::MoveAnchored(object, place.XY(), m_Seconds)
                            : Tween::MoveLocal(object, place, m_Seconds);
    };
    if (m_To.way.size() > 1) {
        std::vector<Vector3> way = m_To.way;
        way.insert(way.begin(), m_Rest->place);
        m_Tweens.push_back(moveTo(way.back()).Along(Path::Through(way)));
    } else if (!m_To.way.empty()) {
        m_Tweens.push_back(moveTo(m_To.way.front()));
    } else if (m_MoveBy.LengthSquared() > 0.f) {
        m_Tweens.push_back(moveTo(m_Rest->place + m_MoveBy));
    }
    if (m_To.angle)
        m_Tweens.push_back(Tween::Rotate(object, *m_To.angle, m_Seconds));
    else if (m_TurnBy != 0.f)
        m_Tweens.push_back(Tween::RotateBy(object, m_TurnBy, m_Seconds));
    if (m_To.scale)
        m_Tweens.push_back(Tween::Scale(object, *m_To.scale, m_Seconds));
    if (m_To.color)
        m_Tweens.push_back(Tween::Tint(object, *m_To.color, m_Seconds));
    if (m_To.alpha)
        m_Tweens.push_back(Tween::Fade(object, *m_To.alpha, m_Seconds));
    for (Tween& tween : m_Tweens) {
        tween.With(m_Ease).Delay(m_Delay).Loop(m_Times);
        if (m_Yoyo)
            tween.Yoyo(m_Times);
        if (m_RealTime)
            tween.RealTime();
    }
}

void TweenComponent::Play(std::string_view id)
{
    ForId(id, &TweenComponent::Play);
}
void TweenComponent::Pause(std::string_view id)
{
    ForId(id, &TweenComponent::Pause);
}
void TweenComponent::Restart(std::string_view id)
{
    ForId(id, &TweenComponent::Restart);
}

void TweenComponent::OnCreate()
{
    s_Known.push_back(this);
}

void TweenComponent::OnStart()
{
    if (m_PlaysAtStart && m_Tweens.empty())
        Play();
}

void TweenComponent::OnDestroy()
{
    std::erase(s_Known, this);
}

void TweenComponent::Describe(Fields& fields)
{
    fields("Id", m_Id)("To", m_To)("MoveBy", m_MoveBy)("TurnBy", m_TurnBy);
    fields("Seconds", m_Seconds)("Delay", m_Delay)("Ease", m_Ease)("Times", m_Times)("Yoyo", m_Yoyo);
    fields("RealTime", m_RealTime)("PlaysAtStart", m_PlaysAtStart);
    fields.Operation<static_cast<void (TweenComponent::*)()>(&TweenComponent::Play)>("Play", this);
    fields.Operation<static_cast<void (TweenComponent::*)()>(&TweenComponent::Pause)>("Pause", this);
    fields.Operation<static_cast<void (TweenComponent::*)()>(&TweenComponent::Restart)>("Restart", this);
}

bool FieldTraits<TweenGoals>::Read(const DataNode& node, TweenGoals& goals, FieldReader& reader)
{
    if (!node.IsObject())
        return false;
    Vector3 at, scale;
    float angle = 0.f, alpha = 1.f, even = 1.f;
    Color color;
    Fields fields;
    fields("At", at)("Along", goals.way)("Angle", angle)("Scale", scale)("Color", color)("Alpha", alpha);
    DataNode rest = node;
    if (const DataNode* single = node.Find("Scale"); single && ParseFloat(single->AsText(), even)) {
        scale = {even, even, even};
        rest.Erase("Scale");
    }
    fields.Read(rest, reader);
    if (node.Find("At"))
        goals.way = {at};
    if (node.Find("Angle"))
        goals.angle = angle;
    if (node.Find("Scale"))
        goals.scale = scale;
    if (node.Find("Color"))
        goals.color = color;
    if (node.Find("Alpha"))
        goals.alpha = alpha;
    return true;
}
