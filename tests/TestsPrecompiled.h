#pragma once

#include <gtest/gtest.h>

#include "PrintTo.h"
#include "ZORPrecompiled.h"
