// What a feature says when a template is made of it: what comes along, and what may become an input.
// Lists that come by pointer may be null: they are made when there is something to add. The caller deletes
// them.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORSysSimpleHashTable;

class ZORIUdfExternalView : public ZORInterface<ZORIUdfExternalView> {
 public:
  // Adds to the features of the template what must come along with this one, or takes out what may not.
  virtual HRESULT AddNecessaryFeatures(ZORListValZORBaseUnknown_var*& features) = 0;
  // Adds to `features` what must come along with this feature. `visited` holds what was selected or added.
  // `inputsOutputs` gets what stays out of the template unless the designer has selected it: a feature that
  // can't be copied, for example, enters itself there.
  virtual HRESULT ComputeNecessaryFeatures(ZORSysSimpleHashTable*& visited,
                                           ZORListValZORISpecObject_var*& features,
                                           ZORListValZORISpecObject_var*& inputsOutputs) = 0;
  // This host doesn't call this form.
  virtual HRESULT ComputeNecessaryFeatures(ZORListValZORISpecObject_var*& inputs,
                                           ZORListValZORISpecObject_var*& features,
                                           ZORListValZORISpecObject_var*& inputsOutputs) = 0;
  // Gives a new list of ZORUdfAttributes: attributes of quality sp_IN that refer to something outside the
  // feature. What they refer to may become an input of the template. Null or empty when there are none.
  // `mode` is 0.
  virtual ZORListValZORBaseUnknown_var* GetParentsAttributes(int mode) = 0;
  // Gives a list of the same kind, also with attributes of what the feature holds. Features in `visited`
  // don't count as outside.
  virtual ZORListValZORBaseUnknown_var* GetExternalParentsAttributes(ZORSysSimpleHashTable* visited,
                                                                     int mode) = 0;
  // Inputs that no attribute tells. This host doesn't ask for them.
  virtual HRESULT GetSpecificInputs(ZORListValZORBaseUnknown_var*& inputs) = 0;
  // Called on each feature that was copied from a template, once all are copied. `features` lists them all.
  virtual HRESULT RestoreOnInstanciation(const ZORListValZORISpecObject_var* features, int mode) = 0;
  // Whether the feature may be the main output, by which an instance is shown. This host doesn't ask.
  virtual HRESULT CanBeMainOutput(ZORBoolean& can) = 0;
  // Whether AddNecessaryFeatures may add any features. When none of the selected features may, and
  // ComputeNecessaryFeatures has added none, the host doesn't call AddNecessaryFeatures, and the selection
  // stays as it is.
  virtual bool MayAddFeatures() const { return true; }
};

using ZORIUdfExternalView_var = ZORHandle<ZORIUdfExternalView>;
