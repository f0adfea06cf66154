#pragma once

#include <gtest/gtest.h>

#include "ZORPrecompiled.h"
