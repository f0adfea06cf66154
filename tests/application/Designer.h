// A part that a designer works on, through the interfaces that commands use:
//
//   const auto plate = Add({100, 60, 10}, {0, 0, 0});
//   const auto slot = Remove({40, 10, 40}, {50, 10, -10});
//   Update();
//   EXPECT_NEAR(Volume(), 56000, 1e-6);
#pragma once

#include "DesignedPart.h"
#include "FeatureTest.h"
#include "KeyNamed.h"
#include "PrismShape.h"
#include "ReasonOf.h"
#include "TrevalonBasicServices.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalProperties.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiToolType.h"

class Designer : public testing::Test {
 protected:
  // Makes a feature of any type, which lies in no body yet.
  ZORISpecObject_var Make(const char* type, const char* catalog) const;
  ZORISpecObject_var Add(const Triple& size, const Triple& corner, const ZORISpecObject_var& father = {}) {
    return m_designed->AddBlock("", size, corner, operand::Added, father);
  }
  ZORISpecObject_var Remove(const Triple& size, const Triple& corner, const ZORISpecObject_var& father = {}) {
    return m_designed->AddBlock("", size, corner, operand::Removed, father);
  }
  // An empty body or geometrical set; in the part when no father is given.
  ZORISpecObject_var AddTool(ZORMbiToolType type, const ZORISpecObject_var& father = {}) const;
  static void Move(const ZORISpecObject_var& block, const Triple& corner) {
    DesignedPart::SetCorner(block, corner);
  }
  static void SetHeight(const ZORISpecObject_var& block, double height) {
    DesignedPart::SetHeight(block, height);
  }
  static void SetOperand(const ZORISpecObject_var& block, const char* operand) {
    DesignedPart::SetOperand(block, operand);
  }

  // The feature that the attribute holds or points at.
  static ZORISpecObject_var In(const ZORISpecObject_var& feature, const char* attribute);
  // Saves, closes and opens the part. Its features are other ones afterwards: find them anew.
  void Reopen();
  ZORISpecObject_var Find(const ZORUnicodeString& name) const {
    return m_designed->Find(name.ConvertToChar());
  }
  int CountFeatures() const { return CountFeaturesOf(m_part); }
  // Updates the part. Empty when that succeeds, else the message that the designer reads.
  std::string Update() { return m_designed->Update(); }
  // The volume of the body's solid; 0 without solid.
  double Volume() const { return m_designed->GetVolume(); }

  std::unique_ptr<DesignedPart> m_designed = std::make_unique<DesignedPart>();
  ZORISpecObject_var m_part = m_designed->GetPart();
  ZORIFunctionalBody_var m_body = m_designed->GetBody();
};
