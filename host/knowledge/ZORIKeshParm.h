// A knowledge parameter: a feature of its own, or a literal that stands for an attribute.
#pragma once

#include "ZORInterface.h"
#include "ZORKesh.h"
#include "ZORUnicodeString.h"

class ZORIType;
class ZORIValue;
using ZORIValue_var = ZORHandle<ZORIValue>;

class ZORIKeshParm : public ZORInterface<ZORIKeshParm> {
 public:
  // The name may be a path with backslashes. Its last part is the parameter's own name.
  virtual ZORUnicodeString GetName() const = 0;
  virtual void SetName(const ZORUnicodeString& name) = 0;
  virtual HRESULT GetType(ZORIType*& type) const = 0;
  virtual HRESULT GetValue(ZORIValue*& value) const = 0;
  // Writes the value, also when the parameter is read-only. Null, or a value that the type doesn't take,
  // does nothing.
  virtual void SetValue(const ZORIValue_var& value) = 0;
  virtual ZORKesh::Boolean IsValuated() const = 0;
  virtual void Unvaluate() = 0;
  virtual ZORKesh::Boolean IsReadOnly() const = 0;
  virtual void SetModifiable(ZORKesh::Boolean modifiable) = 0;
  // 0 hides the parameter.
  virtual int GetVisibilityLevel() const = 0;
  virtual HRESULT SetVisibilityLevel(int level) = 0;
  // A flag without meaning for the host, which only keeps and copies it.
  virtual ZORKesh::Boolean GetFlagB() const = 0;
  virtual void SetFlagB(ZORKesh::Boolean flag) = 0;
  // FALSE when no bounds were set. Then the arguments stay as they were.
  virtual ZORBoolean GetBounds(double& low, int& lowKind, double& high, int& highKind) const = 0;
  virtual void SetBounds(double low, int lowKind, double high, int highKind) = 0;
};

using ZORIKeshParm_var = ZORHandle<ZORIKeshParm>;
