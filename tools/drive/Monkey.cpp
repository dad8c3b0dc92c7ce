/*
 * Plays the game at random through pointer and key input and throws StepFailed when it finds
 * something wrong. Play takes turns between Act, which flies the ship in a match or else taps,
 * drags, goes back or leaves, and LookForWayOn, which tries every target once a screen has lasted
 * too long. Time passes in Run and Fly, where the Referee looks on from the callback given to
 * Drive::RunUntil. m_Where and m_ThereSince hold the present screen and since when it counts as
 * such. The random choices draw from m_Chance, so one draw more or less changes all that follow
 * for a seed.
 */
#include "Monkey.h"

#include "Drive.h"
#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Elements.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "platform/local/PlatformCard.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

namespace {
// The shortest time that Run lets pass.
constexpr float kFrame = 1.f / GameTime::kFramesPerSecond;
// After this LookForWayOn begins to try everything, and TryEverything starts no new round after
// three times as long, which is 60 s.
constexpr double kPatience = 20.; // seconds in one place

// True also promises that GameManager, player and fighter exist. Fly relies on this and asks again
// after every frame before it follows these pointers.
bool IsFlying()
{
    const GameManager* game = GameManager::Instance;
    return game && game->GetPlayer() && game->GetPlayer()->m_Fighter && game->IsGoodToPause() &&
           !game->IsPauseGame() && !game->IsChangingScene() && !GUIManager::Instance->GetCurrentPopup();
}

// It ends the game, and with it the monkey.
bool IsExit(const Object& button)
{
    // "Yes" alone may be the button of another dialog, so its grandparent has to be the right one
    // as well.
    return button.Name() == "Yes" && button.Parent() && button.Parent()->Parent() &&
           button.Parent()->Parent()->Name() == "ExitDialog";
}

// What answers to a touch at this point.
const Object* Answering(Vector2 world)
{
    // On top is often a label or a picture that takes no touch itself, so this climbs to the
    // nearest parent with a TouchTarget. Null means that nobody answers.
    const Object* object = Touches::Topmost(world);
    while (object && !object->Get<TouchTarget>())
        object = object->Parent();
    return object;
}

// So that he doesn't spend his life in the menu.
bool IsWayToMatch(const Object& button)
{
    return button.Name() == "ButtonPlay" || button.Name() == "ButtonStart" || button.Name() == "btReplay";
}

std::string PathOf(const Object& object)
{
    // Built from the object upwards, as in "Shop/List/Buy". It ends below MainCanvas, or at the
    // root where there is none.
    std::string path = object.Name();
    for (const Object* above = object.Parent(); above && above->Name() != "MainCanvas";
         above = above->Parent())
        path = above->Name() + "/" + path;
    return path;
}
} // namespace

// --- What he does.

void Monkey::Play(float seconds)
{
    m_Drive.Game();
    // Without this the patience would count from 0 and might be used up before the first act.
    m_ThereSince = GameTime::RealNow();
    // Looked at between acts only, so a flight or a search for a way on may run past the end.
    for (const double end = GameTime::RealNow() + seconds; GameTime::RealNow() < end;) {
        Act();
        LookForWayOn();
        m_Drive.TakeFrameWork(); // a long run would gather much of it
    }
    // A flight may have left the finger down. It is lifted here, with a frame for the game to
    // notice, so that the next step begins without it.
    Input::ReleasePointer();
    Run(kFrame);
}

void Monkey::Act()
{
    // In a match, one time in five he goes on to the acts of the menus instead.
    if (IsFlying() && Chance(80)) {
        Fly(Any(0.2f, Chance(50) ? 60.f : 5.f));
        return;
    }
    // Without the exit dialog: 66 % tap a target, 8 % tap anywhere, 8 % drag, 9 % press back, 3 %
    // leave and 6 % wait. With it, back replaces both the tap anywhere and the drag, so that test
    // has to stand before theirs.
    const int what = Any(100);
    if (what < 66)
        TapSomething();
    else if (what < 82 && FindObject("ExitDialog")) // a slip would end the game
        PressBack();
    else if (what < 74)
        Tap({Any(0.f, 1.f), Any(0.f, 1.f)}, 1 + Any(2));
    else if (what < 82)
        Drag();
    else if (what < 91)
        PressBack(Chance(25) ? 2 : 1);
    else if (what < 94)
        LeaveAndReturn();
    else
        Run(Any(0.5f, 3.f));
    if (!Chance(15)) // else at once
        Run(Any(kFrame, Chance(50) ? 0.2f : 1.f));
    if (Chance(20))
        HearOldNews();
}

