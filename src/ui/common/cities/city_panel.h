// A panel that stands alone over a city: once added, it asks the server for what it shows, opens its view
// and hears its own buttons and replies. It ends with that view, or when there is nothing to show. The city
// owns it, and so hears from it through a function given at its creation.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class CityPanel : public UIBasicLayer {
protected:
    explicit CityPanel(const char* file) : file(file) {}

    // Null without the scene file: the panel has ended then.
    Widget* open() {
        Widget* view = openView(file);
        if (!view) close();
        return view;
    }

    Widget* view() const { return getViewRoot(file); }

    void close() {
        closeView(file);
        remove();
    }

    const char* const file;
};
