#pragma once
#include "Namespace.h"
#include <string>
#include <typeindex>
#include <typeinfo>

namespace Engine
{

// The name of a class as scene files, save keys and log lines write it, with dots: "RadazTrovapark.DozevOrez.FishController".
// Unnamed namespaces are left out.
std::string FullName(std::type_index type);

// Its last part: "FishController".
std::string SimpleName(std::type_index type);

template <class T> std::string FullName() { return FullName(std::type_index(typeid(T))); }
template <class T> std::string SimpleName() { return SimpleName(std::type_index(typeid(T))); }

}
