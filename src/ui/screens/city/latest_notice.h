#pragma once

// Stores the last public notice of the chat for the update log, which shows it at the next login.
void keepLatestNotice();