void Monkey::Fly(float seconds)
{
    Note("flies for " + ToText(seconds) + " s");
    // New for each flight, so it remembers nothing of the last one.
    Pilot pilot(Chance(80) ? kPractised : kBeginner);
    GameManager::Instance->GetPlayer()->m_Fighter->SetControlMode(ControlMode::TOUCH);
    // The finger may still be down from the last flight, and the press below has to be a new one.
    // The frame in between may end the match, hence the second question.
    Input::ReleasePointer();
    Run(kFrame);
    if (!IsFlying())
        return;
    const Vector3 ship = GameManager::Instance->GetPlayer()->m_Fighter->Position();
    // The same distance as kFingerBelow in Pilot.cpp, so the first Steer goes on from where the
    // finger was set down.
    const Vector2 finger{ship.x, ship.y - 1.f};
    if (Answering(finger)) // one of the buttons around the ship
        return;
    Input::MovePointer(Camera::WorldToView(finger).XY());
    Input::PressPointer();
    double normalAt = GameTime::RealNow();
    m_Drive.RunUntil(
        [&] {
            m_Referee.Look();
            // Ends the flight early, before the ship is touched and before a pause could count as
            // slow time.
            if (!IsFlying())
                return true;
            if (GameTime::Scale() == 1.f)
                normalAt = GameTime::RealNow();
            // Slow time may last two seconds on end: last normal at 10.0, it fails after 12.0.
            if (GameTime::RealNow() > normalAt + 2.)
                throw StepFailed{"time stays slow under his finger"};
            pilot.Steer(*GameManager::Instance->GetPlayer()->m_Fighter);
            return false;
        },
        seconds);
    // Else the next act begins with the finger still down.
    if (Chance(80))
        Input::ReleasePointer();
    // A match keeps the same name however long it lasts, and flying isn't being stuck.
    m_ThereSince = GameTime::RealNow();
}

void Monkey::TapSomething()
{
    const std::vector<Object*> targets = FindTargets();
    // Any(0) would divide by zero.
    if (targets.empty())
        return;
    const Object& target = *targets[Any(static_cast<int>(targets.size()))];
    const Vector2 place = PlaceOf(target);
    const int how = Any(100);
    if (how < 65) {
        Note("taps " + PathOf(target));
        Tap(place);
    } else if (how < 85) {
        Note("taps twice " + PathOf(target));
        Tap(place, 2);
    } else { // another one, two frames later
        const Object& other = *targets[Any(static_cast<int>(targets.size()))];
        // Worked out before the first tap, which may close the popup and take the other object
        // with it.
        const Vector2 next = PlaceOf(other);
        Note("taps " + PathOf(target) + " and " + PathOf(other));
        Tap(place);
        Run(2.f * kFrame);
        Tap(next);
    }
}

// As fast as the glass hears it.
void Monkey::Tap(Vector2 place, int times)
{
    Input::MovePointer(place);
    // No frame runs between the presses. The game gets its time afterwards, two frames for each
    // tap.
    for (int i = 0; i < times; ++i) {
        Input::PressPointer();
        Input::ReleasePointer();
    }
    Run(2.f * kFrame * static_cast<float>(times));
}

void Monkey::Drag()
{
    const Vector2 from{Any(0.f, 1.f), Any(0.f, 1.f)}, to{Any(0.f, 1.f), Any(0.f, 1.f)};
    Note("drags");
    Input::MovePointer(from);
    Input::PressPointer();
    // From 2 to 31 frames. In the last one the factor is 1, so the drag ends exactly at its goal.
    const int frames = 2 + Any(30);
    for (int i = 1; i <= frames; ++i) {
        Input::MovePointer(from + (to - from) * (static_cast<float>(i) / static_cast<float>(frames)));
        Run(kFrame);
    }
    Input::ReleasePointer();
    Run(kFrame);
}

