// A part that a designer works on, through the interfaces that commands use:
//
//   const auto plate = Add({100, 60, 10}, {0, 0, 0});
//   const auto slot = Remove({40, 10, 40}, {50, 10, -10});
//   Update();
//   EXPECT_NEAR(Volume(), 56000, 1e-6);
#pragma once

#include <gtest/gtest.h>

#include "KeyNamed.h"
#include "PrismShape.h"
#include "ThinPrtOperands.h"
#include "TrevalonBasicServices.h"
#include "ZORDocument.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalPart.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalProperties.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"

using Triple = std::array<double, 3>;

class Designer : public testing::Test {
 protected:
  ~Designer() override;

  // One more, beside the one that the part has.
  ZORIFunctionalBody_var CreateBody() const;
  ZORISpecObject_var Make(const char* type, const char* catalog) const;
  ZORISpecObject_var Add(const Triple& size, const Triple& corner) {
    return AddBlock(size, corner, operand::Added);
  }
  ZORISpecObject_var Remove(const Triple& size, const Triple& corner) {
    return AddBlock(size, corner, operand::Removed);
  }
  ZORISpecObject_var AddBlock(const Triple& size, const Triple& corner, const char* operand);
  static void Move(const ZORISpecObject_var& block, const Triple& corner);
  static void SetHeight(const ZORISpecObject_var& block, double height);
  static void SetOperand(const ZORISpecObject_var& block, const char* operand);

  static ZORISpecObject_var In(const ZORISpecObject_var& feature, const char* attribute);
  // Handles from before read as null.
  void Reopen();
  ZORISpecObject_var Find(const ZORUnicodeString& name) const;
  int CountFeatures() const;
  // Empty when the part is up to date; else the message that the designer reads.
  std::string Update();
  // Of the body's solid; 0 without solid.
  double Volume() const;

  ZORDocument* m_document = ZORDocument::New();
  ZORISpecObject_var m_part = m_document->GetPart();
  ZORIFunctionalBody_var m_body = CreateBody();

 private:
  ZORListValZORBaseUnknown_var ListFeatures() const;
};
