// Holds the static tables: the design data that ships with the app, with the server's downloads laid over
// it. It reads them when it is made, and they outlast logout and low memory. Screens do not come here, they
// ask the record of a table (record.h). Main thread only.
#pragma once
#include "core/singleton.h"
#include "data/static/static_tables.h"

class NRStaticDataManager : public SingletonPtr<NRStaticDataManager>, public StaticTables {
public:
    NRStaticDataManager();
};
