/*
 * Turns taps on the battle's controls into a pause, a strategy or an order for the selected ship.
 * An order is given in two moves: a button sets the pending kind and holds the battle, then a
 * place, a target or a cancel goes through endOrdering, which clears it and lets the battle go on
 * unless the player has paused. Apart from the taps, follow compares the ship's current order with
 * the marks on show and redraws them on a change. State must be set before PlayAmin, which picks
 * its frames and the hold from it.
 */
#include "ui/screens/battle/orders.h"

#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"

namespace {

using Kind = Order::Kind;

constexpr Stretch BUTTONS_COME = {325, 340}, BUTTONS_GO = {500, 511}, PAUSE_BEGINS = {470, 480},
                  PAUSE_ENDS = {485, 496};

// The title that says that the battle stands still comes and goes with these, unless the pause keeps it.
struct Motion {
    // Which one plays depends on the player's own pause. It cannot be switched during an order, so
    // the beginning and the end use the same column.
    Stretch running, paused;
};

constexpr Motion PICKING_BEGINS = {{350, 365}, {370, 385}}, PICKING_ENDS = {{405, 416}, {530, 541}};
constexpr Motion PLACING_BEGINS = {{420, 430}, {435, 445}}, PLACING_ENDS = {{450, 461}, {550, 561}};

constexpr const char *ORDER_BUTTONS = "node_btn", *PICK_PANEL = "node_selecttarget",
                     *CANCEL = "Node_1/button_cancel";
// HIDING names the timer that clears the panels after an order. A new order cancels it by this
// name.
constexpr const char *TARGET_PANEL = "panel_enemy_3_0", *HIDING = "hideOrderPanel";

// The word completes the names of the widgets: "atk" stands for button_atk, image_atk_1 and
// image_atk_2.
constexpr struct {
    Strategy strategy;
    const char *word, *caption;
} STRATEGIES[] = {
    {Strategy::free, "atk", "TIP_FIGHT_MODEL_FREE"},
    {Strategy::protect, "guard", "TIP_FIGHT_MODEL_PROTECT"},
    {Strategy::focus, "snipe", "TIP_FIGHT_MODEL_FOCUS"},
};

// For handlers listed with Sound::none. They call it once they know that the tap counts, so an
// ignored tap stays silent.
void click() {
    audio().vplayButtonEffect(Sound::click);
}

}  // namespace

// Those that do not always act sound by themselves.
const ButtonTable<BattleOrders> BattleOrders::buttons = {
    {"button_pause", &BattleOrders::togglePause, Sound::none},
    {"image_ship", &BattleOrders::selectShip, Sound::none},
    {"button_cancel", &BattleOrders::cancel, Sound::none},
    {"button_move", &BattleOrders::beginPlacing, Sound::none},
    {"button_fire", [](BattleOrders& self) { self.togglePicking(Kind::fire); }, Sound::none},
    {"button_bayonet", [](BattleOrders& self) { self.togglePicking(Kind::board); }, Sound::none},
    {"image_enemy_ship", &BattleOrders::pickTarget, Sound::none},
    {"button_atk", &BattleOrders::chooseStrategy},
    {"button_guard", &BattleOrders::chooseStrategy},
    {"button_snipe", &BattleOrders::chooseStrategy},
};

BattleOrders::BattleOrders(UIBasicLayer& hud, Widget* view, NavalBattle& battle, BattleCamera& camera)
    : ScreenPart(hud),
      view(view),
      m_pDirectNode(ui::find(view, "Node_direct")),
      m_pTargetHpBar(ui::find(ui::find(view, TARGET_PANEL), "progressbar_durable")),
      battle(battle),
      camera(camera) {
    use(buttons);
    for (int i = 0; i < MOST_SHIPS_A_SIDE; ++i) {
        hud.listenTo(ui::find(view, nameOfSlot("panel_player_", i) + "/image_ship"));
        hud.listenTo(
            ui::find(ui::find(view, PICK_PANEL), nameOfSlot("panel_enemy_", i) + "/image_enemy_ship"));
    }
    // Index 0 is selected from the start, so its mark is shown directly, without the motion and
    // the glide of select.
    ui::show(view, "panel_player_1/image_btn_on");
    // A fight may be taken up again without the flagship, and then the others may be anywhere.
    if (!battle.flagship() && !battle.share.myShips.empty())
        select(battle.share.myShips.front()->info._index);
    initMainStrategyButton(Strategy::free, true);
}

