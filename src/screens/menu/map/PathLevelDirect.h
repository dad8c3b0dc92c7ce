// The route from one level to the next: a bow of marks. The way that the player has gone is lit, with a glimmer that runs
// ahead; a way that has just opened lights up mark by mark.
#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Graphic.h"

#include <vector>

class PathLevelDirect : public Graphic
{
public:
    PathLevelDirect() : Graphic(false) {}

    // From the element's own place to `end`. It leaves to the right and arrives from the left, past the stars that stand
    // over both nodes; marks keep clear of both ends.
    void Lead(Vector2 end);
    // All or none of it, at once.
    void Light(bool isLit);
    void StartFill();
    // One of them is lit to its end.
    static inline Event<> _fillDone;

    void OnFrame() override;
    void Paint(DrawList& list, const ElementFrame& frame) override;
    void Describe(Fields& fields) override;

private:
    float WidthTarget() const { return static_cast<float>(m_Marks.size()); }

    SpriteRef m_Lit, m_Dark;
    std::vector<Vector2> m_Marks;
    float Width = 0.f; // how many marks are lit
    bool IsFill = false;
};
