// The animations of a scene file, at 60 frames a second. Run one on any node above the file's widgets, and
// play a range: it finds the nodes by name, and changes only what has key frames there. It stays on its node
// after the end, ready to play again, until the node's clean-up.
#pragma once
#include <memory>
#include <string>

#include "engine/actions/actions.h"
#include "engine/ui/callback.h"

struct Blueprint;
struct Clip;

class Timeline : public Action {
public:
    static RefPtr<Timeline> of(const std::string& path);  // null when the file is missing or broken

    explicit Timeline(std::shared_ptr<const Blueprint> file);

    // As node.run(), but what it plays shows from now on and not only from the next frame. So widgets that
    // are to come in are not first seen, and touched, where they end.
    void runOn(Node& node);

    void play(int first, int last, bool loop);
    void play(std::string_view name, bool loop);  // a name that the file lacks lasts half a second
    void pause();
    bool playing() const;

    int frame() const;
    void setFrame(int frame);

    void onEnd(std::function<void()> handler);  // of each round

    void start(Node& node) override;
    double step(Node& node, double seconds) override;
    double duration() const override;
    RefPtr<Action> copy() const override;

private:
    void begin(Clip clip, bool loop);
    void seek(int frame);
    void pose() const;

    std::shared_ptr<const Blueprint> file;
    std::shared_ptr<const Clip> range;
    WeakPtr<Node> root;
    Callback<> ended;
    double position = 0;  // in frames
    bool isPlaying = false, loops = false, needsPose = false;
};
