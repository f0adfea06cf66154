// Templates of user-defined features: copies of what the designer selected, kept in a set under the part.
// The part's update leaves them out. Instances are copies again, which can refer to other elements in place
// of the template's inputs.
//
//   const ZORISpecObject_var hole = ZORUdfTemplates::Make("UdfTemplate", "ZORHost.feat", "Hole", features);
//   ZORUdfTemplates::InstantiateFree(hole, inputs, destination, ZORMbiPositionForInsertion_After);
//
// An operation that can't be done raises an error, and removes all that it has made.
#pragma once

#include "ZORISpecObject.h"
#include "ZORMbiPositionForInsertion.h"

class ZORUdfTemplates {
 public:
  // Makes a template of the features, and of what must come along with them (ZORIUdfExternalView).
  static ZORISpecObject_var Make(const char* lateType, const char* catalog, const char* name,
                                 const ZORListValZORBaseUnknown_var& features);
  // The inputs of the template: features outside, in whose place an instance can refer to others.
  static ZORListValZORISpecObject_var GetInputs(const ZORISpecObject_var& udf);

  // The features to which an instance refers, in the order of the template's inputs. All must lie in the part
  // of the destination. Where one is missing or null, the instance refers to the template's own input, if
  // features at the place of the instance can refer to it.
  using Inputs = ZORListValZORISpecObject_var;
  // Makes one feature of the template's type, which holds the copies. Templates of the type UdfTemplate are
  // only for InstantiateFree.
  static ZORISpecObject_var Instantiate(const ZORISpecObject_var& udf, const Inputs& inputs,
                                        const ZORISpecObject_var& destination,
                                        ZORMbiPositionForInsertion position);
  // Copies the content of the template without a feature around it, beside the destination or inside it.
  static ZORListValZORISpecObject_var InstantiateFree(const ZORISpecObject_var& udf, const Inputs& inputs,
                                                      const ZORISpecObject_var& destination,
                                                      ZORMbiPositionForInsertion position);
};
