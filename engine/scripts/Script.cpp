#include "Script.h"
#include <algorithm>
#include <engine/core/App.h>
#include <engine/core/Class.h>
#include <engine/core/Log.h>
#include <engine/core/Scenes.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/files/FileAccess.h>
#include <engine/files/NumberText.h>
#include <fmt/format.h>
#include <map>

namespace Engine
{

namespace
{

struct Command
{
	std::string help;
	ScriptCommand::Body body;
};

std::map<std::string, Command>& Commands() // filled while the program's statics are made
{
	static std::map<std::string, Command> s_Commands;
	return s_Commands;
}

// Words are divided by blanks; "several words" between quotes are one.
Script::Words Split(const std::string& line)
{
	Script::Words words;
	for (size_t i = 0; i < line.size();)
	{
		if (line[i] == ' ' || line[i] == '\t' || line[i] == '\r') { ++i; continue; }
		if (line[i] == '#' && words.empty()) break;
		const char end = line[i] == '"' ? '"' : ' ';
		const size_t begin = end == '"' ? i + 1 : i;
		const size_t stop = std::min(line.find(end, begin), line.size());
		words.push_back(line.substr(begin, stop - begin));
		i = stop + 1;
	}
	return words;
}

template <class T> T& NewKept(const char* name)
{
	SceneObject* object = SceneObject::New(name);
	Scenes::KeepAcrossLoads(*object);
	return *object->Add<T>();
}

// The one whose picture lies on top, of those that draw this layer.
const Camera* CameraFor(uint32_t layers)
{
	const Camera* top = nullptr;
	for (const Camera* camera : Camera::AllEnabled()) if (!camera->target && (camera->layers & layers)) top = camera;
	return top;
}

glm::vec2 OnScreen(glm::vec3 place, uint32_t layers)
{
	const Camera* camera = CameraFor(layers);
	if (!camera) Script::Fail("no camera shows that place");
	return glm::vec2(camera->WorldToScreen(place));
}

}

ScriptCommand::ScriptCommand(std::string name, std::string help, Body body) { Commands()[std::move(name)] = {std::move(help), body}; }

std::string ScriptCommand::Help()
{
	std::string text;
	for (const auto& [name, command] : Commands()) text += "  " + command.help + "\n";
	return text;
}

Script& Script::Play(const std::filesystem::path& file) { return PlayText(ReadTextFile(file), file.filename().string()); }

Script& Script::PlayText(const std::string& text, std::string name)
{
	Script& script = NewKept<Script>("Script");
	script.m_Name = std::move(name);
	for (size_t begin = 0; begin <= text.size();)
	{
		const size_t end = std::min(text.find('\n', begin), text.size());
		script.m_Lines.push_back(text.substr(begin, end - begin));
		begin = end + 1;
	}
	Log::AddListener([self = Ref<Script>(&script)](LogType type, std::string_view, std::string_view line) { if (self) self->OnLog(type, line); });
	script.StartRoutine(script.Run());
	return script;
}

void Script::OnLog(LogType type, std::string_view text)
{
	m_Log.emplace_back(text);
	if (type == LogType::Log || type == LogType::Warning || !m_Failure.empty() || m_HasEnded) return;
	const bool isExpected = std::any_of(m_ExpectedErrors.begin(), m_ExpectedErrors.end(), [&](auto& each) { return text.find(each) != text.npos; });
	if (!isExpected) m_Failure = fmt::format("{}:{}: {}", m_Name, m_Line, text);
}

Routine Script::Run()
{
	while (m_Line < int(m_Lines.size()) && m_Failure.empty())
	{
		Routine command = RunLine(m_Lines[m_Line++]);
		while (m_Failure.empty())
		{
			try
			{
				if (!command.Step()) break;
			}
			catch (const std::exception& error)
			{
				m_Failure = fmt::format("{}:{}: {}", m_Name, m_Line, error.what());
			}
			if (m_Failure.empty()) co_await command.CurrentWait();
		}
	}
	m_HasEnded = true;
}

Routine Script::RunLine(std::string line)
{
	Words words = Split(line);
	if (words.empty()) co_return;
	const auto command = Commands().find(words[0]);
	if (command == Commands().end()) Fail("there is no command \"" + words[0] + "\"");
	words.erase(words.begin());
	co_await command->second.body(*this, std::move(words));
}

bool Script::WasLogged(std::string_view text) const
{
	return std::any_of(m_Log.begin(), m_Log.end(), [&](const std::string& line) { return line.find(text) != line.npos; });
}

SceneObject& Script::Object(const std::string& name)
{
	const size_t slash = name.find('/');
	SceneObject* found = Scenes::FindObject(name.substr(0, slash));
	if (found && slash != name.npos) found = found->Find(name.substr(slash + 1));
	if (!found) Fail("there is no object " + name);
	return *found;
}

float Script::Number(const std::string& word)
{
	const auto number = ReadNumber(word);
	if (!number) Fail("expected a number, found \"" + word + "\"");
	return float(*number);
}

glm::vec2 Script::Place(const Words& words, size_t& next)
{
	if (next >= words.size()) Fail("expected a place: an object's name, or two numbers");
	if (!ReadNumber(words[next]))
	{
		const SceneObject& object = Object(words[next++]);
		return OnScreen(object.Position(), Layers::Bit(object.Layer()));
	}
	if (next + 1 >= words.size()) Fail("expected two numbers");
	const float x = Number(words[next]), y = Number(words[next + 1]);
	next += 2;
	return OnScreen({x, y, 0}, ~Layers::Mask({"Overlay"}));
}

// ---- random fingers ----

Monkey& Monkey::Start(int seed)
{
	Monkey& monkey = NewKept<Monkey>("Monkey");
	monkey.m_Random = RandomGenerator(uint64_t(seed));
	monkey.StartRoutine(monkey.Play());
	return monkey;
}

glm::vec2 Monkey::AnyPlace()
{
	const glm::vec2 size(Drawing::ScreenSize());
	const float x = m_Random.Value() * size.x;
	return {x, m_Random.Value() * size.y};
}

Routine Monkey::Play()
{
	while (true)
	{
		const float what = m_Random.Value();
		const int finger = int(m_Random.Value() * 3);
		if (what < 0.03f)
		{
			Keys::Press(Key::Escape);
			Keys::Release(Key::Escape);
		}
		else Touches::Press(finger, AnyPlace());
		for (int moves = what > 0.6f ? int(m_Random.Value() * 12) : 0; moves > 0; --moves)
		{
			co_await NextFrame();
			Touches::Move(finger, AnyPlace());
		}
		co_await RealSeconds(m_Random.Value() * 0.2f);
		Touches::Release(finger);
		co_await RealSeconds(m_Random.Value() * 0.3f);
	}
}

// ---- the tree as text ----

namespace
{

void Dump(const SceneObject& object, int depth, std::string& text)
{
	const std::string indent(size_t(depth) * 2, ' ');
	text += fmt::format("{}{}{} at {}\n", indent, object.Name(), object.IsActive() ? "" : " (hidden)", Value<glm::vec3>::Write(object.LocalPosition()));
	for (Component* component : object.Components())
	{
		text += fmt::format("{}  <{}", indent, SimpleName(typeid(*component)));
		if (const Class* type = Class::FindOf(*component))
			for (const Class::Field& field : type->fields) text += fmt::format(" {}=\"{}\"", field.name, field.type->write(field.in(type->self(*component))));
		text += component->IsEnabled() ? ">\n" : " enabled=\"false\">\n";
	}
	for (const SceneObject* child : object.Children()) Dump(*child, depth + 1, text);
}

}

std::string DumpScenes()
{
	std::string text;
	for (const Scene* scene : Scenes::All())
	{
		text += "scene " + scene->Name() + "\n";
		for (const SceneObject* root : scene->Roots()) Dump(*root, 1, text);
	}
	return text;
}

}
