/*
 * Lays out `count` dots around the middle and fills the one at `index`.
 */
#include "garage/SelectPoint.h"

#include "engine/screens/Image.h"
#include "ui/UiMgr.h"

BIND(SelectPoint, Component) {
    FIELDS(m_listNode, m_nodeInterval, m_spriteNodesEmpty, m_spriteNodesFill);
}

void SelectPoint::init(int index, int count) {
    if (m_listNode.IsEmpty()) return;
    Object& pattern = m_listNode[0]->object;
    // The list grows but doesn't shrink; dots beyond `count` are hidden and used again later.
    while (m_listNode.Count() < count)
        m_listNode.Add(Object::Copy(pattern, pattern.Parent())->Get<Image>());
    for (int i = 0; i < m_listNode.Count(); ++i) {
        Object& dot = m_listNode[i]->object;
        dot.SetActive(i < count);
        // Four dots at an interval of 50 stand at -75, -25, 25 and 75.
        const float fromMiddle = static_cast<float>(i) - static_cast<float>(count - 1) / 2;
        dot.SetLocalPosition({m_nodeInterval * fromMiddle, 0, 0});
        UiMgr::SetSpriteCustom(m_listNode[i], i == index ? m_spriteNodesFill : m_spriteNodesEmpty);
    }
}
