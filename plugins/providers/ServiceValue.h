#pragma once
#include <cstdint>
#include <string>
#include <type_traits>
#include <variant>
#include <vector>

#include "engine/data/RecordFields.h"

// A value that an outside service is told, under a name: {"pet_id", petId}. Of a secret only stars are kept.
struct ServiceValue
{
    std::string name;
    std::variant<bool, int64_t, float, double, std::string> value;

    template <class T>
    ServiceValue(std::string name, const T& value) : name(std::move(name)), value(Convert(value))
    {
    }

private:
    template <class T>
    static auto Convert(const T& value)
    {
        if constexpr (std::is_same_v<T, SecretText>)
            return std::string("***");
        else if constexpr (std::is_same_v<T, bool> || std::is_floating_point_v<T>)
            return value;
        else if constexpr (std::is_integral_v<T>)
            return static_cast<int64_t>(value);
        else
            return std::string(value);
    }
};

using ServiceValues = std::vector<ServiceValue>;
