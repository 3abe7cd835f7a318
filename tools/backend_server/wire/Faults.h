#pragma once
#include <string>
#include <vector>

#include "tools/backend_server/wire/HttpServer.h"

// How an answer is to be spoilt: see README.md.
struct Fault
{
    std::string Path;  // may hold a "*"
    std::string Kind;  // "": none
    double Value = 0;  // of "late", "status" and "refuse"
    int Left = 1;      // so many requests

    std::string Text() const;
    std::string Spoilt(std::string json) const; // what the answer says
    void Spoil(HttpAnswer& answer) const;       // how it travels
};

// What is to befall the answer to this path.
using FaultFinder = std::function<Fault(const std::string& path)>;

// The faults to come. A file with new ones is taken away as soon as it is seen.
class Faults
{
public:
    explicit Faults(std::string file) : _file(std::move(file)) {}

    Fault TakeFor(const std::string& path);

private:
    void TakeFile();

    std::string _file;
    std::vector<Fault> _all;
};
