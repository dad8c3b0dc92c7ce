// A kind of card: what it does, what it gives in all, and its three levels.
#pragma once

#include "engine/scene/Component.h"

#include <vector>

class Text;
class UICard;
struct CardInfo;

class CardElement : public Component
{
public:
    void Setup(const CardInfo& kind);
    void UpdateContent();
    // With its unit: "12%". The magnet's reach is kept in tens of metres.
    static std::string ValueOf(const CardInfo& kind, float value);

    void Describe(Fields& fields) override;

private:
    const CardInfo* m_Kind = nullptr;
    std::vector<Ref<UICard>> m_MyCards;
    Ref<Text> _txtName, _txtDes, _txtTotal;
};
