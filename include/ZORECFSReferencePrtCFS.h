// Startups of solid combining shapes. Applications register a class derived from it on their own type.
#pragma once

#include "ZORECFSReferenceAdpt.h"

class ZORECFSReferencePrtCFS : public ZORECFSReferenceAdpt {};
