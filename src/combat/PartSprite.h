// The picture of one visible part of a fighting thing. Some are sprites, some are skeletons that play animations by name,
// some are skeletons with an Animator that follow triggers; the owner need not know. When hit, it flashes white.
#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <functional>

class Animator;
class SkeletonAnimation;
class SpriteRenderer;
struct AnimationEnd;
struct AnimationEvent;

enum class SpriteType
{
    SPRITE_RENDERER,
    SPINE
};
enum class SpineType
{
    SKELETON_ANIMATION,
    SKELETON_ANIMATOR
};

class PartSprite : public Component
{
public:
    void Init();  // into play, a skeleton with its first animation
    void Reset(); // out of play: no flash

    // --- Which picture. A missing one changes nothing.
    // A skeleton that has a skin of the picture's name wears it.
    void SetSprite(const SpriteRef& sprite);
    // A skeleton from a template, in place of the one before.
    void SetSpine(const std::string& name, SpineType type);
    void SetSpineSkin(std::string_view skin);

    // --- How it stands. Order and layer are a skeleton's matter; sprites keep those of their template.
    void SetLocalScale(Vector3 scale);
    void SetSpinePosition(Vector3 position);
    void SetActiveImage(bool isActive);
    void ShowImage(bool isShow) { SetActiveImage(isShow); }
    void SetColor(Color color);
    void SetOrder(int sortingOrder);
    void SetSortingLayer(std::string_view layer);

    // --- Animations.
    // The calls of the latest request are the ones that run; a loop never completes.
    void PlayAnimation(std::string_view anim, bool isLoop, int trackIndex,
                       std::function<void(const AnimationEnd&)> completed = {},
                       std::function<void(const AnimationEvent&)> event = {});
    bool HasAnimation(std::string_view anim) const; // for PlayAnimation
    void Recoil(Vector3 muzzle);                    // the barrel there kicks, if it has barrels that do
    void TriggerAnim(std::string_view trigger);
    void SetAnimatorLayer(int layer, float weight);
    Animator* GetAnimator() const;

    // --- The hit flash; one at a time.
    void Flash();
    void SetFlashAmount(float amount); // 0 to 1

    Object* GetImageObj() const; // none when there is no picture

    void OnFrame() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // the names below without m_

    SpriteType m_SpriteType = SpriteType::SPRITE_RENDERER;
    SpineType m_SpineType = SpineType::SKELETON_ANIMATION;
    Ref<SpriteRenderer> m_SpriteRenderer;
    std::vector<Ref<SpriteRenderer>> m_CaseSpriteRenders; // further pieces that flash with it
    Ref<SkeletonAnimation> m_SkeletonAnim;                // of either kind
    Ref<Object> m_ShadowObject;   // the same picture once more; Init makes it a shadow
    float m_FlashStrength = 0.5f; // 0 to 1; large ones under steady fire need less

private:
    bool PlaysTracks() const;
    Routine FadeFlash();
    void EndFlash();
    bool IsReadyToFlash = true, isRunningFlashOut = false;
    Ref<SkeletonAnimation> m_HeardSkeleton;
    std::function<void(const AnimationEvent&)> m_AnimEventCallback;
};

template <>
struct FieldNames<SpriteType>
{
    static constexpr std::pair<std::string_view, SpriteType> kNames[] = {
        {"SPRITE_RENDERER", SpriteType::SPRITE_RENDERER}, {"SPINE", SpriteType::SPINE}};
};
template <>
struct FieldNames<SpineType>
{
    static constexpr std::pair<std::string_view, SpineType> kNames[] = {
        {"SKELETON_ANIMATION", SpineType::SKELETON_ANIMATION},
        {"SKELETON_ANIMATOR", SpineType::SKELETON_ANIMATOR}};
};
