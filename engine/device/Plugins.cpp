/*
 * Keeps a registry of plug-in classes by name and sends calls by method name to their objects.
 * Registration fills Classes(), New makes a separate object from it, and Static makes one per name
 * and keeps it in s_Plugins. Calls to either kind go through Plugin::Call, which records them and
 * then fails, gives a prepared answer or runs the registered method.
 */
#include "Plugins.h"
#include <engine/core/App.h>
#include <engine/core/PerRun.h>
#include <fmt/format.h>

namespace Engine
{

namespace
{

// A static inside a function is made at its first use, so registering works whichever source
// file's statics are made first.
std::map<std::string, Plugins::Make, std::less<>>& Classes() // filled while the program's statics are made
{
	static std::map<std::string, Plugins::Make, std::less<>> s_Classes;
	return s_Classes;
}

constexpr long MostCalls = 1000;

struct PluginState
{
	std::map<std::string, std::shared_ptr<Plugin>, std::less<>> statics;
	std::map<std::string, std::any, std::less<>> answers; // by "class.method"
	std::vector<std::string> calls;
	bool areBroken = false;
};

PerRun<PluginState> s_Plugins;

// any_cast wants the exact type, so a double or a uint64_t is written as "...".
std::string Written(const std::any& value)
{
	if (const auto* text = std::any_cast<std::string>(&value)) return '"' + *text + '"';
	if (const auto* number = std::any_cast<int>(&value)) return std::to_string(*number);
	if (const auto* fraction = std::any_cast<float>(&value)) return fmt::format("{}", *fraction);
	if (const auto* flag = std::any_cast<bool>(&value)) return *flag ? "true" : "false";
	return value.has_value() ? "..." : "none";
}

}

std::any Plugin::Call(std::string_view method, const PluginArguments& arguments)
{
	const std::string name = m_ClassName + "." + std::string(method);
	std::string text;
	for (const std::any& argument : arguments) text += (text.empty() ? "" : ", ") + Written(argument);
	auto& calls = s_Plugins->calls;
	// At 1000 entries the oldest 500 go before the new one is added, leaving 501.
	if (calls.size() == MostCalls) calls.erase(calls.begin(), calls.begin() + MostCalls / 2); // the app may run for days
	calls.push_back(name + "(" + text + ")");

	// Already recorded by now, so failing calls are listed too. Breaking goes before prepared
	// answers, and those before methods, so an answer may stand for a method that doesn't exist.
	if (s_Plugins->areBroken) throw PluginError("the device fails in " + name);
	if (const auto answer = s_Plugins->answers.find(name); answer != s_Plugins->answers.end()) return answer->second;
	const auto found = m_Methods.find(method);
	if (found == m_Methods.end()) throw PluginError("there is no method " + name);
	return found->second(arguments);
}

void PluginProxy::AnswerLater(std::weak_ptr<PluginProxy> proxy, std::string method, PluginArguments arguments)
{
	// The arguments are captured as copies, since this runs after the caller has returned. A proxy
	// that is gone by then is passed over.
	App::RunOnMainThread([=] { if (const auto target = proxy.lock()) target->Answer(method, arguments); });
}

// A second registration under the same name replaces the first.
void Plugins::Register(std::string className, Make make) { Classes()[std::move(className)] = make; }

std::shared_ptr<Plugin> Plugins::New(std::string_view className)
{
	const auto found = Classes().find(className);
	if (found == Classes().end()) throw PluginError("there is no class " + std::string(className));
	std::shared_ptr<Plugin> made = found->second();
	made->m_ClassName = className;
	return made;
}

Plugin& Plugins::Static(std::string_view className)
{
	auto& made = s_Plugins->statics[std::string(className)];
	// If New throws, the empty entry stays and the next call tries again.
	if (!made) made = New(className);
	return *made;
}

std::any Plugins::CallStaticAny(std::string_view className, std::string_view method, const PluginArguments& arguments)
{
	return Static(className).Call(method, arguments);
}

void Plugins::BreakAll() { s_Plugins->areBroken = true; }

const std::vector<std::string>& Plugins::Calls() { return s_Plugins->calls; }

void Plugins::SetAnswer(std::string_view className, std::string_view method, std::any answer)
{
	// The key must be put together just as in Plugin::Call, or the answer is never found.
	s_Plugins->answers[fmt::format("{}.{}", className, method)] = std::move(answer);
}

}
