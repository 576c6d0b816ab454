#include "ui/screens/character/role/signature.h"

#include "engine/ui/editbox.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/framework/layout.h"
#include "ui/framework/texts.h"

const ButtonTable<Signature> Signature::buttons = {{"button_editor", &Signature::edit}};

const ReplyTable<Signature> Signature::replies = {on<wire::SetBioInfoResult>(&Signature::saved)};

Signature::Signature(UIBasicLayer& page) : ScreenPart(page) {
    use(buttons, replies);
    const auto box = make<EditBox>(Size{100, 100});
    box->setName("editbox_name");
    box->setPosition({-200, -200});
    box->setDoneKey(true);
    box->onEdit([this](TextEntry& entry, EditEvent event) {
        if (event == EditEvent::changed) write(entry.text());
        if (event == EditEvent::returned) textFiledEvent(std::string(entry.text()));
    });
    page.add(box);
    m_signatureBox = box;
}

void Signature::show(Widget* view, const char* bio) {
    m_label = ui::find(view, "text_signature");
    if (bio && *bio) return write(bio);
    m_shown = ui::textOf(m_label, "");
    if (bio) m_defaultSignature = m_shown;
}

void Signature::write(const std::string& text) {
    m_shown = text;
    ui::setText(m_label, "", ui::literally(text));
}

void Signature::edit() {
    if (!m_signatureBox) return;
    m_signatureBox->setText(m_shown);
    m_signatureBox->open();
}

void Signature::textFiledEvent(const std::string& typed) {
    constexpr float FONT_SIZE = 24, MOST_HEIGHT = 66;
    const Text* label = as<Text>(m_label.get());
    if (!label) return;
    if (ui::illegal_character_check(typed)) {
        write("");
        return UIInform::openConfirmYes(screen, "TIP_INPUT_ILLEGAL_CHARACTER");
    }
    if (ui::getLabelHeight(typed, label->bounds().width, label->font(), FONT_SIZE) > MOST_HEIGHT) {
        write(ui::tip("TIP_CENTER_ROLE_PERSONAL_SIGN_CONTENT"));
        return UIInform::openViewAutoClose(screen, "TIP_CENTER_ROLE_PERSONAL_SIGN_TOO_LONG");
    }
    write(typed);
    if (typed != m_defaultSignature) protocol().setBioInfo(typed, &screen);
}

void Signature::saved() {
    UIInform::openViewAutoClose(screen, "TIP_CENTER_CHANGE_ROLL_SUCCESS");
}
