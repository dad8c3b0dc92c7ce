#include "combat/PartSprite.h"

#include "engine/anim/Animator.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "framework/MatchPause.h"

REGISTER_COMPONENT(PartSprite);

namespace {
constexpr float kFadeSeconds = 0.15f; // from 1 to 0
constexpr Color kShadow{0.f, 0.f, 0.f, 0.5f};
} // namespace

void PartSprite::Init()
{
    Reset();
    IsReadyToFlash = true;
    if (PlaysTracks() &&
        !m_SkeletonAnim->m_FirstAnimation.empty()) { // its last life may have ended while it fired
        m_SkeletonAnim->ClearTracks();
        PlayAnimation(m_SkeletonAnim->m_FirstAnimation, m_SkeletonAnim->m_FirstLoops, 0);
    }
    if (!m_ShadowObject)
        return;
    if (auto* sprite = m_ShadowObject->Get<SpriteRenderer>())
        sprite->m_Color = kShadow;
    if (auto* skeleton = m_ShadowObject->Get<SkeletonAnimation>())
        skeleton->m_Color = kShadow;
}

void PartSprite::Reset()
{
    IsReadyToFlash = false;
    StopAllRoutines();
    EndFlash();
}

// In the match's pause it stands still, as all that fights.
void PartSprite::OnFrame()
{
    if (PlaysTracks())
        m_SkeletonAnim->m_TimeScale = MatchPause::IsOn() ? 0.f : 1.f;
}

void PartSprite::OnDisable()
{
    EndFlash(); // the fade is gone with all routines
}

// --- Which picture.

void PartSprite::SetSprite(const SpriteRef& sprite)
{
    if (sprite && m_SpriteRenderer)
        m_SpriteRenderer->m_Sprite = sprite;
    if (sprite && PlaysTracks() && m_SkeletonAnim->m_Skeleton &&
        m_SkeletonAnim->m_Skeleton->FindSkin(sprite->name))
        m_SkeletonAnim->SetSkin(sprite->name);
}

void PartSprite::SetSpine(const std::string& name, SpineType type)
{
    m_SpineType = type;
    if (type == SpineType::SKELETON_ANIMATOR && m_SkeletonAnim && m_SkeletonAnim->GetObject().Name() == name)
        return;
    Object* made = Instantiate(name, {.parent = &GetObject(), .localPosition = Vector3{}, .name = name});
    if (!made)
        return;
    made->SetLocalScale(1.f);
    if (m_SkeletonAnim)
        m_SkeletonAnim->GetObject().Destroy();
    m_SkeletonAnim = made->GetInChildren<SkeletonAnimation>();
}

void PartSprite::SetSpineSkin(std::string_view skin)
{
    if (m_SpriteType == SpriteType::SPINE && m_SkeletonAnim)
        m_SkeletonAnim->SetSkin(skin);
}

// --- How it stands.

Object* PartSprite::GetImageObj() const
{
    if (m_SpriteType == SpriteType::SPINE)
        return m_SkeletonAnim ? &m_SkeletonAnim->GetObject() : nullptr;
    return m_SpriteRenderer ? &m_SpriteRenderer->GetObject() : nullptr;
}

void PartSprite::SetLocalScale(Vector3 scale)
{
    if (Object* image = GetImageObj())
        image->SetLocalScale(scale);
}

void PartSprite::SetSpinePosition(Vector3 position)
{
    if (m_SkeletonAnim)
        m_SkeletonAnim->GetObject().SetLocalPosition(position);
}

void PartSprite::SetActiveImage(bool isActive)
{
    if (m_SpriteType == SpriteType::SPINE && m_SkeletonAnim)
        m_SkeletonAnim->GetObject().SetActive(isActive);
    else if (m_SpriteType == SpriteType::SPRITE_RENDERER && m_SpriteRenderer)
        m_SpriteRenderer->SetEnabled(isActive);
}

void PartSprite::SetColor(Color color)
{
    if (m_SpriteRenderer)
        m_SpriteRenderer->m_Color = color;
    if (m_SkeletonAnim)
        m_SkeletonAnim->m_Color = color;
}

void PartSprite::SetOrder(int sortingOrder)
{
    if (m_SpriteType == SpriteType::SPINE && m_SkeletonAnim)
        m_SkeletonAnim->SetSortingOrder(sortingOrder);
}

