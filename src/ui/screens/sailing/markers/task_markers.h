// The story at sea: a blinking mark where the main task or the companion task goes on, and its scene when the
// ship gets there.
#pragma once

class Node;
class UISailManage;

void followTasks(UISailManage& sea, Node& layer);  // after each report of the position, and a lost fight
