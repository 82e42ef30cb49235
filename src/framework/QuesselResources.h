// Effects by the path of their template, out of a Pool for each. Who hides one gives it back.
#pragma once

#include <map>

#include "framework/QuesselInstanceMono.h"

class Pool;

class QuesselResources : public QuesselInstanceMono<QuesselResources> {
  public:
    // In places and turns of its parent; what is not given is as in the template.
    Ref<Object> Show(const std::string& pathName);
    Ref<Object> Show(const std::string& pathName, Vector3 pos);
    Ref<Object> Show(const std::string& pathName, Vector3 pos, Quaternion rot);
    Ref<Object> Show(const std::string& pathName, const Ref<Object>& parentTrans, Vector3 pos,
                     Quaternion rot, Vector3 scale);
    void Clear();   // forgets the pools; what they gave stays
    void Delete();  // destroys that too

    void OnDestroy() override { Delete(); }

  private:
    std::map<std::string, Ref<Pool>> poolDic;
};
