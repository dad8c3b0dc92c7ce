// A pack of several things, as a wide row of the store. It leads to the pack's own popup, where it is sold.
#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <string>

class Picture;
class Text;
struct IAPPackage;

class UIIAPPackage : public Component
{
public:
    void SetView(IAPPackage& product, std::function<void()> onOpen);
    // Closed, it can't be had until then.
    void UpdateTextCoolDown(const std::string& text, bool isOpen);
    void OnIAP();

    void Describe(Fields& fields) override; // the names below without m_

private:
    std::function<void()> m_OnOpenCallback;
    Ref<Picture> m_ImagePack;
    Ref<Text> m_Title, m_Description, m_Price, m_Percent, m_VipPoint, m_CoolDown;
    Ref<Object> m_SaleMark, m_Contents, m_ContentItem, m_ButtonBuy;
};
