/*
 * Registers with the stage on creation and turns the touch of a collider tagged "DetectSpawn" into
 * a win, at once or pending.
 */
#include "levels/WinDetectingCollider.h"

#include "combat/Battle.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "levels/Stage.h"

REGISTER_COMPONENT(WinDetectingCollider);

void WinDetectingCollider::OnCreate()
{
    Stage* stage = Stage::Instance;
    if (IsForeWin) {
        if (stage)
            stage->SetWinDetectCollider2(this);
        // Switched off even without a stage; ActiveWinDetectingCollider2 later finds it by the
        // reference and switches it on.
        GetObject().SetActive(false);
    } else if (stage) {
        stage->SetWinDetectCollider(this);
    }
}

void WinDetectingCollider::OnContactEnter(Collider& other)
{
    if (!other.HasTag("DetectSpawn"))
        return;
    if (IsForeWin)
        Battle::Get().Win();
    else
        Battle::Get().StartWin();
}

void WinDetectingCollider::Describe(Fields& fields)
{
    fields("IsForeWin", IsForeWin);
}
