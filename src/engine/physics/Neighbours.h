// Tells Bullet who may touch whom: bodies near scenery, and scenery near scenery that moves. A
// crowd of fighters, who pass through each other, costs no more than its heads.
#pragma once

#include <btBulletDynamicsCommon.h>

#include <vector>

class Neighbours final : public btBroadphaseInterface {
  public:
    explicit Neighbours(int fighterGroup) : fighterGroup(fighterGroup) {}

    btBroadphaseProxy* createProxy(const btVector3& low, const btVector3& high, int shapeType,
                                   void* owner, int group, int mask,
                                   btDispatcher* dispatcher) override;
    void destroyProxy(btBroadphaseProxy* proxy, btDispatcher* dispatcher) override;
    void setAabb(btBroadphaseProxy* proxy, const btVector3& low, const btVector3& high,
                 btDispatcher* dispatcher) override;
    void getAabb(btBroadphaseProxy* proxy, btVector3& low, btVector3& high) const override;
    // These two find scenery alone.
    void rayTest(const btVector3& from, const btVector3& to, btBroadphaseRayCallback& visit,
                 const btVector3& low, const btVector3& high) override;
    void aabbTest(const btVector3& low, const btVector3& high,
                  btBroadphaseAabbCallback& visit) override;
    void calculateOverlappingPairs(btDispatcher* dispatcher) override;
    btOverlappingPairCache* getOverlappingPairCache() override { return &pairs; }
    const btOverlappingPairCache* getOverlappingPairCache() const override { return &pairs; }
    void getBroadphaseAabb(btVector3& low, btVector3& high) const override;
    void printStats() override {}

  private:
    struct Proxy : btBroadphaseProxy {
        using btBroadphaseProxy::btBroadphaseProxy;
        btDbvtNode* leaf = nullptr;  // of scenery
    };
    void Place(Proxy& proxy, const btVector3& low, const btVector3& high);

    const int fighterGroup;
    int numbers = 0;
    btDbvt scenery;
    std::vector<Proxy*> fighters;
    btHashedOverlappingPairCache pairs;
};
