#include "combat/HpBarManager.h"

#include "combat/HPBar.h"
#include "engine/data/Fields.h"
#include "engine/scene/World.h"

REGISTER_COMPONENT(HpBarManager);

void HpBarManager::OnCreate()
{
    Instance = this;
}

void HpBarManager::Init(int amount)
{
    for (int i = 0; i < amount; ++i)
        m_FreeHpBarList.push_back(MakeBar());
}

Object* HpBarManager::MakeBar()
{
    Object* bar = Instantiate("HpBar", {.parent = &GetObject(), .active = false});
    if (!bar) {
        bar = &NewObject("HpBar", &GetObject());
        bar->Add<HPBar>();
        bar->SetActive(false);
    }
    return bar;
}

Object* HpBarManager::PullHpBar(int size)
{
    Object* bar = nullptr;
    while (!bar && !m_FreeHpBarList.empty()) {
        bar = m_FreeHpBarList.front();
        m_FreeHpBarList.pop_front();
    }
    if (!bar)
        bar = MakeBar();
    const float step = static_cast<float>(size);
    const float width = step * 0.5f + m_MinX + (size == static_cast<int>(CharacterSize::LARGE) ? 1.f : 0.f);
    bar->SetLocalScale({width, step * 0.05f + m_MinY, width});
    bar->SetActive(true);
    m_CurrentHpBarList.push_back(bar);
    return bar;
}

void HpBarManager::HideAll()
{
    for (const Ref<Object>& bar : m_CurrentHpBarList)
        if (bar)
            bar->SetActive(false);
}

bool HpBarManager::PushHpBar(Object* bar)
{
    if (!bar || std::erase(m_CurrentHpBarList, bar) == 0)
        return false;
    bar->SetActive(false);
    m_FreeHpBarList.push_back(bar);
    return true;
}

void HpBarManager::Describe(Fields& fields)
{
    fields("MinX", m_MinX)("MinY", m_MinY);
}
