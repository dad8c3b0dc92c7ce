#include "player/guns/ThunderEffect.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/draw/LineRenderer.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(ThunderEffect);

void ThunderEffect::OnStart()
{
    if (m_StartObject && m_EndObject)
        Setup(m_StartObject->Position(), m_EndObject->Position());
}

void ThunderEffect::Setup(Vector3 start, Vector3 end)
{
    constexpr float kPictureLength = 3.5f;
    const Vector2 way = (end - start).XY();
    if (m_StartObject)
        m_StartObject->SetPosition(start);
    if (m_EndObject)
        m_EndObject->SetPosition(end);
    if (m_LineObject) {
        m_LineObject->SetPosition((start + end) * 0.5f);
        m_LineObject->SetAngle(std::atan2(way.y, way.x) * kRadToDeg);
        m_LineObject->SetLocalScale({way.Length() / kPictureLength, 1.f, 1.f});
    }
    SetOrderLayer("Effect", 5);
    ShowPicture(Random::Range(0, static_cast<int>(m_SpriteList.size())));
}

void ThunderEffect::ShowPicture(int index)
{
    constexpr float kFlicker = 0.05f;
    m_Timer = kFlicker;
    if (!m_LineRenderer || m_SpriteList.empty())
        return;
    currentIndex = index % static_cast<int>(m_SpriteList.size());
    m_LineRenderer->m_Cover.sprite = m_SpriteList[currentIndex];
    if (m_StartObject && m_EndObject) {
        m_LineRenderer->SetPoint(0, m_StartObject->Position());
        m_LineRenderer->SetPoint(1, m_EndObject->Position());
    }
}

void ThunderEffect::OnFrame()
{
    m_Timer -= GameTime::Delta();
    if (m_Timer <= 0.f)
        ShowPicture(currentIndex + Random::Range(1, 3)); // always another one
}

void ThunderEffect::SetOrderLayer(std::string_view layerName, int z)
{
    if (m_LineRenderer)
        m_LineRenderer->SetSorting(layerName, z);
}

void ThunderEffect::ShowStartPoint(bool isActive)
{
    if (m_StartObject)
        m_StartObject->SetActive(isActive);
}

void ThunderEffect::ShowEndPoint(bool isActive)
{
    if (m_EndObject)
        m_EndObject->SetActive(isActive);
}

void ThunderEffect::Describe(Fields& fields)
{
    fields("StartObject", m_StartObject)("EndObject", m_EndObject)("LineObject", m_LineObject);
    fields("LineRenderer", m_LineRenderer)("SpriteList", m_SpriteList);
}
