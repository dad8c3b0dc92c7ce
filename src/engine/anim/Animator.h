// Plays a controller's states on its object and the children below it. Code only calls triggers:
//
//     panel.Get<Animator>()->SetTrigger("OpenLeft");
//
// A trigger waits until a state takes it. Each activation begins with the first state, with no trigger set
// and with the file's weights; on an inactive object, and for names that the controller doesn't know, nothing
// happens.
#pragma once

#include "engine/anim/AnimatedField.h"
#include "engine/anim/AnimatorController.h"
#include "engine/scene/Component.h"

#include <string_view>
#include <vector>

class Animator : public Component
{
public:
    void SetTrigger(std::string_view name);
    void ResetTrigger(std::string_view name);
    // 0 is without effect, 1 covers the layers below. It holds until the object is deactivated.
    void SetLayerWeight(int layer, float weight);
    // The state that a layer is in.
    std::string_view StateName(int layer = 0) const;

    // For the main loop.
    void Step(float seconds);

    void OnEnable() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // "Controller", "RealTime"

    Ref<const AnimatorController> m_Controller;
    bool m_RealTime = false; // untouched by the time scale

private:
    struct Layer
    {
        float weight = 0.f;
        int state = 0;
        TimeCursor cursor;
        bool begun = false;                             // the state
        bool shownAtEnd = false;                        // from then on others may change what it moved
        std::vector<std::vector<AnimatedField>> fields; // by state, found when first needed
    };

    void Prepare();
    bool CanListen() const;
    void TakeTriggers();
    void Begin(int layer);
    void Show(int layer);
    const AnimatorController::State& StateOf(int layer) const;

    std::vector<Layer> m_Layers; // as the controller's; empty until first needed
    std::uint32_t m_Triggers = 0;
    int m_Activations = 0;
};

namespace Animators {

// For the main loop: once a frame, after the tweens.
void Advance();

} // namespace Animators
