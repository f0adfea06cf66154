// Base of all error objects. Whoever makes one owns a reference to it, and raises the error, hands it to
// ZORMbiErrorServices::ReturnError, or gives it up with Flush. Errors are raised as `ZORError*`. Whoever
// catches one owns the reference, and raises the same object again, flushes it or hands it on. IsAKindOf
// tells the class of an error: ask for the most derived class first.
#pragma once

#include <string>
#include <vector>

#include "ZORBaseUnknown.h"
#include "ZORErrorType.h"
#include "ZORUnicodeString.h"

struct ZORErrDsc;

class ZORError : public ZORBaseUnknown {
 public:
  explicit ZORError(unsigned int id = 0);
  ZORError(unsigned int id, const char* msgId, const char* catalog);
  ZORError(const char* msgId, const char* catalog);
  ZORError(const ZORError& other);
  ZORError& operator=(const ZORError& other);
  ~ZORError() override;

  static ZORMetaClass* MetaObject();
  static const char* ClassName() { return "ZORError"; }
  static const CLSID& ClassId();
  ZORMetaClass* GetMetaObject() const override { return MetaObject(); }
  const char* IsA() const override;
  ZORBoolean IsAKindOf(const char* typeName) const override;

  // Raises the error, and hands the caller's reference on to whoever catches it. An error that already has a
  // source file and line keeps them.
  [[noreturn]] static void Throw(ZORError* error, const char* file, int line);
  ZORError* Setup(const char* file, int line);
  void Flush() { Release(); }

  unsigned int GetId() const { return m_content.id; }
  const char* GetMsgId() const { return m_content.msgId.c_str(); }
  const char* GetMsgCatalog() const { return m_content.catalog.c_str(); }

  // The text for the designer: that of the message id, with the parameters filled in. An error without
  // message id tells its diagnosis or, when it has none, the text of its class.
  virtual ZORUnicodeString GetNLSMessage() const;
  // The first `count` texts become /p1, /p2 ... of the message.
  template <class... Texts>
  void SetNLSParameters(int count, const Texts&... texts) {
    m_content.parameters = {ZORUnicodeString(texts)...};
    if (count < static_cast<int>(m_content.parameters.size())) {
      m_content.parameters.resize(static_cast<std::size_t>(count < 0 ? 0 : count));
    }
  }
  void SetNLSParameters(std::vector<ZORUnicodeString> parameters) {
    m_content.parameters = std::move(parameters);
  }
  const std::vector<ZORUnicodeString>& GetNLSParameters() const { return m_content.parameters; }

  ZORErrorType GetInformationOnErrorType() const { return m_content.type; }
  void SetInformationOnErrorType(ZORErrorType type) { m_content.type = type; }
  HRESULT GetReturnCode() const { return m_content.returnCode; }
  void SetReturnCode(HRESULT code) { m_content.returnCode = code; }
  HRESULT GetReturn(int) { return m_content.returnCode; }

  const char* GetSourceFileName() const { return m_content.file.c_str(); }
  void SetSourceFileName(const char* file) { m_content.file = file ? file : ""; }
  int GetSourceLineNumber() const { return m_content.line; }
  void SetSourceLineNumber(int line) { m_content.line = line; }

  virtual ZORError* CloneSelf() { return new ZORError(*this); }
  virtual void GetErrorTable(unsigned int* count, const ZORErrDsc** table);
  virtual void Dump(ZORUnicodeString& text) { text = IsA(); }

  // Takes over type, return code and source place of the other error, and its parameters if this one has
  // none: parameters belong to the error's own message.
  void CopyInformation(const ZORError& from);
  // Whether there still is an error at this address. The memory there isn't read.
  static bool IsLiving(const ZORError* error);

 private:
  friend class ZORMbiErrorServices;

  struct Content {
    unsigned int id = 0;
    std::string msgId;
    std::string catalog;
    std::vector<ZORUnicodeString> parameters;
    ZORErrorType type = ZORErrorTypeError;
    HRESULT returnCode = E_FAIL;
    std::string file;
    int line = 0;
  };

  Content m_content;
  int m_lent = 0;  // references from GetLastError that callers still hold
};
