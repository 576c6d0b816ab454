/*
 * Takes one window from its row to its end, on calls from UIManager. LoadCsb builds the view and
 * wires its buttons before the window counts as open, show runs the hooks that follow OnInit, and
 * end runs the closing ones. Two flags steer this: m_open, which UIManager sets and clears, and
 * m_shown, which tells whether OnHide is due.
 */
#include "ui/framework/window.h"

#include "core/util/strings.h"
#include "data/static/records/presentation.h"
#include "data/static/records/windows.h"
#include "engine/actions/actions.h"
#include "engine/core/log.h"
#include "engine/scenefile/scenefile.h"
#include "engine/ui/controls.h"
#include "net/protocol.h"
#include "ui/framework/audio.h"
#include "ui/framework/chain.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr size_t SHORTEST_FILE_NAME = 6;       // a shorter UIResPath means that there is none
constexpr int BLACK_LIST = 1, WHITE_LIST = 2;  // NodesManageType

// Up to the first one that the view lacks.
std::vector<Node*> linkedNodes(const Widget& view, int firstRow) {
    std::vector<Node*> nodes;
    for (const SDUILinkedNodes* row : chainFrom<SDUILinkedNodes>(firstRow)) {
        Node* node = view.at(row->Node);
        if (!node) break;
        nodes.push_back(node);
    }
    return nodes;
}

void RefreshBlackListNodes(const std::vector<Node*>& listed) {
    for (Node* node : listed) node->setVisible(false);
}

// The listed nodes become the only visible children of their parents.
void RefreshWhiteListNodes(const std::vector<Node*>& listed) {
    // Each sibling is checked against the whole list, not just the node at hand. With A and B
    // listed beside C, the pass for A shows A and B and hides C, and the pass for B changes
    // nothing.
    for (const Node* node : listed)
        for (const RefPtr<Node>& sibling : node->parent()->children())
            sibling->setVisible(std::ranges::count(listed, sibling.get()));
}

// Only registering shortens a name this way; SendUIMessage looks it up as given. A name without a
// colon stays whole.
std::string messageKey(const std::string& name) {
    const auto pieces = StrUtils::SplitString(name, ':');
    return pieces.size() < 2 ? name : pieces[1];
}

}  // namespace

bool IUIBase::LoadCsb(const SDUIList& row) {
    protocol().registerMessageCallback(*this, [this](const Reply& reply) { receiveReply(reply); });
    // Success without a view: m_mainWidget stays null, and UIManager closes the window again
    // unless OnInit sets it.
    if (row.UIResPath.size() < SHORTEST_FILE_NAME) return true;
    const std::string path = ui::scenePath(row.UIResPath);
    const RefPtr<View> view = SceneFile::load(path);
    if (!view || !view->main()) {
        logOnce("loading csb is not exist :%s", path.c_str());
        return false;
    }
    add(view);
    m_mainWidget = view->main();
    // The addition below becomes a child of the window, not of m_mainWidget, so this walk does not
    // reach its buttons.
    SetCallbackForButton(*m_mainWidget);

    if (row.NodesManageType == BLACK_LIST)
        RefreshBlackListNodes(linkedNodes(*m_mainWidget, row.NodesLinkDefine));
    if (row.NodesManageType == WHITE_LIST)
        RefreshWhiteListNodes(linkedNodes(*m_mainWidget, row.NodesLinkDefine));
    if (const auto* addition =
            row.UIAddition >= 1 ? SDUIAddition::GetElementByIntId(row.UIAddition) : nullptr)
        add(SceneFile::load(ui::scenePath(addition->AdditionCSB)), addition->ZOrder);
    return true;
}

