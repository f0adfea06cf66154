/*
 * Implements the common part of all errors: their content, their text and the way they are raised.
 * Constructors enter the address of the object in a registry and the destructor removes it, so
 * IsLiving can judge a pointer without reading the memory behind it. Throw notes the source place
 * if none is known yet. GetNLSMessage builds the text from the message id or, without one, from
 * the class of the error.
 */
#include "ZORError.h"

#include <array>
#include <unordered_set>

#include "ZORInternalError.h"
#include "ZORMsgCatalog.h"
#include "ZORNullHandleError.h"

namespace {

// Remembers which errors exist. It keeps no pointers to them, only numbers made of their addresses: else leak
// checkers would take a leaked error for one in use.
class ErrorRegistry {
 public:
  void Enter(const ZORError* error) { m_errors.insert(Number(error)); }
  void Leave(const ZORError* error) { m_errors.erase(Number(error)); }
  bool Has(const ZORError* error) const { return m_errors.contains(Number(error)); }

 private:
  // Inverting the bits maps each address to a number of its own, so two errors can't be confused.
  static std::uintptr_t Number(const ZORError* error) { return ~reinterpret_cast<std::uintptr_t>(error); }

  std::unordered_set<std::uintptr_t> m_errors;
};

ErrorRegistry& LivingErrors() {
  static auto* const errors = new ErrorRegistry;  // never destroyed: errors may outlive all statics
  return *errors;
}

constexpr const char* ClassTexts = "HostErrors";

// Error classes that have a text of their own in the message catalog, the most derived first. The key of the
// text is the name of the class, with "_With" behind it when the text takes parameters.
constexpr std::array ClassesWithText{
    "ZORMfErrAssociativeImportCreation",
    "ZORMfErrCCP",
    "ZORMfErrInternalError",
    "ZORMfErrInvalidDestination",
    "ZORMfErrNullPointerAccess",
    "ZORMfErrSynchroInconsistent",
    "ZORMfErrSynchroMissingReference",
    "ZORMfErrSynchroNonUpdatableReference",
    "ZORMfErrUpdateCycle",
    "ZORMfErrUpdate",
    "ZORNullHandleError",
    "ZORReportNoBridgeError",
    "ZORSpecCycleError",
    "ZORTopOpInError",
    "ZORTopOpIntError",
    "ZORInputError",
    "ZORInternalError",
    "ZORError",
};

}  // namespace

ZORError::ZORError(unsigned int id) : ZORError(id, nullptr, nullptr) {}

ZORError::ZORError(unsigned int id, const char* msgId, const char* catalog) {
  m_content.id = id;
  // Null becomes an empty text, since a std::string can't be made from null. An empty message id
  // makes GetNLSMessage use the text of the class.
  m_content.msgId = msgId ? msgId : "";
  m_content.catalog = catalog ? catalog : "";
  LivingErrors().Enter(this);
}

ZORError::ZORError(const char* msgId, const char* catalog) : ZORError(0, msgId, catalog) {}

// The copy has an address of its own and must be entered too. Its m_lent starts at 0, as nobody
// has borrowed the copy yet.
ZORError::ZORError(const ZORError& other) : ZORBaseUnknown(other), m_content(other.m_content) {
  LivingErrors().Enter(this);
}

// Takes over only the content. The registry entry and m_lent belong to this object and stay.
ZORError& ZORError::operator=(const ZORError& other) {
  m_content = other.m_content;
  return *this;
}

ZORError::~ZORError() { LivingErrors().Leave(this); }

ZORMetaClass* ZORError::MetaObject() {
  static ZORMetaClass* const metaObject = fct_RetrieveMetaObject(
      ClassName(), 1, ZORBaseUnknown::MetaObject(), nullptr, "Errors", static_cast<int>(sizeof(ZORError)));
  return metaObject;
}

const CLSID& ZORError::ClassId() { return MetaObject()->GetClassId(); }
// Asks the virtual GetMetaObject, so a derived class that overrides only that one still tells its
// own name.
const char* ZORError::IsA() const { return GetMetaObject()->GetClassName(); }
ZORBoolean ZORError::IsAKindOf(const char* typeName) const { return GetMetaObject()->IsAKindOf(typeName); }

void ZORError::Throw(ZORError* error, const char* file, int line) {
  // Raising null would leave catchers without an object to read and release, so an internal error
  // takes its place.
  if (!error) error = new ZORInternalError;
  if (error->m_content.file.empty()) error->Setup(file, line);
  throw error;
}

ZORError* ZORError::Setup(const char* file, int line) {
  SetSourceFileName(file);
  SetSourceLineNumber(line);
  return this;
}

ZORUnicodeString ZORError::GetNLSMessage() const {
  const int count = static_cast<int>(m_content.parameters.size());
  if (!m_content.msgId.empty()) {
    return ZORMsgCatalog::BuildMessage(GetMsgCatalog(), GetMsgId(), m_content.parameters.data(), count,
                                       GetMsgId());
  }
  // The first match wins, so a class must stand before its bases. A ZORInputError is also a
  // ZORError, and gets its own text only because "ZORError" comes last.
  for (const char* name : ClassesWithText) {
    if (!IsAKindOf(name)) continue;
    const ZORUnicodeString plainText = ZORMsgCatalog::BuildMessage(ClassTexts, name, nullptr, 0, name);
    if (m_content.parameters.empty()) return plainText;
    // A ZORInputError with parameters uses the key "ZORInputError_With"; without parameters,
    // "ZORInputError".
    const std::string key = std::string(name) + "_With";
    return ZORMsgCatalog::BuildMessage(ClassTexts, key.c_str(), m_content.parameters.data(), count,
                                       plainText.ConvertToChar());
  }
  return IsA();
}

// Answers an empty table. Either pointer may be null if the caller doesn't need that part.
void ZORError::GetErrorTable(unsigned int* count, const ZORErrDsc** table) {
  if (count) *count = 0;
  if (table) *table = nullptr;
}

// Id, message id and catalog stay, so this error keeps its own message while it tells where the
// other one arose.
void ZORError::CopyInformation(const ZORError& from) {
  m_content.type = from.m_content.type;
  m_content.returnCode = from.m_content.returnCode;
  m_content.file = from.m_content.file;
  m_content.line = from.m_content.line;
  if (m_content.parameters.empty()) m_content.parameters = from.m_content.parameters;
}

// A new error can get the address of a destroyed one, so true doesn't prove that it is still the
// same error.
bool ZORError::IsLiving(const ZORError* error) { return LivingErrors().Has(error); }

void ZORThrowNullHandle(std::string_view interface) {
  auto* const error = new ZORNullHandleError;
  error->SetNLSParameters(1, interface);
  // The source place noted here is this function, not the code that used the null handle.
  ZORError::Throw(error, __FILE__, __LINE__);
}
