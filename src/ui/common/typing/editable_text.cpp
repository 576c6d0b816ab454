/*
 * Edits a label through an edit box that stands outside the visible area. Each change in the box
 * is written to the label at once; the return event goes to textFiledEvent, which hands the text
 * to `accepted` or puts back the one from before edit(). showIn supplies the label and the
 * starting text, so it belongs before edit().
 */
#include "ui/common/typing/editable_text.h"

#include "ui/framework/inform.h"
#include "ui/framework/layout.h"
#include "ui/framework/texts.h"
#include "ui/framework/widgets.h"

EditableText::EditableText(Node& screen, Setup setup) : screen(screen), setup(std::move(setup)) {
    constexpr Point OUT_OF_SIGHT = {-200, -200};
    const auto box = make<EditBox>(Size{100, 100});
    // The parameter `setup` has been moved from by now, so the member is read.
    box->setName(this->setup.boxName);
    box->setPosition(OUT_OF_SIGHT);
    // The callback keeps the address of this object, which must therefore outlive the events of
    // the box.
    box->onEdit([this](TextEntry& entry, EditEvent event) {
        if (event == EditEvent::changed) write(entry.text());
        if (event == EditEvent::returned) textFiledEvent(std::string(entry.text()));
    });
    screen.add(box);
    m_editBox = box;
}

void EditableText::showIn(Widget* label) {
    m_label = label;
    m_text = ui::textOf(label, "");
}

void EditableText::write(const std::string& text) {
    m_text = text;
    ui::setText(m_label, "", ui::literally(text));
}

void EditableText::edit() {
    if (!m_editBox) return;
    m_former = m_text;
    m_editBox->setText(m_refused.empty() ? m_text : m_refused);
    m_editBox->open();
}

void EditableText::takeBack() {
    // Saved before write() replaces m_text. The next edit() opens the box with it, so the player
    // can correct it.
    m_refused = m_text;
    write(m_former);
}

void EditableText::textFiledEvent(const std::string& typed) {
    write(typed);
    if (setup.mostHeight > 0 && refuses(typed)) return takeBack();
    // Cleared before `accepted` runs, so that a takeBack() from inside it can set it again.
    m_refused.clear();
    setup.accepted(typed);
}

bool EditableText::refuses(const std::string& typed) {
    constexpr float FONT_SIZE = 24;
    const Text* label = as<Text>(m_label.get());
    // Without the label there is no font or width to measure with, so the text is refused without
    // a message.
    if (!label) return true;
    if (ui::illegal_character_check(typed)) {
        UIInform::openConfirmYes(screen, "TIP_INPUT_ILLEGAL_CHARACTER");
        return true;
    }
    if (ui::getLabelHeight(typed, label->bounds().width, label->font(), FONT_SIZE) <= setup.mostHeight)
        return false;
    UIInform::openViewAutoClose(screen, "TIP_CENTER_ROLE_PERSONAL_SIGN_TOO_LONG");
    return true;
}
