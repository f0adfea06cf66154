// Precompiled for every library: the standard headers that most files need, and the object model.
#pragma once

#include <algorithm>
#include <array>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "objects/ZORExtension.h"
#include "objects/ZORLists.h"
