// Effects by the path of their template, out of a Pool for each. Who hides one gives it back.
#pragma once

#include <map>

#include "framework/QuesselInstanceMono.h"

class Pool;

class QuesselResources : public QuesselInstanceMono<QuesselResources> {
  public:
    // In places and turns of its parent.
    Ref<Object> Show(const std::string& pathName, Vector3 pos = {}, Quaternion rot = {},
                     const Ref<Object>& parentTrans = nullptr, Vector3 scale = Vector3::one);
    void Clear();   // forgets the pools; what they gave stays
    void Delete();  // destroys that too

    void OnDestroy() override { Delete(); }

  private:
    std::map<std::string, Ref<Pool>> poolDic;
};
