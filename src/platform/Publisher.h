// The platform that sells the game in China. There it signs the person in and takes his money. A desktop has
// none.
#pragma once

#include <string>

class Publisher {
  public:
    virtual ~Publisher() = default;
    virtual void call(const std::string& function, const std::string& message) = 0; // JSON, or nothing
};