void Monkey::PressBack(int times)
{
    Note(times > 1 ? "presses back twice" : "presses back");
    for (int i = 0; i < times; ++i) {
        Input::PressKey(Key::Escape);
        Input::ReleaseKey(Key::Escape);
    }
    Run(2.f * kFrame * static_cast<float>(times));
}

void Monkey::LeaveAndReturn()
{
    Note("leaves the game and comes back");
    m_Drive.Game().Pause(true);
    // The clock moves while the game is paused, so it meets the new time on coming back. The most
    // is 200000 s, a little over two days.
    if (Chance(20)) // for hours, or days
        Clock::Set(Clock::Now().AddSeconds(Any(60.f, 200000.f)));
    m_Drive.Game().Pause(false);
    Run(kFrame);
}

void Monkey::Run(float seconds)
{
    // The callback never ends the run by itself, so the whole time passes, and at least one frame
    // of it.
    m_Drive.RunUntil(
        [this] {
            m_Referee.Look();
            return false;
        },
        std::max(seconds, kFrame));
}

// He is told what he knows. A text that changes by it was out of date, and so may be what it sells.
void Monkey::HearOldNews()
{
    constexpr float kAllStandsStill = 1.f; // seconds
    Run(kAllStandsStill);
    // Asked after the wait, as a change of scene may have begun during it.
    if (!GameManager::Instance || GameManager::Instance->IsChangingScene())
        return;
    // No frame runs between the two readings, so a difference comes from the events and not from
    // an animation or a countdown.
    const std::vector<std::string> before = ReadTexts();
    for (const EventName news : std::initializer_list<EventName>{
             "UpdateShopInfo", "UpdateGold", "UpdateDiamond", "UpdateStar", "UpdateLife", "UpdatePreBooster",
             "UpdateTickets", "UpdateCardInfo", "UpdateText"})
        EventManager::TriggerEvent(news);
    const std::vector<std::string> after = ReadTexts();
    // The lists may differ in length, so either side may be at its end; "nothing" stands for that
    // side. A text that appears or vanishes fails as well as one that changes.
    const auto [old, now] = std::ranges::mismatch(before, after);
    if (old != before.end() || now != after.end())
        throw StepFailed{"a text was out of date: " + (old != before.end() ? *old : "nothing") +
                         "\n    and now " + (now != after.end() ? *now : "nothing")};
}

// --- Whether he gets on.

void Monkey::LookForWayOn()
{
    // HasMovedOn comes first because it also keeps m_Where up to date. The chance of 2 % lets him
    // search before his patience has run out.
    if (HasMovedOn() || IsFlying() || (GameTime::RealNow() < m_ThereSince + kPatience && !Chance(2)))
        return;
    TryEverything();
    m_ThereSince = GameTime::RealNow();
}

// Not a mere question: a new place is stored and its time starts again, so a second call at once
// says no.
bool Monkey::HasMovedOn()
{
    const std::string where = WhereHeIs();
    if (where == m_Where)
        return false;
    m_Where = where;
    m_ThereSince = GameTime::RealNow();
    return true;
}

std::string Monkey::WhereHeIs() const
{
    if (!GameManager::Instance || !GUIManager::Instance)
        return "";
    std::string where = GameManager::Instance->GetScenename();
    // Scene, visible popups and platform card together make the place, so opening or closing a
    // popup counts as getting on.
    for (const Ref<UICanvas>& popup : GUIManager::Instance->CurrentOpenedPopup())
        if (popup && popup->GetObject().IsActiveInScene())
            where += " " + popup->GetObject().Name();
    if (const auto* card = FindComponent<PlatformCard>())
        where += " " + card->GetObject().Name();
    return where;
}

int Monkey::ValueOfPurse()
{
    if (!ProfileManager::Instance)
        return 0;
    const PlayerProfile& player = Profile();
    return player.GetGold() + player.GetGem() + player.GetFreeSpin() + player.GetRemainingSpinTime();
}

