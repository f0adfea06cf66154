// Makes new combining shapes from the startup of their type. Register a derived class on your type, with a
// precondition that lets only startups answer (see ZORECFSReferenceAdpt.h).
#pragma once

#include "ZORECFSReferenceAdpt.h"

class ZORECFSReferencePrtCFS : public ZORECFSReferenceAdpt {};
