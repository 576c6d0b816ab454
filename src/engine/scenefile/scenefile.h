// Views read from scene files; README.md beside this file describes the format. A file is parsed once, and
// each load builds a fresh tree from it. Main thread only.
#pragma once
#include <string>
#include <vector>

#include "engine/ui/widget.h"

// The root of a loaded file: a plain node as large as its main widget.
class View : public Node {
public:
    explicit View(Widget* main);

    Widget* main() const;  // the file's first widget: look up from there

private:
    WeakPtr<Widget> mainWidget;
};

class SceneFile {
public:
    static RefPtr<View> load(const std::string& path);  // null, and logged once, when missing or broken

    // What is wrong with the file, such as unknown words and templates. load() logs these and goes on.
    static std::vector<std::string> problems(const std::string& path);
};
