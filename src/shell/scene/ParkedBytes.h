// Many bytes that the graphics copy once and then hardly ever ask for again. They lie in a file, so that
// their memory can be given back in between: who reads them later finds them there all the same.
#pragma once

#include <QByteArray>

#include <memory>

namespace shell {

class ParkedBytes {
  public:
    ParkedBytes(const void* bytes, qsizetype size);
    ~ParkedBytes();
    ParkedBytes(const ParkedBytes&) = delete;
    ParkedBytes& operator=(const ParkedBytes&) = delete;

    QByteArray view() const; // as long as this lives
    void rest() const;       // gives the memory back

  private:
    void* mapped = nullptr;
    qsizetype size = 0;
    QByteArray kept; // a few, or where there is no room for a file
};

} // namespace shell