// By taps alone: not everybody knows the back key. In another order each time, as one thing may lie over the others.
void Monkey::TryEverything()
{
    constexpr float kAnswer = 1.5f; // seconds
    const double start = GameTime::RealNow();
    Note("tries everything");
    // The answer doesn't matter here. The call takes in the present place, so that later ones tell
    // only what the taps have changed.
    HasMovedOn();
    std::string tried;
    const int spent = ValueOfPurse();
    // Who buys something isn't stuck, be it one turn of the lucky wheel after the other.
    const auto isGettingOn = [&] { return HasMovedOn() || IsFlying() || ValueOfPurse() != spent; };
    while (GameTime::RealNow() < start + 3. * kPatience) {
        // Many frames pass while the list is worked through, and a tap may remove other targets.
        // So it holds Refs, and each is looked at again before its turn.
        std::vector<Ref<Object>> targets;
        for (Object* target : FindTargets())
            targets.emplace_back(target);
        std::shuffle(targets.begin(), targets.end(), m_Chance);
        for (const Ref<Object>& target : targets) {
            if (!target || !target->IsActiveInScene())
                continue;
            // Noted before the tap, after which the object may be gone.
            tried += "\n      " + PathOf(*target);
            Tap(PlaceOf(*target));
            Run(kAnswer);
            if (isGettingOn())
                return;
        }
        // For screens that go on at any touch. If there are no targets, this is also what lets
        // time pass in the loop.
        Tap({0.5f, 0.5f});
        tried += "\n      the middle";
        Run(kAnswer);
        if (isGettingOn())
            return;
    }
    throw StepFailed{"no tap leads on from " + m_Where + ":" + tried};
}

// --- What he sees.

std::vector<Object*> Monkey::FindTargets() const
{
    std::vector<Object*> found;
    for (Object* canvas : Elements::TopCanvases())
        Elements::Walk(*canvas, ElementFrame::OfTop(*canvas),
                       [&found](Object& object, const ElementFrame& frame) {
                           // A way to a match is entered four times: beside ten other buttons it
                           // is drawn in 4 of 14 cases.
                           if (frame.touchable && object.Get<TouchTarget>() && !IsExit(object))
                               found.insert(found.end(), IsWayToMatch(object) ? 4 : 1, &object);
                           return frame.touchable;
                       });
    // Taps go to the middle of a target, so it is dropped if that point is out of view or if
    // something else would answer there.
    std::erase_if(found, [](Object* target) {
        const Vector2 place = PlaceOf(*target);
        return !Rect{0.f, 0.f, 1.f, 1.f}.Contains(place) ||
               Answering(Camera::ViewToWorld(place).XY()) != target;
    });
    return found;
}

// With their colours: a price that he can't pay is red.
std::vector<std::string> Monkey::ReadTexts()
{
    std::vector<std::string> texts;
    World::Get().ForEach(
        [&texts](Object& object) {
            if (const Text* text = object.Get<Text>())
                texts.push_back(PathOf(object) + " \"" + text->m_Text + "\" in " + ToText(text->m_Color.r) +
                                " " + ToText(text->m_Color.g) + " " + ToText(text->m_Color.b));
        },
        false);
    return texts;
}

Vector2 Monkey::PlaceOf(const Object& target)
{
    // From the middle of its own rectangle to the world and on to the view, where 0 to 1 spans the
    // screen. The target needs a layout.
    return Camera::WorldToView(target.ToWorld(target.GetLayout()->LocalRect().Center()).XY()).XY();
}

void Monkey::Note(std::string what)
{
    constexpr std::size_t kKept = 12;
    // m_Where is the place as HasMovedOn last saw it, so a deed may still carry the name of the
    // screen before.
    std::string line =
        ToText(static_cast<float>(GameTime::RealNow())) + " s, " + m_Where + ": " + std::move(what);
    Log::Info("monkey " + line);
    m_Deeds.push_back(std::move(line));
    if (m_Deeds.size() > kKept)
        m_Deeds.pop_front();
}

std::string Monkey::Tell() const
{
    std::string text = "before that:";
    for (const std::string& deed : m_Deeds)
        text += "\n      " + deed;
    return text;
}

// The count has to be above 0.
int Monkey::Any(int count)
{
    return static_cast<int>(m_Chance() % static_cast<unsigned>(count));
}

// In 10000 steps, with both ends possible: from 0.2 to 5, a draw of 5000 gives 2.6.
float Monkey::Any(float low, float high)
{
    return low + (high - low) * static_cast<float>(Any(10001)) / 10000.f;
}
