// What the game asks of the phone, answered by this machine as well as it can.
#pragma once

#include "engine/core/Vector.h"

#include <string>
#include <vector>

class Screen;

namespace Device {

std::string UniqueId(); // 32 hex digits, the same at every start; each player's folder has its own
bool SpeaksChinese();   // any Chinese is the system's language
void KeepAwake(bool on);
// The one on the glass, which covers a part of the game, and a desktop's help with Chinese letters.
void ShowKeyboard(bool on);
void Vibrate(); // a desktop has nothing that could
// A web page in the browser. Without a window nothing opens.
void OpenAddress(const std::string& address);
// A program that came with this one, beside it. It lives on by itself.
void StartProgram(const std::string& name, const std::vector<std::string>& arguments);
Vector2 ScreenSize(); // pixels
// False from when another window has taken the keyboard until the player is back. It may be all that a desktop tells of a
// window that he has hidden.
bool IsInFront();
// Reads pictures in the background: Sprites::ReadAhead. Without a window few are ever drawn, and none is read.
void ReadPicturesAhead(const std::vector<std::string>& folders);
// The height of the drawn picture in pixels, at most the screen's; it is scaled to the window.
void SetPictureHeight(int lines);
// Asks the application to quit after this frame: quit notices first, then destroys.
void Quit();
bool IsQuitting();

// For the host.
void SetScreen(Screen* screen, bool hasWindow);

} // namespace Device
