// Notices when an operation of an object is called again before it has ended, as happens when damaged links
// lead in a circle:
//
//   if (const Inside call(m_isAsking); !call.IsAgain()) AskSource();
#pragma once

#include <utility>

class Inside {
 public:
  explicit Inside(bool& isOpen) : m_isOpen(isOpen), m_isAgain(std::exchange(isOpen, true)) {}
  ~Inside() { m_isOpen = m_isAgain; }
  Inside(const Inside&) = delete;
  Inside& operator=(const Inside&) = delete;

  bool IsAgain() const { return m_isAgain; }

 private:
  bool& m_isOpen;
  const bool m_isAgain;
};
