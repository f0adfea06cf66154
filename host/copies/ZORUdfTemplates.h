// Templates of user-defined features: copies of what the designer selected, kept in a set under the part.
// They are never built. Instances are copies again, in which each input of the template is replaced by a
// chosen one.
//
//   const ZORISpecObject_var hole = ZORUdfTemplates::Make("UdfTemplate", "ZORHost.feat", "Hole", features);
//   ZORUdfTemplates::Instantiate(hole, inputs, destination, ZORMbiPositionForInsertion_After);
//
// An operation that can't be done raises an error, and leaves the part as it was.
#pragma once

#include "ZORISpecObject.h"
#include "ZORMbiPositionForInsertion.h"

class ZORUdfTemplates {
 public:
  // Makes a template of the features, and of what must come along with them (ZORIUdfExternalView).
  static ZORISpecObject_var Make(const char* lateType, const char* catalog, const char* name,
                                 const ZORListValZORBaseUnknown_var& features);
  // The features outside to which the template refers.
  static ZORListValZORISpecObject_var GetInputs(const ZORISpecObject_var& udf);

  // The features to which an instance refers, in the order of the template's inputs. All must lie in the part
  // of the destination. Where one is missing or null, the template's own input is taken, if it lies in that
  // part.
  using Inputs = ZORListValZORISpecObject_var;
  // Makes one feature of the template's type, which holds the copies.
  static ZORISpecObject_var Instantiate(const ZORISpecObject_var& udf, const Inputs& inputs,
                                        const ZORISpecObject_var& destination,
                                        ZORMbiPositionForInsertion position);
  // Copies the content of the template without a feature around it, beside the destination or inside it.
  static ZORListValZORISpecObject_var InstantiateFree(const ZORISpecObject_var& udf, const Inputs& inputs,
                                                      const ZORISpecObject_var& destination,
                                                      ZORMbiPositionForInsertion position);
};
