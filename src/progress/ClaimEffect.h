// What a player claims or wins is his at once, and saved together with the claim: nothing that comes between can lose it or
// pay it twice. Only its show takes time: a burst, and icons that fly to the counters, which grow as the icons arrive.
//
//     if (quest.GetStatus() != 1)
//         return; // a second tap may come before the button is off
//     ClaimEffect::Pay(Item::GOLD, 500, [&] { quest.Claim(); PayFor(quest); }).Fly(button.Position(), "daily_quest");
#pragma once

#include "config/GameTypes.h"
#include "engine/core/Vector.h"

#include <functional>
#include <memory>
#include <string>

class ClaimEffect
{
public:
    // So much is about to be paid: its counter waits for the icons, or for this to be gone.
    ClaimEffect(Item item, int amount);
    // The whole of it, with its sound: `pay` marks the claim and gives the reward.
    static ClaimEffect Pay(Item item, int amount, const std::function<void()>& pay);
    // From this place of the world. The source is for the statistics of what players get, and may be empty. `landed` runs
    // with the first icon's arrival, or when none could fly.
    void Fly(Vector3 from, const std::string& source = {}, std::function<void()> landed = {});

    // Paid, but still on its way: counters don't show it yet.
    static int UnderWay(Item item);

private:
    class Flight;
    std::shared_ptr<Flight> m_Flight;
};
