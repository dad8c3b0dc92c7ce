#include "engine/app/Input.h"

#include "engine/draw/Camera.h"

#include <array>
#include <deque>

namespace Input {
namespace {
struct Button
{
    bool isDown = false, changed = false;
    bool WentDown() const { return isDown && changed; }
    bool WentUp() const { return !isDown && changed; }
};

// Of the pointer (no key), or of a key.
struct Happening
{
    enum class Kind
    {
        Move,
        Press,
        Release,
        Text
    };
    Kind kind;
    Key key = Key::Count;
    Vector2 place;
    std::string text;
};

struct State
{
    // The last one is the pointer's.
    std::array<Button, static_cast<int>(Key::Count) + 1> buttons;
    Vector2 pointer{0.5f, 0.5f};
    std::string text;
    std::deque<Happening> coming;
    Button& Of(Key key) { return buttons[static_cast<int>(key)]; }
} s_State;

// False when this frame has no room for it.
bool Take(const Happening& happening)
{
    Button& button = s_State.Of(happening.key);
    switch (happening.kind) {
    case Happening::Kind::Text:
        s_State.text += happening.text;
        return true;
    case Happening::Kind::Move:
        // Where the finger went down or up is where this frame sees it.
        if (!button.changed)
            s_State.pointer = happening.place;
        return !button.changed;
    default:
        const bool down = happening.kind == Happening::Kind::Press;
        if (button.isDown == down)
            return true;
        if (button.changed)
            return false;
        button = {down, true};
        return true;
    }
}
} // namespace

bool WentDown(Key key)
{
    return s_State.Of(key).WentDown();
}
bool WentUp(Key key)
{
    return s_State.Of(key).WentUp();
}
bool IsDown(Key key)
{
    return s_State.Of(key).isDown;
}
bool PointerWentDown()
{
    return WentDown(Key::Count);
}
bool PointerWentUp()
{
    return WentUp(Key::Count);
}
bool PointerIsDown()
{
    return IsDown(Key::Count);
}
Vector2 PointerInView()
{
    return s_State.pointer;
}
Vector3 PointerInWorld()
{
    return Camera::ViewToWorld(s_State.pointer);
}
const std::string& TypedText()
{
    return s_State.text;
}

void PressKey(Key key)
{
    s_State.coming.push_back({Happening::Kind::Press, key});
}
void ReleaseKey(Key key)
{
    s_State.coming.push_back({Happening::Kind::Release, key});
}
void MovePointer(Vector2 inView)
{
    s_State.coming.push_back({Happening::Kind::Move, Key::Count, inView});
}
void PressPointer()
{
    PressKey(Key::Count);
}
void ReleasePointer()
{
    ReleaseKey(Key::Count);
}
void TypeText(std::string_view utf8)
{
    s_State.coming.push_back({Happening::Kind::Text, Key::Count, {}, std::string(utf8)});
}

void Advance()
{
    for (Button& button : s_State.buttons)
        button.changed = false;
    s_State.text.clear();
    while (!s_State.coming.empty() && Take(s_State.coming.front()))
        s_State.coming.pop_front();
}

void Reset()
{
    s_State = {};
}

} // namespace Input
