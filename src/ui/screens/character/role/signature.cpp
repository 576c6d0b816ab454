/*
 * Edits the hero's line and sends it to the server when the typed text differs from the remembered
 * invitation. A refusal takes the edit back, and a success only shows a notice.
 */
#include "ui/screens/character/role/signature.h"

#include "net/requests/hero.h"
#include "ui/framework/widgets.h"
#include "wire/hero.h"

const ButtonTable<Signature> Signature::buttons = {
    {"button_editor", [](Signature& self) { self.m_signature.edit(); }},
};

const ReplyTable<Signature> Signature::replies = {
    on<wire::SetBioInfoResult>(&Signature::saved, &Signature::refused)};

Signature::Signature(UIBasicLayer& page)
    : ScreenPart(page),
      m_signature(page, {.boxName = "editbox_name",
                            .mostHeight = 66,
                            .accepted = [this](const std::string& typed) { save(typed); }}) {
    use(buttons, replies);
}

void Signature::show(Widget* view, const char* bio) {
    m_signature.showIn(ui::find(view, "text_signature"));
    if (bio && *bio) return m_signature.write(bio);
    // An empty bio leaves the invitation on show, and its text is remembered so that save() does
    // not send it as the hero's own. A null bio remembers nothing.
    if (bio) m_defaultSignature = m_signature.text();
}

void Signature::save(const std::string& typed) {
    if (typed != m_defaultSignature) request::setBioInfo(typed, &screen);
}

void Signature::refused() {
    m_signature.takeBack();
}

void Signature::saved() {
    UIInform::openViewAutoClose(screen, "TIP_CENTER_CHANGE_ROLL_SUCCESS");
}
