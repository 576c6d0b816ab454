// The way to a new build: the list of the player's drawings, and then the dialog of the one that is picked.
#pragma once
#include <optional>

#include "ui/framework/replies.h"
#include "ui/screens/shipyard/workshop/build_dialog.h"

namespace wire {
struct GetBuildRequire;
struct GetBuildRequireResult;
struct GetDrawingsResult;
}  // namespace wire

namespace shipyard {

class Drawings : public ScreenPart {
public:
    static constexpr int OF_SHIPS = 0, OF_EQUIPMENT = 1;  // the server's types of drawings

    explicit Drawings(UIBasicLayer& yard);

    void ask(ThingKind kind);  // only with the city's licence
    void close();

private:
    static const ReplyTable<Drawings> replies;

    bool isWanted = false;  // from the asking until the list closes
    std::vector<Drawing> drawings;
    std::optional<Drawing> picked;
    BuildDialog dialog{screen};

    void drawingsCame(const wire::GetDrawingsResult& reply);
    void updateShipAndEquipDrawing(bool showsAll);
    void pick(int index);
    void requirementsCame(const wire::GetBuildRequireResult& reply, const wire::GetBuildRequire& asked);
};

}  // namespace shipyard
