// A question or a page of the platform, above everything else: whether to leave, whether to pay, a video's place. A phone's
// platform brings its own; these stand in on the desktop. It stays when scenes change, and has the back key for itself.
#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <string>

class Button;
class InputField;
class Picture;
class Text;

class PlatformCard : public Component
{
public:
    // One action for each of the template's buttons, in their order; the back key is the last one's. It runs when the card
    // has gone.
    static PlatformCard* Ask(std::string_view templateName, std::vector<std::function<void()>> answers);
    void Answer(int choice);
    void AnswerBeyondButtons(); // the action after theirs

    void Show(const std::string& title, const std::string& words);
    std::string Typed() const; // into its input field

    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;
    void OnOpened() {}
    void OnClosed();

private:
    std::vector<Ref<Button>> m_Buttons;
    Ref<Text> m_Title, m_Words;
    Ref<InputField> m_Input;
    std::vector<std::function<void()>> m_Answers;
    int m_Chosen = -1;
};

// Lets a card answer by itself, with the action after its buttons', when its time is over.
class CardTime : public Component
{
public:
    void OnFrame() override; // real time: the game may stand still
    void Describe(Fields& fields) override;

private:
    float m_Seconds = 5.f, m_Passed = 0.f;
    Ref<Picture> m_Bar;
};
