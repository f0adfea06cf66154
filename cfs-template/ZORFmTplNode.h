// Node of a template's tree: an element of the combining shape, or a boolean operation. Nodes name each other
// in the file; linked, they form trees whose roots are nobody's operand.
#pragma once

#include "ZORBaseUnknown_WR.h"
#include "ZORMbiBasicObject.h"

class ZORFmTplCFSTreeManager;
class ZORFmTplFilling;

class ZORFmTplNode : public ZORMbiBasicObject {
 public:
  // The place in the file, for messages.
  ZORFmTplNode(const ZORUnicodeString& name, const ZORUnicodeString& place)
      : ZORMbiBasicObject(name), m_place(place) {}

  // Finds the nodes that this one names.
  virtual HRESULT Link(ZORFmTplCFSTreeManager& tree);
  // Finds or makes its feature in the combining shape; S_FALSE when it has it already.
  virtual HRESULT Instanciate(ZORFmTplFilling& filling);

  ZORFmTplNode* GetFather() const { return m_father; }
  // Null before it is made, and once it was removed.
  ZORBaseUnknown_var GetFeature() const { return m_feature; }

 protected:
  // The free node of that name, which becomes a child of this one and is linked; null when there is none.
  // What would contain itself is refused.
  HRESULT LinkChild(ZORFmTplCFSTreeManager& tree, const ZORUnicodeString& name, ZORFmTplNode*& child);
  static void Put(ZORFmTplNode& child, ZORFmTplNode& father) { child.m_father = &father; }
  HRESULT Record(ZORBaseUnknown* feature);
  // Traces the place and what is wrong there: E_FAIL.
  HRESULT Refuse(const ZORUnicodeString& fault) const;
  const ZORUnicodeString& GetPlace() const { return m_place; }

 private:
  ZORUnicodeString m_place;
  ZORFmTplNode* m_father = nullptr;
  ZORBaseUnknown_WR m_feature;
};
using ZORFmTplNode_var = ZORHandle<ZORFmTplNode>;