void BattleOrders::follow() {
    // The flag falls in setMainShipDied, so this happens once.
    if (m_bMainShipAlive && !battle.flagship()) setMainShipDied();

    // While a place is being chosen there is no ship here, so the marks become empty and the old
    // order's signs vanish.
    const NRBattleShip* ship = isPlacing() ? nullptr : battle.fleetShip(m_nSelectedShip);
    const NRBasicShip* target = ship ? battle.enemyShip(ship->order.targetIndex) : nullptr;
    Marks now;
    if (target) {
        now = {ship->order.kind, target->info._index};
        // Health changes while the marks stay equal, so the bar is set in every frame and not in
        // LockShipState.
        ui::setPercent(m_pTargetHpBar, "", target->hpPercent());
    } else if (ship && ship->order.isUnderWay() && m_pDirectNode) {
        now = {Kind::move};
        m_pDirectNode->setPosition(camera.toWindow(ship->position()));
        // A heading of 0 gives a rotation of 90, a heading of 90 gives 0, and 180 gives -90.
        m_pDirectNode->setRotation(90 - headingOf(ship->order.place - ship->position()));
    }
    // Stores the new marks and compares the old ones with them in one step, so the widgets are
    // touched only after a change.
    if (std::exchange(marks, now) != now) LockShipState();
}

void BattleOrders::LockShipState() {
    ui::show(view, {"image_light_move", "image_move_icon", "Node_direct"}, marks.kind == Kind::move);
    ui::show(view, "image_light_fire", marks.kind == Kind::fire);
    ui::show(view, "image_light_bayonet", marks.kind == Kind::board);
    // The current target is marked in the picking panel only if the kind being picked is the kind
    // of its order. A ship that fires at slot 2 shows no mark there while the player picks whom to
    // board.
    for (int i = 0; i < MOST_SHIPS_A_SIDE; ++i)
        ui::show(ui::find(view, PICK_PANEL), nameOfSlot("panel_enemy_", i) + "/image_btn_on",
            i == marks.target && (!isOrdering() || m_nPendingOrder == marks.kind));

    Widget* panel = ui::find(view, TARGET_PANEL);
    const NRBasicShip* target = battle.enemyShip(marks.target);
    ui::show(panel, "", target);
    if (!target) return;
    ui::setPosition(panel, "", marks.kind == Kind::fire ? Point{720, 124} : Point{600, 124});
    ui::setIcon(panel, "image_num_1", getPositionIconPath(target->info._tag));
    ui::setIcon(panel, "image_enemy_ship", getShipIconPath(target->info._sid));
}

void BattleOrders::PlayAmin(Stretch running, Stretch paused) {
    playStretch(view, m_bPaused ? paused : running);
    DoPause();
}

// The new hold is taken before the old one is dropped, so passing from one to the other does not
// let the battle slip on. A pause by the player outlasts the end of an order.
void BattleOrders::DoPause() {
    m_pause = m_bPaused || isOrdering() ? battle.hold() : nullptr;
}

void BattleOrders::togglePause() {
    if (!takesCommands() || isOrdering()) return;
    click();
    if (battle.isTutorial()) return UIManager::ShowTips("IDS_CAN_NOT_PAUSED");
    m_bPaused = !m_bPaused;
    ui::setPhrase(view, "text_pause", m_bPaused ? "IDS_CONTINUE" : "IDS_PAUSED");
    // The flag is already turned: the first tap makes it true and plays 470 to 480, the next plays
    // 485 to 496.
    PlayAmin(PAUSE_ENDS, PAUSE_BEGINS);
}

// The picture's tag is the index of the ship. Tapping the selected ship again only clicks.
void BattleOrders::selectShip(Widget& picture) {
    if (!takesCommands() || isOrdering()) return;
    click();
    if (!battle.myShip(picture.tag())) return UIManager::ShowTips("IDS_COMMAND_MY");
    if (picture.tag() != m_nSelectedShip) select(picture.tag());
}

void BattleOrders::select(int index) {
    // The old mark must go before the index changes, or its slot could no longer be named.
    ui::hide(view, nameOfSlot("panel_player_", m_nSelectedShip) + "/image_btn_on");
    m_nSelectedShip = index;
    ui::show(view, nameOfSlot("panel_player_", m_nSelectedShip) + "/image_btn_on");
    // The flagship takes no single orders, so selecting it sends the buttons away, and any other
    // ship brings them.
    playStretch(view, m_nSelectedShip == 0 ? BUTTONS_GO : BUTTONS_COME);
    camera.glide();
}

// Returns true only for a ship of the fleet that is still there. The flagship is refused silently,
// a lost ship with a click and a tip.
bool BattleOrders::canOrder() {
    if (!takesCommands() || m_nSelectedShip == 0) return false;
    click();
    if (!battle.fleetShip(m_nSelectedShip)) UIManager::ShowTips("IDS_COMMAND_MY");
    return battle.fleetShip(m_nSelectedShip);
}

