// A part whose solid is a chain of contributions, linked by hand:
//
//   Chain chain;
//   Block plate = chain.Add({100, 60, 10});
//   Block slot = chain.Remove({40, 10, 10}, {30, 5, 0});
//   chain.Update();
//   EXPECT_NEAR(chain.GetVolume(), 56000, 1e-6);
#pragma once

#include <string>
#include <vector>

#include "TestPrism.h"
#include "ZORISpecObject.h"

class ZORDocument;
class ZORMfErrUpdate;

using Triple = std::vector<double>;

// A block specification, its result, and the contribution that brings the result into the chain.
class Block {
 public:
  void Resize(const Triple& size) const;
  void Activate(bool active) const;
  void SetFault(testprism::MakeBody fault, testprism::Fault where = testprism::Fault_InBody) const;
  void Repair() const;

  const ZORISpecObject_var& GetSpecification() const { return m_specification; }
  const ZORISpecObject_var& GetResult() const { return m_frtc; }
  const ZORISpecObject_var& GetContribution() const { return m_contribution; }
  // Text of the update error on the specification; empty without one.
  std::string GetError() const;

 private:
  friend class Chain;
  ZORISpecObject_var m_specification, m_frtc, m_contribution;
};

class Chain {
 public:
  Chain();
  ~Chain();
  Chain(const Chain&) = delete;
  Chain& operator=(const Chain&) = delete;

  Block Add(const Triple& size, const Triple& corner = {0, 0, 0},
            const char* contribution = "ShapeContribution");
  Block Remove(const Triple& size, const Triple& corner = {0, 0, 0});
  // Adds a block, and combines it with the solid so far.
  Block Combine(int operation, const Triple& size, const Triple& corner);

  // What went wrong, as the designer reads it; empty when all went well.
  std::string Update();
  // What the last shape makes: the solid as the designer sees it.
  ZORISpecObject_var GetResult() const;
  ZORBody_var GetBody() const;
  double GetVolume() const;
  int CountFaces() const;

  ZORISpecObject_var Make(const char* type, const char* catalog);

 private:
  Block MakeBlock(const Triple& size, const Triple& corner);
  ZORISpecObject_var MakeShape(const char* type, const ZORISpecObject_var& previous);

  ZORDocument* m_document;
  ZORISpecObject_var m_last;
};
