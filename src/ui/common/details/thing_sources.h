// Where a thing can be had, from SDGetSpecialPath and SDGetPath, and the window that lists it.
#pragma once
#include <string>
#include <vector>

#include "ui/common/details/detail_view.h"

struct ThingSource {
    std::string title, description;  // keys
};

// What neither table knows has one entry, which says so.
std::vector<ThingSource> sourcesOf(DetailView::Source table, int id);

void showSourcesOf(DetailView::Source table, int id);
