// A part whose solid is a chain of contributions, linked by hand, attribute by attribute:
//
//   HandMadePart part;
//   ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
//   part.Contribute(plate);
//   part.Update();
#pragma once

#include "ZORDocument.h"

class ZORBody;

class HandMadePart {
 public:
  struct Triple {
    double x, y, z;
  };

  // The library must be loaded.
  HandMadePart();
  ~HandMadePart();
  HandMadePart(const HandMadePart&) = delete;
  HandMadePart& operator=(const HandMadePart&) = delete;

  // A specification of a block; it gives the solid nothing yet.
  ZORISpecObject_var AddBlock(const char* name, const Triple& size, const Triple& corner);
  static void SetHeight(const ZORISpecObject_var& block, double height);

  // The specification's shape joins the solid as it is so far, or is taken out of it.
  void Contribute(const ZORISpecObject_var& specification);
  void TakeOut(const ZORISpecObject_var& specification);

  // Raises what goes wrong.
  void Update();
  // The solid after the last update; null when there is none.
  ZORHandle<ZORBody> GetSolid() const;
  ZORISpecObject_var GetTree() const { return m_document->GetPart(); }

 private:
  ZORISpecObject_var Make(const char* type, const char* catalog, const ZORISpecObject_var& father = {},
                          const char* name = "");
  ZORISpecObject_var MakeShape(const char* type);
  ZORISpecObject_var MakeContribution(const ZORISpecObject_var& specification);
  void StartFromLast(const ZORISpecObject_var& shape);

  ZORDocument* m_document;
  ZORISpecObject_var m_body, m_combiningShape, m_last;
};