// Any hook may close the window.
void IUIBase::show(const SDUIList& row, const std::string& parameter) {
    if (!parameter.empty()) OnParam(parameter);
    if (!m_open) return;
    // Set before OnShow, so a window that closes itself there still gets OnHide, while one closed
    // in OnInit or OnParam does not.
    m_shown = true;
    if (row.UIAnim >= 1) PlayAnimWithID(row.UIAnim);
    if (row.BGM >= 1) audio().PlayBGMWithID(row.BGM);
    OnShow();
    if (m_open) OnAfterShow();
}

// UIManager has already cleared m_open and taken the window off its list. OnHide comes first
// because it may still need events; OnClean comes last, when the window has left the scene.
void IUIBase::end() {
    if (m_animation) m_animation->SetDone();
    if (std::exchange(m_shown, false)) OnHide();
    stopHearingEvents();
    protocol().unregisterMessageCallback(*this);
    remove();
    OnClean();
}

// Covers a window that leaves the scene without having been closed, as when its scene ends. After
// a normal close m_open is already false and CloseNow does nothing.
void IUIBase::onExit() {
    Layer::onExit();
    CloseNow();
}

void IUIBase::CloseMe() {
    UIManager::CloseCmd(*this);
}

void IUIBase::CloseNow() {
    UIManager::CloseUI(this);
}

void IUIBase::SetCallbackForWidget(Widget* widget) {
    if (!widget) return;
    widget->setTouchable(true);
    widget->onTouch([self = WeakPtr(this)](Widget& touched, TouchPhase phase) {
        // The widgets can outlive the close by part of a frame, so a touch that ends then is
        // dropped.
        if (phase != TouchPhase::ended || !self || !self->m_open) return;
        audio().vplayButtonEffect(touched.name().starts_with("cost_money") ? Sound::coins : Sound::click);
        self->OnMenuCallback(touched);
    });
}

void IUIBase::SetCallbackForButton(Node& node) {
    SetCallbackForWidget(as<Button>(&node));
    for (const RefPtr<Node>& child : node.children()) SetCallbackForButton(*child);
}

// An empty handler is ignored, so it does not take the name from a later one.
void IUIBase::RegUIMessage(const std::string& name, std::function<void()> handler) {
    if (handler) m_uiMessages.emplace(messageKey(name), std::move(handler));
}

void IUIBase::RegUIMessageWithParam(
    const std::string& name, std::function<void(const std::string&)> handler) {
    if (handler) m_uiMessagesWithParam.emplace(messageKey(name), std::move(handler));
}

void IUIBase::SendUIMessage(const std::string& name, const std::string& parameter) {
    if (m_uiMessages.contains(name)) m_uiMessages.at(name)();
    if (!parameter.empty() && m_uiMessagesWithParam.contains(name)) m_uiMessagesWithParam.at(name)(parameter);
}

RefPtr<IUIBaseCCSTimeline> IUIBase::PlayAnimWithID(int id, IUIBaseCCSTimeline::FragmentEnded ended) {
    if (!m_open || !m_mainWidget) return nullptr;
    const auto animation = IUIBaseCCSTimeline::PlayCCSTimeline(id, *m_mainWidget, ended);
    // The animation that plays goes on, and the caller still hears of an end, with frame 0 and
    // fragment 0. If the window is closed or has no main widget, ended is not called at all.
    if (!animation) {
        // Not within this call: a handler may close the window, or ask for the same animation again.
        if (ended) run(act::call([ended] { ended(0, 0); }));
        return nullptr;
    }
    if (m_animation) m_animation->SetDone();
    return m_animation = animation;
}

void IUIBase::PlayEffectWithID(int id) {
    const SDAudioEffect* row = SDAudioEffect::GetElementByIntId(id);
    if (!row) return;
    // A path "ui/open" is played as "audio/ui/open"; "audio/ui/open" stays as it is.
    const auto folders = StrUtils::SplitString(row->AudioEffectPath, '/');
    const bool lacksFolder = !folders.empty() && folders.front() != "audio";
    audio().VplayEffectByPath((lacksFolder ? "audio/" : "") + row->AudioEffectPath);
}
