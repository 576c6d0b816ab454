// What a system mail says. Its title is the number of a template, which is a row of SDMail, and its message a
// json object whose members fill that row's placeholders.
#pragma once
#include <string>

struct Letter;

// Ready for a label: nothing that came with the mail counts as mark-up.
struct SystemText {
    std::string title, body;
};

SystemText getContentParseJson(const Letter& mail);
