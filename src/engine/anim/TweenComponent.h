// A tween that is laid out in a template and started from there or by code: a pulse, an opening flap, a
// drifting cloud.
//
//     "Tween": { "Id": "PanelScore", "To": { "Scale": 1.2 }, "Seconds": 0.1, "Yoyo": true, "Times": 2 }
//     "Tween": { "TurnBy": 360, "Seconds": 5, "Ease": "Linear", "Times": -1, "PlaysAtStart": true }
//
// "To" names one goal or several: "At" [x, y] or "Along" [[x, y], ...], a smooth way through these points,
// both under the parent (from the anchors of a UI element); "Angle", "Scale", "Color", "Alpha". "MoveBy" and
// "TurnBy" start from where the object was.
#pragma once

#include "engine/anim/FieldHandle.h"
#include "engine/anim/Tween.h"
#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What it brings its object to; each is missing or there once.
struct TweenGoals
{
    std::vector<Vector3> way; // a single place, or points to pass
    std::optional<float> angle, alpha;
    std::optional<Vector3> scale;
    std::optional<Color> color;
};

class TweenComponent : public Component
{
public:
    void Play();    // goes on after a pause, and otherwise begins
    void Pause();   // stands where it is
    void Restart(); // from where the object was at the first time

    // All of the loaded scenes with this id, on hidden objects too; there may be none.
    static void Play(std::string_view id);
    static void Pause(std::string_view id);
    static void Restart(std::string_view id);

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void Describe(Fields& fields) override;

    std::string m_Id;
    TweenGoals m_To;
    Vector3 m_MoveBy;
    float m_TurnBy = 0.f; // degrees
    float m_Seconds = 1.f, m_Delay = 0.f;
    Ease m_Ease = Ease::OutQuad;
    int m_Times = 1; // -1 is without end
    bool m_Yoyo = false, m_RealTime = false, m_PlaysAtStart = false;

private:
    // How the object was before the first time.
    struct Rest
    {
        Vector3 place, scale;
        float angle;
        FieldHandle<Color> color;
        FieldHandle<float> alpha;
        Color colorThen;
        float alphaThen;
    };
    void Begin();
    void BackToRest();
    bool IsRunning() const;
    std::vector<Tween> m_Tweens;
    std::optional<Rest> m_Rest;
};

template <>
struct FieldTraits<TweenGoals> : PlainFieldTraits<TweenGoals>
{
    static std::string Expects()
    {
        return "{ \"At\", \"Along\", \"Angle\", \"Scale\", \"Color\", \"Alpha\" }";
    }
    static bool Read(const DataNode& node, TweenGoals& goals, FieldReader& reader);
};
