/*
 * Fits a list item to its text: a body growing from 40 to 100 makes the item 60 taller and raises
 * its children by 60, keeping their distance from the top.
 */
#include "ui/screens/handbook/article.h"

#include "ui/framework/layout.h"

void handbook::setArticleBody(Widget* item, std::string_view label, const std::string& text) {
    Widget* body = ui::find(item, label);
    if (!body) return;
    const float before = body->size().height;
    const float growth = ui::setParagraph(body, "", text) - before;
    item->setSize({item->size().width, item->size().height + growth});
    for (const RefPtr<Node>& child : item->children()) child->setY(child->position().y + growth);
}
