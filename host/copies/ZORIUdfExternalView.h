// What a feature says when a template is made of it: what comes along, and what an instance must be given.
// Lists that come by pointer are made when null, and deleted by the caller.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORSysSimpleHashTable;

class ZORIUdfExternalView : public ZORInterface<ZORIUdfExternalView> {
 public:
  // Adds to the features of the template what must come along with this one, or takes out what may not.
  virtual HRESULT AddNecessaryFeatures(ZORListValZORBaseUnknown_var*& features) = 0;
  // Adds to `features` what must come along with this feature. `visited` holds what the template has so far;
  // `inputsOutputs` gets what is referred to, but stays outside.
  virtual HRESULT ComputeNecessaryFeatures(ZORSysSimpleHashTable*& visited,
                                           ZORListValZORISpecObject_var*& features,
                                           ZORListValZORISpecObject_var*& inputsOutputs) = 0;
  // This host doesn't call this form.
  virtual HRESULT ComputeNecessaryFeatures(ZORListValZORISpecObject_var*& inputs,
                                           ZORListValZORISpecObject_var*& features,
                                           ZORListValZORISpecObject_var*& inputsOutputs) = 0;
  // The attributes that refer to something outside the feature, as ZORUdfAttributes: candidates for inputs of
  // the template. A new list; null when there are none. The mode is 0.
  virtual ZORListValZORBaseUnknown_var* GetParentsAttributes(int mode) = 0;
  // The same for the feature with all that it holds, without what refers to visited features.
  virtual ZORListValZORBaseUnknown_var* GetExternalParentsAttributes(ZORSysSimpleHashTable* visited,
                                                                     int mode) = 0;
  // Inputs that no attribute tells. This host doesn't ask for them.
  virtual HRESULT GetSpecificInputs(ZORListValZORBaseUnknown_var*& inputs) = 0;
  // Called on each copy, with all copies, when an instance was made.
  virtual HRESULT RestoreOnInstanciation(const ZORListValZORISpecObject_var* features, int mode) = 0;
  // Whether the feature may be the main output, by which an instance is shown. This host doesn't ask.
  virtual HRESULT CanBeMainOutput(ZORBoolean& can) = 0;
  // Whether AddNecessaryFeatures may add any features. When none of the selected features may, and
  // ComputeNecessaryFeatures has added none, the host doesn't call AddNecessaryFeatures, and the selection
  // stays as it is.
  virtual bool MayAddFeatures() const { return true; }
};

using ZORIUdfExternalView_var = ZORHandle<ZORIUdfExternalView>;
