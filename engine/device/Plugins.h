#pragma once
#include <any>
#include <engine/core/Object.h>
#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine
{

using PluginArguments = std::vector<std::any>; // texts as std::string
inline std::string TextOf(const PluginArguments& arguments, size_t i) { return std::any_cast<std::string>(arguments.at(i)); }

// Somebody called a class or method that no plug-in has.
class PluginError : public std::runtime_error
{
public:
	using std::runtime_error::runtime_error;
};

// A class of the platform's, by the name it has there. On a phone it would be the maker's own library; here each package
// that needs one writes what it does on a desktop, and registers it:
//
//     class AndroidStorage : public Plugin
//     {
//         AndroidStorage() { Method("getAvailableFreeSpace", [](auto&) { return std::filesystem::space("/").available; }); }
//     };
//     static PluginClass<AndroidStorage> s_Class("com.radaz.hardware.AndroidStorage");
//
//     Plugins::CallStatic<uint64_t>("com.radaz.hardware.AndroidStorage", "getAvailableFreeSpace");
class Plugin
{
public:
	using Body = std::function<std::any(const PluginArguments& arguments)>;

	virtual ~Plugin() = default;
	std::any Call(std::string_view method, const PluginArguments& arguments);

	std::map<std::string, std::any, std::less<>> fields;

protected:
	template <class Function> void Method(std::string name, Function function)
	{
		m_Methods[std::move(name)] = [function = std::move(function)](const PluginArguments& arguments) -> std::any
		{
			if constexpr (std::is_void_v<decltype(function(arguments))>)
			{
				function(arguments);
				return {};
			}
			else return function(arguments);
		};
	}

private:
	friend class Plugins;
	std::string m_ClassName;
	std::map<std::string, Body, std::less<>> m_Methods;
};

// Gives plug-ins something of the app's to answer to, by method name and possibly from another thread. Answers reach the
// main thread in the next frame, unless they are wanted at once.
class PluginProxy
{
public:
	virtual ~PluginProxy() = default;
	virtual void Answer(std::string_view method, const PluginArguments& arguments) = 0;

	static void AnswerLater(std::weak_ptr<PluginProxy> proxy, std::string method, PluginArguments arguments);
};

class Plugins
{
public:
	using Make = std::unique_ptr<Plugin> (*)();

	static void Register(std::string className, Make make);

	static std::shared_ptr<Plugin> New(std::string_view className);
	static std::any CallStaticAny(std::string_view className, std::string_view method, const PluginArguments& arguments = {});
	static Plugin& Static(std::string_view className); // what static calls and fields go to

	template <class Result> static Result CallStatic(std::string_view className, std::string_view method, const PluginArguments& arguments = {})
	{
		return As<Result>(CallStaticAny(className, method, arguments), className, method);
	}
	template <class Result> static Result As(const std::any& value, std::string_view className, std::string_view method)
	{
		if (const auto* result = std::any_cast<Result>(&value)) return *result;
		throw PluginError(std::string(className) + "." + std::string(method) + " gave another kind of answer");
	}

	// The last calls, 500 at least, as "class.method(arguments)".
	static const std::vector<std::string>& Calls();

	// For tests and scripts: from now on this method gives this answer.
	static void SetAnswer(std::string_view className, std::string_view method, std::any answer);
	static void BreakAll(); // from now on every call fails
};

template <class T> struct PluginClass
{
	explicit PluginClass(std::string name)
	{
		Plugins::Register(std::move(name), []() -> std::unique_ptr<Plugin> { return std::make_unique<T>(); });
	}
};

}
