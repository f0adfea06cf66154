#include "ZORReplaceFile.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <system_error>
#include <thread>
#include <tuple>

namespace {

// Most functions below return 0 when they succeed. Else they return the system's error number, or one of
// these.
constexpr int ChangedByOthers = -1;
constexpr int CantBeCompared = -2;
constexpr int FolderIsBusy = -3;

int CauseUnless(bool succeeded) { return succeeded ? 0 : errno; }

// An open file, which is closed on every way out, also when memory runs out. Closing it also ends its lock.
class OpenFile {
 public:
  explicit OpenFile(int file) : m_file(file) {}
  ~OpenFile() { Close(); }
  OpenFile(const OpenFile&) = delete;
  OpenFile& operator=(const OpenFile&) = delete;

  operator int() const { return m_file; }
  int Close() { return m_file < 0 ? 0 : CauseUnless(close(std::exchange(m_file, -1)) == 0); }

 private:
  int m_file;
};

// A new file in the same folder, so that it can take the place of the old one. It is removed if it doesn't.
class FileBeside {
 public:
  explicit FileBeside(const std::string& path) : m_folder(std::filesystem::absolute(path).parent_path()) {}
  ~FileBeside() {
    if (m_isThere) unlink(m_path.c_str());
  }
  FileBeside(const FileBeside&) = delete;
  FileBeside& operator=(const FileBeside&) = delete;

  // Makes a file that wasn't there before. Answers the open file, or -1.
  int Create(mode_t mode) {
    for (int number = 1;; ++number) {
      m_path = (m_folder / (".saving-" + std::to_string(number))).string();
      const int file = open(m_path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, mode);
      m_isThere = file >= 0;
      if (m_isThere || errno != EEXIST) return file;
    }
  }
  int Replace(const std::string& path) {
    const int cause = CauseUnless(rename(m_path.c_str(), path.c_str()) == 0);
    m_isThere = cause != 0;
    return cause;
  }
  std::string GetFolder() const { return m_folder.string(); }

 private:
  std::filesystem::path m_folder;
  std::string m_path;
  bool m_isThere = false;
};

// Contents are compared by blocks, so that no file need be held whole.
constexpr std::size_t BlockSize = 1 << 16;

std::size_t HashOf(std::string_view block, std::size_t hashBefore) {
  return hashBefore * 31 + std::hash<std::string_view>()(block);
}

// Returns 0 when the file is as the caller knows it. Also returns 0 for a missing file, which has nothing to
// lose, and for a file that the caller has never read or written, as he means to replace it.
int CheckUnchanged(const std::string& path, const std::optional<std::size_t>& knownHash) {
  struct stat status {};
  if (!knownHash) return 0;
  if (stat(path.c_str(), &status) != 0) return errno == ENOENT ? 0 : errno;
  if (!S_ISREG(status.st_mode)) return ENOTSUP;
  std::ifstream file(path, std::ios::binary);
  std::string block(BlockSize, '\0');
  std::size_t hash = 0;
  while (file) {
    file.read(block.data(), BlockSize);
    hash = HashOf(std::string_view(block).substr(0, static_cast<std::size_t>(file.gcount())), hash);
  }
  if (!file.is_open() || file.bad()) return CantBeCompared;
  return hash == *knownHash ? 0 : ChangedByOthers;
}

int CheckReplaceable(const std::string& path, const struct stat& oldStatus) {
  if (!S_ISREG(oldStatus.st_mode)) return S_ISDIR(oldStatus.st_mode) ? EISDIR : ENOTSUP;
  // A file that nobody may write to counts as protected, though the system lets an administrator write to it.
  const bool isProtected = (oldStatus.st_mode & (S_IWUSR | S_IWGRP | S_IWOTH)) == 0;
  return isProtected ? EACCES : CauseUnless(faccessat(AT_FDCWD, path.c_str(), W_OK, AT_EACCESS) == 0);
}

// Gives the new file the owner, group and mode of the old one, as far as the system allows it. The mode is
// set last, as a new owner changes it.
void KeepRights(int file, const struct stat& oldStatus) {
  constexpr auto sameOwner = static_cast<uid_t>(-1);
  if (fchown(file, oldStatus.st_uid, oldStatus.st_gid) != 0)
    std::ignore = fchown(file, sameOwner, oldStatus.st_gid);
  fchmod(file, oldStatus.st_mode & 07777);
}

int Write(int file, std::string_view content) {
  while (!content.empty()) {
    const ssize_t written = write(file, content.data(), content.size());
    if (written < 0 && errno != EINTR) return errno;
    if (written > 0) content.remove_prefix(static_cast<std::size_t>(written));
  }
  return 0;
}

// Locks the folder while the old file is compared and replaced. Others who save there wait for that, but not
// for ever.
int LockFolder(int folder) {
  using std::chrono::steady_clock;
  const auto end = steady_clock::now() + std::chrono::seconds(3);
  while (flock(folder, LOCK_EX | LOCK_NB) != 0) {
    if (errno != EWOULDBLOCK && errno != EINTR) return errno;
    if (steady_clock::now() > end) return FolderIsBusy;
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  return 0;
}

int ReplaceIfUnchanged(FileBeside& newFile, const std::string& path,
                       const std::optional<std::size_t>& knownHash) {
  const OpenFile folder(open(newFile.GetFolder().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
  if (folder < 0) return errno;
  if (const int cause = LockFolder(folder)) return cause;
  if (const int cause = CheckUnchanged(path, knownHash)) return cause;
  if (const int cause = newFile.Replace(path)) return cause;
  fsync(folder);
  return 0;
}

int ReplaceFile(const std::string& path, std::string_view content,
                const std::optional<std::size_t>& knownHash) {
  struct stat oldStatus {};
  const bool isThere = stat(path.c_str(), &oldStatus) == 0;
  if (!isThere && errno != ENOENT) return errno;
  if (const int cause = isThere ? CheckReplaceable(path, oldStatus) : 0) return cause;

  FileBeside newFile(path);
  OpenFile file(newFile.Create(isThere ? oldStatus.st_mode & 0777 : 0666));
  if (file < 0) return errno;
  if (isThere) KeepRights(file, oldStatus);
  if (const int cause = Write(file, content)) return cause;
  if (const int cause = CauseUnless(fsync(file) == 0)) return cause;
  if (const int cause = file.Close()) return cause;
  return ReplaceIfUnchanged(newFile, path, knownHash);
}

std::string TextOf(int cause) {
  if (cause == ChangedByOthers)
    return "somebody else has changed the file meanwhile. Save under another name.";
  if (cause == CantBeCompared)
    return "the file can't be read, so that somebody else's changes might be lost. Save under another name.";
  if (cause == FolderIsBusy) return "somebody else is saving in this folder. Try again later.";
  return "the file can't be written (" + std::generic_category().message(cause) + ")";
}

}  // namespace

std::size_t ZORHashContent(std::string_view content) {
  std::size_t hash = 0;
  for (; content.size() >= BlockSize; content.remove_prefix(BlockSize))
    hash = HashOf(content.substr(0, BlockSize), hash);
  return HashOf(content, hash);
}

bool ZORHoldsOtherContent(const std::string& path, const std::optional<std::size_t>& known) {
  return CheckUnchanged(path, known) == ChangedByOthers;
}

bool ZORReplaceFile(const std::string& path, std::string_view content, std::optional<std::size_t>& known,
                    std::string& reason) {
  const int cause = ReplaceFile(path, content, known);
  if (cause) {
    reason = path + ": " + TextOf(cause);
    return false;
  }
  known = ZORHashContent(content);
  return true;
}
