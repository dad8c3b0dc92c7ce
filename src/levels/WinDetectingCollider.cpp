#include "levels/WinDetectingCollider.h"

#include "combat/Battle.h"
#include "engine/physics/Collider.h"
#include "match/GameManager.h"

REGISTER_COMPONENT(WinDetectingCollider);

void WinDetectingCollider::OnCreate()
{
    GameManager* game = GameManager::Instance;
    if (IsForeWin) {
        if (game)
            game->SetWinDetectCollider2(this);
        GetObject().SetActive(false);
    } else if (game) {
        game->SetWinDetectCollider(this);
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
