// Components that take a step each frame, in the order in which they came to work. Any of them may leave or
// come while the others take theirs; who comes then begins in the next frame.
#pragma once

#include <algorithm>
#include <vector>

template <class T>
class RunningList
{
public:
    void Add(T* item) { m_Items.push_back(item); }
    void Remove(T* item) { std::replace(m_Items.begin(), m_Items.end(), item, static_cast<T*>(nullptr)); }
    template <class Step>
    void ForEach(Step step)
    {
        std::erase(m_Items, nullptr);
        const std::size_t count = m_Items.size();
        for (std::size_t i = 0; i < count; ++i)
            if (T* item = m_Items[i])
                step(*item);
    }

private:
    std::vector<T*> m_Items;
};
