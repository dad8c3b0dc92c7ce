// The screen manager. It knows every screen by its id, makes a popup from its template when it is first asked for,
// keeps the open panels and the stack of open popups, and answers the phone's back key. It survives all scene changes
// together with the loading screen below it.
#pragma once

#include "framework/UICanvas.h"

#include <map>
#include <vector>

class Button;

class GUIManager : public Component
{
public:
    static inline Ref<GUIManager> Instance;

    // The picture gets 1080 lines at most.
    static void LimitScreen();

    // --- Screens by id.

    void RegisterUI(UICanvas* screen);
    // True when it was the one known by its id.
    bool RemoveUICanvas(const UICanvas* screen);
    // The live screen, made from its template when there is none; none for ids without a template.
    UICanvas* GetUICanvasByID(UIID id);
    template <class T>
    T* GetScreen(UIID id)
    {
        return dynamic_cast<T*>(GetUICanvasByID(id));
    }
    static Object* GetPrefab(UIID id);
    // After a scene change: new popups go under the scene's "MainCanvas".
    void FindMainCanvas();
    Object* GetMainCanvas() const { return m_MainCanvas; }
    UICanvas* GetIAPPopup() { return GetUICanvasByID(UIID::InApp); }

    // --- Panels.

    void ShowUIPanel(UIID id) { ShowUIPanel(GetUICanvasByID(id)); }
    void ShowUIPanel(UICanvas* panel);
    void HideUIPanel(UIID id) { HideUIPanel(GetUICanvasByID(id)); }
    void HideUIPanel(UICanvas* panel);
    void ShowPanelMainButtons(bool show);
    void ShowLoading(bool show);
    void ClearAllOpenedPanelList() { m_CurrentOpenPanel.clear(); }

    // --- Popups. With `closePrevious` the popup beneath hides until this one closes.

    void ShowUIPopup(UICanvas* popup, bool closePrevious);
    void ShowUIPopup(UIID id, bool closePrevious);
    // Shows it when it has read what to show: in its operation "Setup", which may want to know a number, such as that
    // of a page. False when there is no such screen.
    bool OpenUIPopup(UIID id, bool closePrevious, int setup = 0);
    void ShowUIPopup(UICanvas* popup, Vector3 position, bool closePrevious);
    void HideUIPopup(UICanvas* popup, bool isClosed, bool openPrevious);
    void HideUIPopup(UIID id, bool isClosed) { HideUIPopup(GetUICanvasByID(id), isClosed, true); }
    void HideUIPopupImmediate(UICanvas* popup);
    void HideUIPopupAndOpenOther(UICanvas* hidden, UICanvas* shown);
    void HideAllUIPopup();
    void ShowPreviousPopup();
    // Slides one in and the other out.
    void SwitchPopup(UICanvas* incoming, UICanvas* outgoing, bool rightToCenter);
    UICanvas* GetCurrentPopup();
    std::vector<Ref<UICanvas>>& CurrentOpenedPopup() { return m_CurrentOpenedPopup; }
    void AddOpenedCanvas(UICanvas* popup);
    void RemoveOpenedCanvas(const UICanvas* popup);
    void CleanOpenPopup();
    void ClearAllOpenedPopupList() { m_CurrentOpenedPopup.clear(); }
    void RemoveMainPopups();
    // The popups of the main menu's button bar call these when they open and close: in a match the bar is there only for
    // them.
    void OnMainPopupOpened();
    void OnMainPopupClosed();

    // --- Back key, buttons and shortcuts.

    // The back key does nothing while anybody holds it. A holder that is gone holds no longer.
    void HoldBackkey(const Component* holder, bool hold);
    bool IsBackkeyHeld();
    // Click sound and press effect, then the action. Several may stand on one button.
    static void AddClickEvent(Button* button, std::function<void()> callback);
    void OpenIAPPopup(ShopPage page, bool closePrevious = true); // the store
    void OpenGoldShop();
    void OpenGemShop();
    void ShowAskOpenShop();
    void ShowAskOpenGemShop();
    void ShowAskOpenGoldShop();
    void UpdateUIMainFunctionIngame();

    Ref<Object> m_PanelMainButton; // the main menu's button bar puts itself here
    Ref<Object> m_HUDInfo; // what screens show above a match, such as the money; its panel puts it here
    Ref<Object> m_PopupLoading;

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    Routine LoadInitScene();
    void ReadBackKey();

    std::map<int, Ref<UICanvas>> m_GUIMap;
    std::vector<Ref<UICanvas>> m_CurrentOpenedPopup; // the last one is on top
    std::vector<Ref<UICanvas>> m_CurrentOpenPanel;
    std::vector<Ref<const Component>> m_BackkeyHolders;
    Ref<Object> m_MainCanvas;
    bool isLoadInitScene = false;
};
