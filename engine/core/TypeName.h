#pragma once
#include <string>
#include <typeinfo>

// A type's name as it stands in the code: "engine::Door", and without what it lies in: "Door".
std::string TypeName(const std::type_info& type);
std::string SimpleTypeName(const std::type_info& type);
