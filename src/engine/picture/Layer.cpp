#include "engine/picture/Layer.h"

BIND(Layer, Component) {
    FIELD(order);
}

namespace {
std::vector<Layer*> all;

// The order, then the places among siblings from the root down: of two with the same order, the one
// that comes later in the tree stands in front.
std::vector<int> PlaceOf(const Layer& layer) {
    std::vector<int> places;
    for (const Object* each = &layer.object; each; each = each->Parent().Get())
        places.push_back(each->PlaceAmongSiblings());
    places.push_back(layer.order);
    std::reverse(places.begin(), places.end());
    return places;
}
}  // namespace

Layer::Layer() {
    all.push_back(this);
}

Layer::~Layer() {
    std::erase(all, this);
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
