/*
 * Gives tests their own texts, or none at all. KeysForTexts trades the text tables for its own
 * empty row sets, and the same trade made again brings them back.
 */
#include "support/test_tables.h"

#include <utility>

#include "data/legacy/shop_data.h"
#include "data/static/localization.h"
#include "data/static/records/texts.h"
#include "engine/scenefile/filetexts.h"

void putText(const std::string& key, const std::string& english) {
    putRow(key, SDLangDict{.ID = key, .text = {.english = english}});
    tables().m_tipsInfo.put(key, {.name = key, .tip = english});
}

KeysForTexts::KeysForTexts() {
    swapTables();
    tables().m_showMissingTips = true;
    fileTexts().setLookUp([](const std::string& key) { return Localization::GetLocalDict(key); });
}

void KeysForTexts::undo() {
    // A second trade would take the real texts out again, so later calls do nothing.
    if (std::exchange(undone, true)) return;
    swapTables();
    tables().m_showMissingTips = false;
    Localization::Init();
}

void KeysForTexts::swapTables() {
    // Rows that putText() adds after the first trade leave the tables with the second.
    std::swap(dictionary, rowsOf<SDLangDict>());
    std::swap(descriptions, rowsOf<SDLangDesc>());
    std::swap(dramaLines, rowsOf<SDDramaLines>());
    std::swap(dramaTexts, rowsOf<SDDramaTexts>());
    std::swap(tips, tables().m_tipsInfo.rows);
}
