// A technological result as an application has it: a mark that lies on faces of a part, and tells their area.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "ZORBrpObject.h"
#include "ZORFace.h"
#include "ZORISpecObject.h"
#include "ZORITerTechResToPropagate.h"
#include "ZORITerTechResToPropagateBase.h"
#include "ZORITerTechResToPropagateContributions.h"
#include "ZORMathAxis.h"

// The mark keeps its faces in two places that don't follow each other: one list for the whole
// mark, and one list per operand name. The flag tells the services which of them counts, but
// neither the setters nor GetArea look at it, so a caller picks the GetArea that fits.
class TechnologicalResult : public ZORITerTechResToPropagate,
                            public ZORITerTechResToPropagateBase,
                            public ZORITerTechResToPropagateContributions {
 public:
  using Nodes = std::vector<ZORHandle<ZORBrpObject>>;

  HRESULT Clone(ZORITerTechResToPropagate*& clone) override {
    clone = new TechnologicalResult(*this);
    return S_OK;
  }

  HRESULT AddScope(ZORBrpScope*) override { return S_OK; }
  HRESULT GetAxis(ZORMathAxis& axis) override {
    axis = m_axis;
    return S_OK;
  }
  HRESULT SetAxis(const ZORMathAxis& axis) override {
    m_axis = axis;
    return S_OK;
  }
  // Appends without emptying the list first, so what the caller had in it stays in front.
  HRESULT GetNodes(ZORListPtrZORBaseUnknown& nodes) override {
    for (const auto& node : m_nodes) nodes.Append(node);
    return S_OK;
  }
  HRESULT SetNodes(const ZORListPtrZORBrpObject& nodes) override {
    m_nodes = {nodes.begin(), nodes.end()};
    return S_OK;
  }
  HRESULT SetFeature(ZORISpecObject* feature, ZORBoolean) override {
    m_feature = feature;
    return S_OK;
  }

  ZORBoolean IsPerContribution() override { return m_perContribution; }
  void SetPerContribution(ZORBoolean flag) override { m_perContribution = flag; }
  HRESULT GetOperandNames(ZORListValZORUnicodeString& names) override {
    for (const auto& [name, nodes] : m_ofOperands) names.Append(name.c_str());
    return S_OK;
  }
  // Asking for an unknown name appends nothing and returns S_OK, but the lookup adds an empty
  // entry, so GetOperandNames lists that name from then on.
  HRESULT GetNodesOfOperand(const ZORUnicodeString& name, ZORListPtrZORBrpObject& nodes) override {
    for (const auto& node : m_ofOperands[name.GetText()]) nodes.Append(node);
    return S_OK;
  }
  HRESULT SetNodesOfOperand(const ZORUnicodeString& name, const ZORListPtrZORBrpObject& nodes) override {
    m_ofOperands[name.GetText()] = {nodes.begin(), nodes.end()};
    return S_OK;
  }

  double GetArea() const { return AreaOf(m_nodes); }
  // Not const, because the lookup may add an empty entry, whose area is 0.
  double GetArea(const char* operand) { return AreaOf(m_ofOperands[operand]); }
  ZORISpecObject_var GetFeature() const { return m_feature; }

 private:
  // The cast is to a reference, so a node whose object isn't a face throws std::bad_cast instead
  // of being left out of the sum.
  static double AreaOf(const Nodes& nodes) {
    double area = 0;
    for (const auto& node : nodes) {
      area += dynamic_cast<const ZORFace&>(*node->GetAssociatedObject(1)).GetShape()->moments.area;
    }
    return area;
  }

  ZORMathAxis m_axis;
  Nodes m_nodes;
  std::map<std::string, Nodes> m_ofOperands;
  ZORISpecObject_var m_feature;
  // A new mark counts as one per operand, which fits SetNodesOfOperand being the first call on it.
  ZORBoolean m_perContribution = TRUE;
};
