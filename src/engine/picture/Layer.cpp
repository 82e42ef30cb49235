#include "engine/picture/Layer.h"

namespace {
std::vector<Layer*> all;
}  // namespace

Layer::Layer() {
    all.push_back(this);
}

Layer::~Layer() {
    std::erase(all, this);
}

std::vector<Layer*> Layer::InOrder() {
    std::vector<Layer*> layers;
    for (Layer* const layer : all)
        if (layer->IsActive()) layers.push_back(layer);
    std::stable_sort(layers.begin(), layers.end(),
                     [](const Layer* a, const Layer* b) { return a->order < b->order; });
    return layers;
}
