// Reads the template of a combining shape. The schema TrevalonCFSTemplate.xsd tells what may stand in one.
// When a file is refused, the trace names the line at fault.
#pragma once

#include "ZORFmTplCFSTreeManager.h"

HRESULT ReadCFSTemplateFile(const ZORUnicodeString& path, ZORFmTplCFSTreeManager_var& tree);
