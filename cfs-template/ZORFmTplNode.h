// A node of a template: an element of the combining shape, or a boolean operation. In the file, nodes refer
// to each other by name. Link connects the nodes to trees: an operation is the father of its operands, and an
// element is the father of the operation that lies in it.
#pragma once

#include "ZORBaseUnknown_WR.h"
#include "ZORMbiBasicObject.h"

class ZORFmTplCFSTreeManager;
class ZORFmTplFilling;

class ZORFmTplNode : public ZORMbiBasicObject {
 public:
  // `place` is the place in the file, for messages.
  ZORFmTplNode(const ZORUnicodeString& name, const ZORUnicodeString& place)
      : ZORMbiBasicObject(name), m_place(place) {}

  // Connects this node with those that it names.
  virtual HRESULT Link(ZORFmTplCFSTreeManager& tree);
  // Finds the node's feature in the combining shape, or makes it.
  virtual HRESULT Instanciate(ZORFmTplFilling& filling);

  ZORFmTplNode* GetFather() const { return m_father; }
  // Null before Instanciate, and after the feature was removed.
  ZORBaseUnknown_var GetFeature() const { return m_feature; }

 protected:
  // Finds the node without father that is called `name`, makes it a child of this node, and links it.
  // When there is no such node, `child` is null, and the answer is S_FALSE. Refuses a node that would contain
  // itself.
  HRESULT LinkChild(ZORFmTplCFSTreeManager& tree, const ZORUnicodeString& name, ZORFmTplNode*& child);
  static void Put(ZORFmTplNode& child, ZORFmTplNode& father) { child.m_father = &father; }
  HRESULT Record(ZORBaseUnknown* feature);
  // Traces the fault with its place in the file, and returns E_FAIL.
  HRESULT Refuse(const ZORUnicodeString& fault) const;
  const ZORUnicodeString& GetPlace() const { return m_place; }

 private:
  ZORUnicodeString m_place;
  ZORFmTplNode* m_father = nullptr;
  ZORBaseUnknown_WR m_feature;
};
using ZORFmTplNode_var = ZORHandle<ZORFmTplNode>;
