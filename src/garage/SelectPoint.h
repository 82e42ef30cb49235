// The row of dots under a roster: which of its roles is shown.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Image;

class SelectPoint : public Component {
  public:
    void init(int index, int count);

    List<Ref<Image>> m_listNode;  // the first is the pattern of all
    float m_nodeInterval = 50;
    std::string m_spriteNodesEmpty, m_spriteNodesFill;
};