void PartSprite::SetSortingLayer(std::string_view layer)
{
    if (m_SpriteType == SpriteType::SPINE && m_SkeletonAnim)
        m_SkeletonAnim->SetSortingLayer(layer);
}

// --- Animations.

bool PartSprite::PlaysTracks() const
{
    return m_SpriteType == SpriteType::SPINE && m_SpineType == SpineType::SKELETON_ANIMATION &&
           m_SkeletonAnim;
}

void PartSprite::PlayAnimation(std::string_view anim, bool isLoop, int trackIndex,
                               std::function<void(const AnimationEnd&)> completed,
                               std::function<void(const AnimationEvent&)> event)
{
    if (!PlaysTracks())
        return;
    if (m_HeardSkeleton != m_SkeletonAnim) {
        m_HeardSkeleton = m_SkeletonAnim;
        m_SkeletonAnim->m_Happened.Add(this, [this](const AnimationEvent& happened) {
            if (const auto call = m_AnimEventCallback)
                call(happened);
        });
    }
    m_AnimEventCallback = std::move(event);
    SkeletonAnimation::EndCall onEnd;
    if (completed)
        onEnd = [completed = std::move(completed)](const AnimationEnd& end) {
            if (end.hasRunOut)
                completed(end);
        };
    m_SkeletonAnim->SetAnimation(trackIndex, anim, isLoop, std::move(onEnd));
}

bool PartSprite::HasAnimation(std::string_view anim) const
{
    return PlaysTracks() && m_SkeletonAnim->HasAnimation(anim);
}

void PartSprite::Recoil(Vector3 muzzle)
{
    constexpr float kMiddle = 0.15f;
    const auto [x, y, z] = GetObject().ToLocal(muzzle);
    if (y > kMiddle) // a port in the hull, not a barrel
        return;
    const char* side = x < -kMiddle ? "recoil_left" : x > kMiddle ? "recoil_right" : "recoil";
    const int track = x < -kMiddle ? 1 : x > kMiddle ? 2 : 3; // over how it feels
    if (HasAnimation(side)) // run out, it would go on covering what the barrel does by itself
        PlayAnimation(side, false, track,
                      [this](const AnimationEnd& end) { m_SkeletonAnim->ClearTrack(end.track); });
}

Animator* PartSprite::GetAnimator() const
{
    return m_SkeletonAnim ? m_SkeletonAnim->GetObject().Get<Animator>() : nullptr;
}

void PartSprite::TriggerAnim(std::string_view trigger)
{
    Animator* animator = GetAnimator();
    if (m_SpriteType == SpriteType::SPINE && m_SpineType == SpineType::SKELETON_ANIMATOR && animator)
        animator->SetTrigger(trigger);
}

void PartSprite::SetAnimatorLayer(int layer, float weight)
{
    if (Animator* animator = GetAnimator())
        animator->SetLayerWeight(layer, weight);
}

// --- The hit flash.

void PartSprite::Flash()
{
    const Object* image = GetImageObj();
    if (!isRunningFlashOut && image && image->IsActiveInScene() && GetObject().IsActiveInScene())
        StartRoutine(FadeFlash());
}

Routine PartSprite::FadeFlash()
{
    isRunningFlashOut = true;
    for (float amount = m_FlashStrength; amount > 0.f && IsReadyToFlash;) {
        amount -= GameTime::Delta() / kFadeSeconds;
        SetFlashAmount(std::max(amount, 0.f));
        co_await NextFrame();
    }
    EndFlash();
}

void PartSprite::EndFlash()
{
    isRunningFlashOut = false;
    SetFlashAmount(0.f);
}

void PartSprite::SetFlashAmount(float amount)
{
    if (m_SpriteRenderer)
        m_SpriteRenderer->m_Flash = amount;
    if (m_SkeletonAnim)
        m_SkeletonAnim->m_Flash = amount;
    for (const Ref<SpriteRenderer>& renderer : m_CaseSpriteRenders)
        if (renderer)
            renderer->m_Flash = amount;
}

void PartSprite::Describe(Fields& fields)
{
    fields("SpriteType", m_SpriteType)("SpineType", m_SpineType)("SpriteRenderer", m_SpriteRenderer);
    fields("CaseSpriteRenders", m_CaseSpriteRenders)("SkeletonAnim", m_SkeletonAnim);
    fields("ShadowObject", m_ShadowObject)("FlashStrength", m_FlashStrength);
}
