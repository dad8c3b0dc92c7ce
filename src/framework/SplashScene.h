// The first thing on the screen: the studio's sign, for a second. Then the managers' scene follows. Behind the sign the
// pictures are read that the player sees next.
#pragma once

#include "engine/scene/Component.h"

class SplashScene : public Component
{
public:
    void OnStart() override;
    void Describe(Fields& fields) override;

    std::vector<std::string> m_ReadsAhead; // folders of pictures

private:
    Routine LeadOn();
};
