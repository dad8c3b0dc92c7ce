// A change over time that runs by itself once it is asked for:
//
//     Tween::Scale(button, 0.9f, 0.05f).RealTime().Then([this] { Open(); });
//     Tween::MoveAnchoredY(panel, 105.f, 0.5f).With(Ease::Linear).Delay(0.1f);
//     co_await Tween::Move(icon, target, 0.4f).ToEnd();
//
// It starts from where its object is when the delay is over. A new tween silently replaces older ones that
// change the same property of the same object; only those made in the same frame with growing delays follow
// each other. A tween ends silently with its object; on an inactive object it runs on and calls back.
#pragma once

#include "engine/anim/Ease.h"
#include "engine/core/Ref.h"
#include "engine/core/Vector.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <vector>

class Component;
class Object;
struct TweenTask;

// A handle: it may be dropped, and it may outlive its tween.
class Tween
{
public:
    Tween() = default;

    // --- Places: in the world, under the parent, or from the anchors of a UI element.

    static Tween Move(Object& object, Vector3 to, float seconds);
    static Tween MoveX(Object& object, float to, float seconds);
    static Tween MoveY(Object& object, float to, float seconds);
    static Tween MoveLocal(Object& object, Vector3 to, float seconds);
    static Tween MoveAnchored(Object& object, Vector2 to, float seconds);
    static Tween MoveAnchoredX(Object& object, float to, float seconds);
    static Tween MoveAnchoredY(Object& object, float to, float seconds);

    // --- Turning and size, under the parent.

    static Tween Rotate(Object& object, float toDegrees, float seconds); // the shortest way
    static Tween RotateBy(Object& object, float degrees, float seconds);
    static Tween Scale(Object& object, Vector3 to, float seconds);
    // The same along all axes; a mirrored object stays mirrored.
    static Tween Scale(Object& object, float to, float seconds);
    // Swells by so much and swings back. Vibrato: swings a second. Elasticity: how far it swings to the other
    // side, 0 to 1.
    static Tween PunchScale(Object& object, Vector3 by, float seconds, int vibrato = 10,
                            float elasticity = 1.f);

    // --- Looks: of the object's first component with a field "Color" or "Alpha".

    static Tween Tint(Object& object, Color to, float seconds);
    static Tween Fade(Object& object, float toAlpha, float seconds);

    // --- Any number. It belongs to the component or object and ends with it; such tweens never replace each
    // other.

    static Tween Value(Component& owner, float from, float to, float seconds, std::function<void(float)> set);
    static Tween Value(Object& owner, float from, float to, float seconds, std::function<void(float)> set);

    // --- How. Without a word: OutQuad, at once, one time, in game time.

    Tween& With(Ease ease);
    Tween& Delay(float seconds);
    Tween& Loop(int times = kEndless);         // from the beginning each time
    Tween& Yoyo(int ways = kEndless);          // there, back, there ...
    Tween& RealTime();                         // untouched by the time scale
    Tween& Along(std::vector<Vector3> points); // for a move: through these instead of straight on
    // Called once when it has run to its end, not when it was killed or replaced. With an owner, only while
    // that lives.
    Tween& Then(std::function<void()> call);
    Tween& Then(const Trackable& owner, std::function<void()> call);
    static constexpr int kEndless = -1;

    // --- While it runs.

    bool IsRunning() const; // or waits, or is paused
    void Pause();
    void Resume();
    void Kill();     // stays where it is
    void Complete(); // jumps to its end and calls back
    Wait ToEnd() const;

    // All tweens of an object and of its components.
    static void KillAll(const Object& object);

    explicit Tween(Ref<TweenTask> task) : m_Task(task) {}

private:
    Ref<TweenTask> m_Task;
};

namespace Tweens {

// For the main loop: once a frame, after the routines.
void Advance();
int Count();
void Clear();

} // namespace Tweens
