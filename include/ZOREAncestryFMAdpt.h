// What functional features are built from, for the host's tree and selection.
#pragma once

#include "ZOREAncestryAdpt.h"

class ZOREAncestryFMAdpt : public ZOREAncestryAdpt {};
