#include "player/guns/WeaponMainPlayer.h"

REGISTER_COMPONENT(WeaponMainPlayer);

// The five guns are still to come; until then it fires the pattern of its template.
void WeaponMainPlayer::OnUpdateBooster() {}
void WeaponMainPlayer::SetLaserWidth(float /*size*/) {}
