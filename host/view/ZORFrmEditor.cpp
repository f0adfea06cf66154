#include "ZORFrmEditor.h"

ZORFrmEditor* ZORFrmEditor::s_current = nullptr;
