/*
 * Numbers nodes by the text of their names; 0 stands for none.
 */
#include "ZORBrpHashTable.h"

#include "ZORBrpObject.h"

int ZORBrpHashTable::Insert(ZORBrpObject* node) {
  // For a known name, emplace changes nothing and yields the earlier position.
  return node ? m_positions.emplace(node->GetName().ToText(), GetSize() + 1).first->second : 0;
}

int ZORBrpHashTable::Locate(ZORBrpObject* node) const {
  const auto found = node ? m_positions.find(node->GetName().ToText()) : m_positions.end();
  return found == m_positions.end() ? 0 : found->second;
}
