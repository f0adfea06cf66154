// A file to parse. Made by the factory, read by the parser.
#pragma once

#include "ZORInterface.h"

class ZORISAXInputSource : public ZORInterface<ZORISAXInputSource> {};
using ZORISAXInputSource_var = ZORHandle<ZORISAXInputSource>;
