// A model with several forms, of which one shows.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class DeformationAnima : public Component {
  public:
    void SetDeformationAnima(int index);  // nothing changes for a form that it does not have

    List<Ref<Object>> formAniObjs;
};
