/*
 * Keeps the pairs of proxies whose widened bounds overlap. Scenery lies in a tree and fighters in
 * a plain list; new partners are looked for between a proxy and scenery alone, so two fighters are
 * never paired. Moving a proxy only adds pairs, and calculateOverlappingPairs drops those that
 * have parted.
 */
#include "engine/physics/Neighbours.h"

#include <LinearMath/btAabbUtil2.h>

namespace {
// Who moves within this much room around it has the same neighbours as before.
constexpr float room = 0.5f;

template <class Visitor>
void VisitWithin(const btDbvt& tree, const btVector3& low, const btVector3& high, Visitor visit) {
    struct Policy : btDbvt::ICollide {
        Visitor& visit;
        explicit Policy(Visitor& visit) : visit(visit) {}
        void Process(const btDbvtNode* leaf) override {
            visit(*static_cast<btBroadphaseProxy*>(leaf->data));
        }
    } policy(visit);
    tree.collideTV(tree.m_root, btDbvtVolume::FromMM(low, high), policy);
}

bool Meet(const btBroadphaseProxy& a, const btBroadphaseProxy& b) {
    return TestAabbAgainstAabb2(a.m_aabbMin, a.m_aabbMax, b.m_aabbMin, b.m_aabbMax);
}
}  // namespace

btBroadphaseProxy* Neighbours::createProxy(const btVector3& low, const btVector3& high, int,
                                           void* owner, int group, int mask, btDispatcher*) {
    auto* const proxy = new Proxy(low, high, owner, group, mask);
    // Bullet's pair cache hashes and orders pairs by this number, so no two proxies may share one.
    proxy->m_uniqueId = ++numbers;
    if (group == fighterGroup)
        fighters.push_back(proxy);
    else
        proxy->leaf = scenery.insert(btDbvtVolume::FromMM(low, high), proxy);
    // The leaf has to exist by now: Place widens it, and tells scenery from fighters by it.
    Place(*proxy, low, high);
    return proxy;
}

void Neighbours::destroyProxy(btBroadphaseProxy* gone, btDispatcher* dispatcher) {
    auto* const proxy = static_cast<Proxy*>(gone);
    // Pairs point to the proxy, so they go before it is deleted.
    pairs.removeOverlappingPairsContainingProxy(proxy, dispatcher);
    if (proxy->leaf)
        scenery.remove(proxy->leaf);
    else
        std::erase(fighters, proxy);
    delete proxy;
}

void Neighbours::setAabb(btBroadphaseProxy* proxy, const btVector3& low, const btVector3& high,
                         btDispatcher*) {
    const btDbvtVolume before = btDbvtVolume::FromMM(proxy->m_aabbMin, proxy->m_aabbMax);
    // Bounds from 0 to 1 are stored as -0.5 to 1.5. A move by 0.4 stays inside and costs nothing
    // more; one by 0.6 leaves them and looks for partners again.
    if (!before.Contain(btDbvtVolume::FromMM(low, high)))
        Place(*static_cast<Proxy*>(proxy), low, high);
}

void Neighbours::Place(Proxy& proxy, const btVector3& low, const btVector3& high) {
    const btVector3 around(room, room, room);
    proxy.m_aabbMin = low - around;
    proxy.m_aabbMax = high + around;
    if (proxy.leaf) {
        btDbvtVolume volume = btDbvtVolume::FromMM(proxy.m_aabbMin, proxy.m_aabbMax);
        scenery.update(proxy.leaf, volume);
        // Fighters are not in the tree, so scenery that moves has to go through their list.
        for (Proxy* const fighter : fighters)
            if (Meet(proxy, *fighter)) pairs.addOverlappingPair(&proxy, fighter);
    }
    VisitWithin(scenery, proxy.m_aabbMin, proxy.m_aabbMax, [&](btBroadphaseProxy& other) {
        // The tree finds scenery itself too, which must not be paired with itself. The cache does
        // not add a known pair again.
        if (&other != &proxy) pairs.addOverlappingPair(&proxy, &other);
    });
}

// These are the widened bounds, not the ones last given to setAabb.
void Neighbours::getAabb(btBroadphaseProxy* proxy, btVector3& low, btVector3& high) const {
    low = proxy->m_aabbMin;
    high = proxy->m_aabbMax;
}

void Neighbours::rayTest(const btVector3& from, const btVector3& to, btBroadphaseRayCallback& visit,
                         const btVector3& low, const btVector3& high) {
    btVector3 first = from, last = from;
    first.setMin(to);
    last.setMax(to);
    // Visits the scenery in the whole box around the ray: one from (0, 0, 0) to (10, 0, 10) covers
    // the full square. The visitor has to do the exact test.
    aabbTest(first + low, last + high, visit);
}

void Neighbours::aabbTest(const btVector3& low, const btVector3& high,
                          btBroadphaseAabbCallback& visit) {
    VisitWithin(scenery, low, high, [&](btBroadphaseProxy& proxy) { visit.process(&proxy); });
}

void Neighbours::calculateOverlappingPairs(btDispatcher* dispatcher) {
    struct : btOverlapCallback {
        bool processOverlap(btBroadphasePair& pair) override {
            return !Meet(*pair.m_pProxy0, *pair.m_pProxy1);  // then it is forgotten
        }
    } parted;
    pairs.processAllOverlappingPairs(&parted, dispatcher);
}

void Neighbours::getBroadphaseAabb(btVector3& low, btVector3& high) const {
    low = btVector3(-1, -1, -1) * BT_LARGE_FLOAT;
    high = -low;
}
