// Another current level of imports for a while. It is that of the whole process, so new imports would take it
// too.
#pragma once

class BorrowedImportLevel {
 public:
  explicit BorrowedImportLevel(short level);
  ~BorrowedImportLevel();
  BorrowedImportLevel(const BorrowedImportLevel&) = delete;
  BorrowedImportLevel& operator=(const BorrowedImportLevel&) = delete;

 private:
  short m_former;
};
