// The editor that the user works in. There is none unless a program sets one.
#pragma once

#include "ZORCSO.h"
#include "ZORISO.h"

class ZORFrmEditor {
 public:
  static ZORFrmEditor* GetCurrentEditor() { return s_current; }
  // The caller still owns the editor. Null means that there is none.
  static void SetCurrentEditor(ZORFrmEditor* editor) { s_current = editor; }

  ZORISO* GetISO() { return &m_shown; }
  ZORCSO* GetCSO() { return &m_selected; }

 private:
  static ZORFrmEditor* s_current;

  ZORISO m_shown;
  ZORCSO m_selected;
};
