// How work on all workers of a run tells how far it is.
#pragma once
#include <functional>

/// Called before each worker, inside the change of the tables: it may show something, but ask nothing. May be empty.
using Napredak = std::function<void(int done, int all)>;
