/*
 * Sorts the shown layers and draws them from back to front, with the remnants of hidden ones in
 * between. LeaveBehind keeps the remnants sorted by order, and DrawAll walks through both lists
 * side by side, so the layers it gets must come sorted from InOrder.
 */
#include "engine/picture/Layer.h"

BIND(Layer, Component) {
    FIELDS(order, isRealTime);
}

namespace {
std::vector<Layer*> all;

struct Remnant {
    int order;
    std::function<bool()> draw;
};
std::vector<Remnant> remnants;  // by order

// The order, then the places among siblings from the root down: of two with the same order, the one
// that comes later in the tree stands in front.
std::vector<int> PlaceOf(const Layer& layer) {
    // A layer of order 5 on the second child of the first root gives {5, 0, 1} if places count
    // from 0. Its parent's {5, 0} is the beginning of that and sorts before it, so parents are
    // drawn behind their children.
    std::vector<int> places;
    for (const Object* each = &layer.object; each; each = each->Parent().Get())
        places.push_back(each->PlaceAmongSiblings());
    places.push_back(layer.order);
    std::reverse(places.begin(), places.end());
    return places;
}
}  // namespace

Layer::Layer() {
    if (all.empty()) remnants.clear();  // of a world that has ended
    all.push_back(this);
}

Layer::~Layer() {
    std::erase(all, this);
}

float Layer::PassedFor(const Object& object) {
    if (Clock::deltaTime == Clock::unscaledDeltaTime) return Clock::deltaTime;
    // One real-time layer anywhere above is enough, even if a nearer one is not.
    for (const Object* each = &object; each; each = each->Parent().Get())
        if (const Ref<Layer> layer = each->Get<Layer>(); layer && layer->isRealTime)
            return Clock::unscaledDeltaTime;
    return Clock::deltaTime;
}

std::vector<Layer*> Layer::InOrder() {
    std::vector<std::pair<std::vector<int>, Layer*>> placed;
    for (Layer* const layer : all)
        if (layer->IsActive()) placed.emplace_back(PlaceOf(*layer), layer);
    std::sort(placed.begin(), placed.end());
    std::vector<Layer*> layers;
    for (const auto& [place, layer] : placed) layers.push_back(layer);
    return layers;
}

void Layer::LeaveBehind(int order, std::function<bool()> draw) {
    // Behind those of the same order, so that what was left later covers the earlier.
    const auto place =
        std::upper_bound(remnants.begin(), remnants.end(), order,
                         [](int wanted, const Remnant& remnant) { return wanted < remnant.order; });
    remnants.insert(place, {order, std::move(draw)});
}

void Layer::DrawAll(const std::vector<Layer*>& inOrder) {
    size_t drawn = 0;
    const auto drawRemnants = [&](int below) {
        // A remnant of order 3 waits until the first layer of order 4 or more. Finished ones are
        // only marked here, as erasing them would shift the places that `drawn` counts.
        for (; drawn < remnants.size() && remnants[drawn].order < below; ++drawn)
            if (!remnants[drawn].draw()) remnants[drawn].draw = nullptr;
    };
    for (Layer* const layer : inOrder) {
        drawRemnants(layer->order);
        Guard([&] { layer->Draw(); }, [&] { return layer->object.Path() + ", Draw"; });
    }
    drawRemnants(std::numeric_limits<int>::max());
    std::erase_if(remnants, [](const Remnant& remnant) { return !remnant.draw; });
}
