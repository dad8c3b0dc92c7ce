// Asks the player for the name that others see in online matches. It may be changed once.
#pragma once

#include "framework/UICanvas.h"

#include <vector>

class InputField;
class Text;

class PopupRegisterName : public UICanvas
{
public:
    void SaveName();
    bool CheckSensitiveWord(const std::string& name) const; // true when nothing is wrong with it
    void OnCloseClicked();

    void OnCreate() override;
    void OnStart() override;
    void Describe(Fields& fields) override;

private:
    Routine Store(std::string name);

    Ref<InputField> pvpPlayerName;
    Ref<Text> txt_alert;
    std::vector<std::string> SentiWords;
};
