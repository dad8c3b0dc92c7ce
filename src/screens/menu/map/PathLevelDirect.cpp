#include "screens/menu/map/PathLevelDirect.h"

#include "engine/data/Fields.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/QuadMesh.h"

REGISTER_COMPONENT(PathLevelDirect);

namespace {
constexpr float kMarksAFrame = 0.2f;
constexpr float kSpacing = 38.f;    // from mark to mark
constexpr float kClearance = 100.f; // from a node's middle to the first mark
constexpr int kSteps = 48;          // in which a bow is measured

// A glimmer passes every mark once in a while, from the beginning of a way to its end.
float Glimmer(int mark)
{
    const double turn = GameTime::RealNow() * 0.7 - mark * 0.09;
    const auto phase = static_cast<float>(turn - std::floor(turn));
    return std::max(0.f, 1.f - std::abs(phase - 0.5f) * 7.f);
}
} // namespace

void PathLevelDirect::Describe(Fields& fields)
{
    Graphic::Describe(fields);
    fields("Lit", m_Lit)("Dark", m_Dark);
}

void PathLevelDirect::Lead(Vector2 end)
{
    const Vector2 first{0.46f * end.Length(), 0.f}, second = end - first;
    std::vector<Vector2> bow;
    std::vector<float> lengths{0.f};
    for (int i = 0; i <= kSteps; ++i) {
        const float t = static_cast<float>(i) / kSteps, rest = 1.f - t;
        bow.push_back(first * (3.f * rest * rest * t) + second * (3.f * rest * t * t) + end * (t * t * t));
        if (i > 0)
            lengths.push_back(lengths.back() + (bow[i] - bow[i - 1]).Length());
    }

    const bool wasLit = Width > 0.f && !IsFill;
    m_Marks.clear();
    const float room = lengths.back() - 2.f * kClearance;
    const int gaps = std::max(0, static_cast<int>(std::lround(room / kSpacing)));
    for (int i = 0, step = 1; i <= gaps; ++i) {
        const float at =
            kClearance + (gaps > 0 ? room * static_cast<float>(i) / static_cast<float>(gaps) : 0.f);
        while (step < kSteps && lengths[step] < at)
            ++step;
        const float part = (at - lengths[step - 1]) / (lengths[step] - lengths[step - 1]);
        m_Marks.push_back(bow[step - 1] + (bow[step] - bow[step - 1]) * part);
    }
    if (wasLit)
        Width = WidthTarget();
}

void PathLevelDirect::Light(bool isLit)
{
    Width = isLit ? WidthTarget() : 0.f;
    IsFill = false;
}

void PathLevelDirect::StartFill()
{
    Width = 0.f;
    IsFill = true;
}

void PathLevelDirect::OnFrame()
{
    if (!IsFill)
        return;
    Width += kMarksAFrame;
    if (Width < WidthTarget())
        return;
    Light(true);
    _fillDone.Raise();
}

void PathLevelDirect::Paint(DrawList& list, const ElementFrame& frame)
{
    if (m_Marks.empty() || !m_Lit || !m_Dark)
        return;
    const Rect view = Camera::View();
    const float left = frame.placing.Apply(m_Marks.front()).x, right = frame.placing.Apply(m_Marks.back()).x;
    if (right < view.x - 1.f || left > view.Right() + 1.f)
        return;
    const Color color = m_Color * frame.tint;
    for (const bool lit : {false, true}) {
        const Sprite& sprite = lit ? *m_Lit : *m_Dark;
        QuadMesh& mesh = QuadMesh::Begin(frame.placing);
        for (int i = 0; i < std::ssize(m_Marks); ++i) {
            if ((static_cast<float>(i) < Width) != lit)
                continue;
            const Vector2 size = sprite.size * (lit ? 0.9f + 0.45f * Glimmer(i) : 1.f);
            const Vector2 corner = m_Marks[i] - size / 2.f;
            mesh.Add({corner.x, corner.y, size.x, size.y}, {0.f, 0.f, 1.f, 1.f}, color);
        }
        mesh.Send(list, &sprite);
    }
}
