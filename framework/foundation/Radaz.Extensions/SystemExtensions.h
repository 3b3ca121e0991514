#pragma once
#include <Radaz.Types/Errors.h>
#include <Radaz.Types/Version.h>
#include <cmath>
#include <engine/core/Class.h>
#include <engine/core/SceneObject.h>
#include <engine/files/NumberText.h>
#include <engine/files/Uri.h>
#include <engine/files/Xml.h>
#include <istream>

namespace Radaz::Extensions
{

// The next version; smaller parts that are there begin again at 0. A negative step is an ArgumentOutOfRangeError.
class VersionExtensions
{
public:
	static Types::Version NextMajor(const Types::Version& self, int step);    // 1.2.3 to 2.0.0
	static Types::Version NextMinor(const Types::Version& self, int step);
	static Types::Version NextBuild(const Types::Version& self, int step);    // 1.2 to 1.2.1
	static Types::Version NextRevision(const Types::Version& self, int step); // 1.2 to 1.2.0.1

	// Adds to each part; one that is missing counts as -1, and stays missing below 0.
	static Types::Version WithStep(const Types::Version& self, int major, int minor, int build, int revision);
};

// Of all classes that can stand in scene files.
class TypeExtensions
{
public:
	static std::vector<const Class*> GetDerivedTypes(const Class& t); // itself too
	static std::vector<const Class*> GetSubclassTypes(const Class& self, bool includeAbstract);
	static Types::Version GetAssemblyVersion(const Class& self); // the app's, which is one program
};

class AppDomainExtensions
{
public:
	static std::vector<const Class*> GetTypes(const std::function<bool(const Class&)>& predicate);
	template <class Interface> static std::vector<const Class*> GetInterfaceImplementations(bool includeAbstract)
	{
		return GetTypes([&](const Class& type) { return (includeAbstract || type.make) && type.Is(Class::Of<Interface>()); });
	}
};

class UriExtensions
{
public:
	static Uri Combine(Uri self, const std::vector<std::string>& relativePaths) // each against the result so far
	{
		for (const std::string& path : relativePaths) self = self.Resolve(path);
		return self;
	}
};

class DateTimeExtensions
{
public:
	static Date FromUnixTimeInSeconds(double seconds) { return FromUnixTimeInMilliseconds(seconds * 1000); }
	static Date FromUnixTimeInMilliseconds(double milliseconds);
	static int64_t ToUnixTime(Date self) { return std::chrono::duration_cast<std::chrono::seconds>(self.time_since_epoch()).count(); }
};

class TimeSpanExtensions
{
public:
	using TimeSpan = std::chrono::duration<double, std::ratio<86400>>; // days
	static int GetTotalMonths(TimeSpan timeSpan) { return int(timeSpan.count() / 30.436875f); }
	static int GetTotalYears(TimeSpan timeSpan) { return int(timeSpan.count() / 365.2425f); }
};

class StreamExtensions
{
public:
	static int64_t IndexOf(std::istream& self, std::string_view value); // from where it stands on; -1 when it isn't there
};

class SingleExtensions
{
public:
	static bool Approximately(float self, float other, float tolerance) { return std::abs(self - other) <= tolerance; }
	static float ToNearestMultiple(float self, float factor) { return std::round(self / factor) * factor; }
	static float ToNearestPower(float self, float base); // 10 to the base 2 is 8
	static float ToNearestValue(float self, const std::vector<float>& values); // of two as near the first; itself when there are none
};

class ObjectExtensions
{
public:
	static void Destroy(Object& self) { Engine::Destroy(&self); }
	static std::string GetNameWithoutClone(const SceneObject& self);
	template <class T> static std::string ToStringInvariant(const T& self) { return FormatText("{0}", self); }
};

class ActionExtensions
{
public:
	template <class Action, class... Arguments> static void SafeInvoke(const Action& self, Arguments&&... arguments)
	{
		if (self) self(std::forward<Arguments>(arguments)...);
	}
};

// An element by itself, apart from the document it was read from.
struct SecurityElement
{
	std::string Tag, Text;
	std::vector<std::pair<std::string, std::string>> Attributes;
	std::vector<SecurityElement> Children;
};

class XmlNodeExtensions
{
public:
	static SecurityElement ToSecurityElement(const XmlElement& self);
};

}
