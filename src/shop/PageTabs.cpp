#include "shop/PageTabs.h"

#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"

REGISTER_COMPONENT(PageTabs);

void PageTabs::Describe(Fields& fields)
{
    fields("Tabs", m_Tabs)("Pages", m_Pages)("On", m_On)("Off", m_Off);
}

void PageTabs::Open(int page)
{
    for (int i = 0; i < std::ssize(m_Pages); ++i) {
        m_Pages[i]->SetActive(i == page);
        m_Tabs[i]->m_Sprite = i == page ? m_On : m_Off;
    }
}
