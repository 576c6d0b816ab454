// A vertical list for many rows: only those in view exist, and a source builds them as they scroll in.
// Offsets are those of scroll.h.
#pragma once
#include <map>
#include <vector>

#include "engine/ui/scroll.h"

class Table;

class TableCell : public Widget {
public:
    TableCell();

    int row() const;          // -1 while it is not in view
    Widget* content() const;  // its first child

protected:
    RefPtr<Widget> copySelf() const override;

private:
    friend class Table;
    int rowIndex = -1;
};

// One source may serve several tables.
class TableSource {
public:
    virtual int numberOfCellsInTableView(Table& table) = 0;
    virtual Size tableCellSizeForIndex(Table& table, int row) = 0;
    virtual RefPtr<TableCell> tableCellAtIndex(Table& table, int row) = 0;

    virtual void scrollViewDidScroll(Table&) {}  // every change of the offset, and once for each reload

    virtual void tableCellTouched(Table&, TableCell&) {}  // a tap that no swallowing widget in the row took

    virtual void tableCellWillRecycle(Table&, TableCell&) {}

protected:
    ~TableSource() = default;
};

class Table : public ScrollView {
public:
    explicit Table(Size size = {});

    // A source that is a counted object may end before the table; any other must outlive it.
    void setSource(TableSource* source);

    void reload();                   // shows row 0. To stay in place, read the offset before and set it after
    TableCell* cell(int row) const;  // null when it is not in view
    RefPtr<TableCell> reusableCell();  // one that scrolled out, with all that was in it; or null

    Size viewSize() const;

    void setSize(Size size) override;
    void prepare() override;
    void handleTouch(TouchPhase phase, const Touch& touch) override;

protected:
    Table(const Table& other);
    RefPtr<Widget> copySelf() const override;
    void copyChildrenTo(Widget& copy) const override;
    void childRemoved(Node& child) override;
    void offsetChanged() override;

private:
    TableSource* source() const;
    void measureRows();
    int rowCount() const;
    int rowAt(float depth) const;
    float innerHeight() const;
    void showRowsInView();
    void build(int row);
    void place(TableCell& cell) const;
    void recycle(int row);

    TableSource* rowSource = nullptr;
    std::shared_ptr<const bool> sourceLives;
    std::vector<float> rowEnds;              // how far each row's lower edge is below the top
    std::map<int, RefPtr<TableCell>> cells;  // by row; null where the source gave none
    std::vector<RefPtr<TableCell>> spare;
    bool mustReload = true;
    bool isAsking = false;  // the source is being called, and may call back
};