void BattleOrders::beginPlacing() {
    if (!canOrder()) return;
    m_nPendingOrder = Kind::move;
    // The last order may have ended less than half a second ago. Its timer would hide the cancel
    // button that is shown below, so it is stopped, and the picking panel it would have cleared is
    // hidden at once.
    screen.cancel(HIDING);
    PlayEndHideTarget();
    ui::hide(view, ORDER_BUTTONS);
    ui::show(view, CANCEL);
    PlayAmin(PLACING_BEGINS.running, PLACING_BEGINS.paused);
}

// Without the ship the place is dropped, but the placing ends all the same, so the battle is not
// left standing.
void BattleOrders::SetMovePos(Point place) {
    if (NRBattleShip* ship = battle.fleetShip(m_nSelectedShip))
        ship->order = {.kind = Kind::move, .place = place};
    camera.glide();
    endOrdering();
}

void BattleOrders::togglePicking(Kind kind) {
    if (!canOrder()) return;
    // A tap on either attack button ends an order in progress, even one of the other kind: firing
    // and then boarding closes the panel and does not switch it.
    if (isOrdering()) return endOrdering();
    m_nPendingOrder = kind;
    screen.cancel(HIDING);
    PlayEndHideMove();
    ui::show(view, PICK_PANEL);
    ui::setPosition(view, PICK_PANEL, kind == Kind::fire ? Point{770, 142} : Point{640, 142});
    PlayAmin(PICKING_BEGINS.running, PICKING_BEGINS.paused);
    // The pending kind has changed but the marks may not have, so follow would not redraw the
    // slots by itself.
    LockShipState();
}

void BattleOrders::pickTarget(Widget& picture) {
    if (!isOrdering() || isPlacing()) return;
    click();
    // A slot without an enemy gives a tip and leaves the picking open for another try.
    if (!battle.enemyShip(picture.tag())) return UIManager::ShowTips("IDS_COMMAND_ENEMY");
    if (NRBattleShip* ship = battle.fleetShip(m_nSelectedShip))
        ship->order = {m_nPendingOrder, picture.tag()};
    endOrdering();
}

// The ship's earlier order is not touched and stays in force.
void BattleOrders::cancel() {
    if (!isOrdering()) return;
    click();
    if (isPlacing()) camera.glide();
    endOrdering();
}

void BattleOrders::endOrdering() {
    // The motion is chosen while the pending kind is still known. The kind is then cleared before
    // PlayAmin, or DoPause would take the hold again.
    const Motion& motion = isPlacing() ? PLACING_ENDS : PICKING_ENDS;
    m_nPendingOrder = Kind::none;
    PlayAmin(motion.running, motion.paused);
    ui::show(view, ORDER_BUTTONS);
    // The panels stay for half a second so that the closing stretch can be seen. Both are hidden,
    // whichever order it was.
    screen.after(HIDING, 0.5, [this] {
        PlayEndHideTarget();
        PlayEndHideMove();
    });
}

void BattleOrders::PlayEndHideTarget() {
    ui::hide(view, PICK_PANEL);
}

void BattleOrders::PlayEndHideMove() {
    ui::hide(view, CANCEL);
}

void BattleOrders::setMainShipDied() {
    // Passed as available, because otherwise the method returns before it sets the buttons back to
    // the free strategy.
    initMainStrategyButton(Strategy::free, true);
    m_bMainShipAlive = false;
}

void BattleOrders::chooseStrategy(Widget& button) {
    initMainStrategyButton(Strategy(button.tag()), m_bMainShipAlive);
    battle.setStrategy(Strategy(button.tag()));
}

void BattleOrders::initMainStrategyButton(Strategy strategy, bool available) {
    Widget* bar = ui::find(view, "image_strategy_bg");
    if (Widget* caption = ui::find(bar, "label_strategy")) {
        ui::setOutline(caption, "", 4);
        // The caption shows for 1 + 3 + 1 = 5 seconds. A choice made within that time must end the
        // old sequence, or two would fade the same widget.
        caption->stopActions();
        caption->run(act::sequence(act::fadeIn(1), act::wait(3), act::fadeOut(1)));
    }
    // Without the flagship only the caption changes, and the buttons keep their look.
    if (!available) return ui::setPhrase(bar, "label_strategy", "TIP_FIGHT_NOT_USE_AI");
    for (const auto& row : STRATEGIES) {
        const std::string word = row.word;
        const bool isChosen = row.strategy == strategy;
        ui::setBright(bar, "button_" + word, !isChosen);
        ui::show(bar, "image_" + word + "_1", isChosen);
        ui::show(bar, "image_" + word + "_2", !isChosen);
        if (isChosen) ui::setPhrase(bar, "label_strategy", row.caption);
    }
}
