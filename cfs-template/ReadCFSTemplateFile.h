// Reads a template of a combining shape. Its schema, beside the templates of the installation, tells what may
// stand in one. A file that is refused is traced, with the line at fault.
#pragma once

#include "ZORFmTplCFSTreeManager.h"

HRESULT ReadCFSTemplateFile(const ZORUnicodeString& path, ZORFmTplCFSTreeManager_var& tree);
