// Many small pictures that fly, turn, change and vanish: sparks, smoke, engine fire, an aura. All of it is
// described in data files, where angles count counter-clockwise from up and lengths are units of the world:
//
//     "ParticleSystem": {
//         "Sprite": "spark", "Blend": "Add", "Looping": false, "Duration": 0.5,
//         "Bursts": [{ "Count": [10, 14] }], "Life": [0.2, 0.5], "Speed": [4, 9], "Spread": 360, "Drag": 3,
//         "Size": [0.2, 0.4], "SizeOverLife": [[0, 1], [1, 0]], "StartColor": ["#ffffff", "#ffd040"],
//         "ColorOverLife": [[0, "#ffffff"], [1, "#ff4000"]], "AlphaOverLife": [[0.6, 1], [1, 0]]
//     }
#pragma once

#include "engine/draw/Cover.h"
#include "engine/draw/ParticleValues.h"
#include "engine/draw/Renderer.h"

class ParticleSystem : public Renderer
{
public:
    // Starts from the beginning. One that loops just goes on.
    void Play(bool withChildren = true);
    // No new ones; those that fly live out their lives.
    void Stop(bool withChildren = true);
    // All are gone at once.
    void Clear(bool withChildren = true);
    // Some are flying or still to come.
    bool IsPlaying() const { return m_Playing || !m_Particles.empty(); }
    void SetStartColor(Color color) { m_StartColor = color; }

    std::vector<Vector2> Places() const; // of all that fly, in the world

    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;
    void Draw(DrawList& list) override;
    void Describe(Fields& fields) override; // the names below without m_, and those of Cover

    struct Burst
    {
        float time = 0.f; // seconds after the start
        FloatRange count{10.f};
        void Describe(Fields& fields) { fields("Time", time)("Count", count); }
    };

    // --- When.
    bool m_PlayOnEnable = true, m_Looping = true;
    float m_Delay = 0.f, m_Duration = 1.f; // seconds; each round of a loop lasts so long
    float m_Rate = 0.f;                    // a second
    std::vector<Burst> m_Bursts;           // in each round
    int m_Most = 500;                      // at the same time

    // --- Where from and where to.
    bool m_World = false;  // once out, they stay behind when the object moves
    float m_Radius = 0.f;  // they start within a circle, each in the direction in which it will fly
    bool m_Hollow = false; // ... on its edge
    Vector2 m_Box;         // ... or anywhere in a box
    float m_Direction = 0.f, m_Spread = 0.f; // to both sides together; 360 is all around
    FloatRange m_Speed{1.f};                 // below 0 towards the middle
    Vector2 m_Gravity;                       // units a second, each second
    float m_Drag = 0.f;                      // of the speed, a second

    // --- What it looks like.
    Cover m_Cover;
    FloatRange m_Life{1.f}, m_Size{1.f}; // seconds; width of the picture
    FloatRange m_Angle, m_Spin;          // at the start; a second
    float m_Stretch = 0.f; // above 0 they point where they fly, and are longer by this for each unit of speed
    ColorChoice m_StartColor;
    ColorKeys m_ColorOverLife; // times the start colour
    FloatKeys m_AlphaOverLife, m_SizeOverLife;

    // Sizes, speeds and distances of all that comes from now on.
    float m_Scale = 1.f;

private:
    struct Particle
    {
        Vector2 at, speed;
        float age, life, size, angle, spin;
        Color color;
    };
    void PlayAll() { Play(); }
    void StopAll() { Stop(); }
    void StartRound();
    void EmitUntil(float time, float step);
    void Emit(int count, float step);
    void Move(float seconds);
    template <class Call>
    void ForChildren(Call call);

    std::vector<Particle> m_Particles;
    bool m_Playing = false;
    float m_Time = 0.f, m_Owed = 0.f; // of this round; part of the next particle
    std::size_t m_NextBurst = 0;
    bool m_Placed = false;
    Vector2 m_Before; // where the object was one frame ago
};
