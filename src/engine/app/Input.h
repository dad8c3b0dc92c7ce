// The finger and the keys. "Went down" and "went up" are true for exactly one frame, for all who ask. There
// is one finger: others on the glass are not heard.
#pragma once

#include "engine/core/Vector.h"

#include <string>
#include <string_view>

enum class Key
{
    Escape,
    Space,
    Backspace,
    Return,
    G,
    L,
    M,
    Q,
    W,
    Keypad7,
    Left,
    Right,
    Up,
    Down,
    Count
};

namespace Input {

bool WentDown(Key key); // Escape is the phone's back key
bool WentUp(Key key);
bool IsDown(Key key);

// The finger, or the mouse with its left button. The place stays after the release.
bool PointerWentDown();
bool PointerWentUp();
bool PointerIsDown();
Vector2 PointerInView();  // from (0, 0) lower left to (1, 1) upper right
Vector3 PointerInWorld(); // by the main camera
// In this frame, UTF-8.
const std::string& TypedText();

// --- For the main loop and the driver: what came since the last frame. What one frame can't show, such as a
// tap's press and release, is spread over the next ones in its order, so that no tap is lost.

void PressKey(Key key);
void ReleaseKey(Key key);
void MovePointer(Vector2 inView);
void PressPointer();
void ReleasePointer();
void TypeText(std::string_view utf8);
void Advance();
void Reset();

} // namespace Input
