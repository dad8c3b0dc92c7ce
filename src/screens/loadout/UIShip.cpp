#include "screens/loadout/UIShip.h"

#include "combat/LaserController.h"
#include "config/GameData.h"
#include "engine/anim/Animator.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/scene/GameTime.h"
#include "framework/SimplePool.h"
#include "framework/Utilss.h"
#include "screens/loadout/UIBullet.h"

REGISTER_COMPONENT(UIRowShip);
REGISTER_COMPONENT(UIConeShip);
REGISTER_COMPONENT(UIStreamShip);
REGISTER_COMPONENT(UILightShip);

void UIShip::Setup(int level, int rank)
{
    constexpr int kHullTrack = 1; // above the engines' fire
    m_Level = level;
    auto* skeleton = GetObject().GetInChildren<SkeletonAnimation>();
    if (!skeleton)
        return;
    skeleton->SetSkin(GameData::GetSpineNameByRank(rank));
    // Wing ships look the same at every level.
    if (const std::string hull = "level" + std::to_string(MachinePart::StageOf(level));
        skeleton->HasAnimation(hull))
        skeleton->SetAnimation(kHullTrack, hull, true);
}

SpriteRef UIShip::PictureOf(int stage) const
{
    const int last = static_cast<int>(m_BulletSprites.size()) - 1;
    return last < 0 ? SpriteRef() : m_BulletSprites[std::min(stage - 1, last)];
}

void UIShip::OnStart()
{
    if (m_Bullet && !SimplePool::IsHasPool(m_Bullet->Name()))
        SimplePool::Preload(m_Bullet, m_Pooled, m_Bullet->Name());
}

void UIShip::OnFrame()
{
    m_CurrentTime += GameTime::Delta();
    if (m_CurrentTime < m_FireRate)
        return;
    m_CurrentTime -= m_FireRate;
    Shoot();
}

UIBullet* UIShip::MakeBullet(Vector2 beside)
{
    Object* sky = GetObject().Parent();
    Object* object = m_Bullet ? SimplePool::Spawn(m_Bullet->Name()) : nullptr;
    auto* bullet = object ? object->Get<UIBullet>() : nullptr;
    if (!bullet)
        return nullptr;
    if (object->Parent() != sky)
        object->SetParent(sky, false);
    const Vector3 muzzle = (m_Muzzle ? *m_Muzzle : GetObject()).Position();
    object->SetLocalPosition((sky ? sky->ToLocal(muzzle) : muzzle) + beside);
    object->SetLocalScale(m_BulletSize);
    bullet->InitBullet(PictureOf(MachinePart::StageOf(m_Level)), m_HasTrail);
    bullet->SetBullet12Color((m_Level - 1) / 10 + 1);
    if (m_FireEffect)
        m_FireEffect->SetTrigger("Fire_1");
    return bullet;
}

void UIShip::Describe(Fields& fields)
{
    fields("FireRate", m_FireRate)("BulletAmount", m_BulletAmount)("BulletSprites", m_BulletSprites);
    fields("BulletSize", m_BulletSize)("HasTrail", m_HasTrail)("Bullet", m_Bullet)("Pooled", m_Pooled);
    fields("Muzzle", m_Muzzle)("FireEffect", m_FireEffect);
}

// --- Row.

void UIRowShip::Shoot()
{
    constexpr float kGap = 0.25f, kWidest = 1.5f, kBow = 0.5f;
    const float gap = std::min(kGap, kWidest / static_cast<float>(std::max(m_BulletAmount, 1)));
    const float last = static_cast<float>(m_BulletAmount - 1);
    for (int i = 0; i < m_BulletAmount; ++i) {
        const float place = static_cast<float>(i);
        const float lead = m_BulletAmount > 1 ? kBow * std::sin(kPi * place / last) : 0.f;
        if (UIBullet* bullet = MakeBullet({gap * (place - last / 2.f), lead}))
            bullet->Fire(0.f);
    }
}

// --- Cone.

Routine UIConeShip::Cone()
{
    const float last = static_cast<float>(m_BulletAmount - 1);
    const float width = std::min(m_AngleOfBullet * static_cast<float>(m_BulletAmount), m_WidestAngle);
    std::vector<float> angles(m_BulletAmount, 0.f);
    for (int i = 0; i < m_BulletAmount && last > 0.f; ++i)
        angles[i] += width * (static_cast<float>(i) / last - 0.5f);
    if (!m_IsTurning)
        Utilss::Shuffle(angles);
    for (const float angle : angles) {
        UIBullet* bullet = MakeBullet();
        if (!bullet)
            break;
        if (m_IsTurning) {
            bullet->FireMainShip4(angle);
        } else {
            bullet->Fire(angle);
            co_await NextFrame();
        }
    }
}

void UIConeShip::Describe(Fields& fields)
{
    UIShip::Describe(fields);
    fields("AngleOfBullet", m_AngleOfBullet)("WidestAngle", m_WidestAngle)("IsTurning", m_IsTurning);
}

// --- Stream.

Routine UIStreamShip::Stream()
{
    for (int left = m_BulletAmount; left > 0; --left) {
        if (UIBullet* bullet = MakeBullet())
            bullet->Fire(0.f);
        co_await Seconds(m_Pause > 0.f ? m_Pause : m_FireRate);
    }
}

void UIStreamShip::Describe(Fields& fields)
{
    UIShip::Describe(fields);
    fields("Pause", m_Pause);
}

// --- Light.

void UILightShip::Setup(int level, int rank)
{
    UIShip::Setup(level, rank);
    if (auto* beam = m_Light ? m_Light->Get<LaserAnim>() : nullptr)
        beam->SetTexture(PictureOf(level / 10 + 1)); // it changes a level before the hull, as in a match
}

void UILightShip::Shoot()
{
    m_Light->SetActive(true);
    CancelCalls();
    CallLater(m_Burning, [this] { m_Light->SetActive(false); });
}

void UILightShip::OnDisable()
{
    CancelCalls();
    if (m_Light) // it may be gone before its ship
        m_Light->SetActive(false);
}

void UILightShip::Describe(Fields& fields)
{
    UIShip::Describe(fields);
    fields("Light", m_Light)("Burning", m_Burning);
}
