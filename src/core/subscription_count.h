// For whoever looks for leaks: how many subscriptions to the event bus (events.h) there are.
#pragma once

int subscriptionCount();
