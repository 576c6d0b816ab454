// The parts of the task records that are no plain columns: json documents that a column holds as text. One
// that is missing or broken leaves its fields at 0.
#pragma once
#include "data/legacy/task_records.h"
#include "engine/files/json.h"

void readDocuments(MAINTASKINFO& task, const json::Value& row);
void readDocuments(PARTNERDIALOGJUDGEINFO& task, const json::Value& row);
void readDocuments(MAINTASKGUIDEINFO& task, const json::Value& row);
void readDocuments(SIDECORETASKINFO& task, const json::Value& row);
void readDocuments(TRIGGERDIALOGJUDGEINFO& event, const json::Value& row);
