/*
 * Films the running app for scripts. A component on an object of its own collects pictures of the
 * screen frame by frame, while the audio side records what is heard into a sound file beside the
 * film. Ending the movie joins both, and the film itself is written only then.
 */
#include "Script.h"
#include <engine/audio/Audio.h>
#include <engine/audio/Recording.h>
#include <engine/core/SceneObject.h>
#include <engine/core/PerRun.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Picture.h>
#include <engine/files/FileAccess.h>
#include <engine/packing/FilmPacker.h>

namespace Engine
{

namespace
{

constexpr int FrameRate = 30;

// Takes a picture of the screen thirty times a second, and all that is heard.
class Camcorder : public Component
{
public:
	void Begin(std::filesystem::path file)
	{
		m_File = std::move(file);
		Audio::Record(SoundFile());
	}

	void End()
	{
		// Recording stops first, so that the sound file is complete when it is read.
		Audio::Record({});
		const auto recording = Recording::Read(SoundFile());
		std::vector<float> samples(recording->Count() * size_t(recording->Channels()));
		// Scales samples to the range from -1 to 1: 16384 becomes 0.5.
		for (size_t i = 0; i < samples.size(); ++i) samples[i] = float(recording->Samples()[i]) / 32768;
		const SoundToPack sound{samples, recording->Channels(), recording->Rate()};
		if (!m_Packer) Script::Fail("nothing was drawn");
		WriteFile(m_File, m_Packer->Finish(&sound));
		std::filesystem::remove(SoundFile());
		Destroy(&Owner());
	}

protected:
	void OnFrame() override
	{
		m_Time += Time::UnscaledFrame();
		// Keeps the film as long as the time that passed: if one picture is taken and the time
		// reaches 0.11 s, 3.3 is due, so this frame is added three times. Frames that come too
		// early add none.
		for (; m_Time * FrameRate >= m_Pictures; ++m_Pictures)
		{
			const Picture picture = Drawing::ReadScreen();
			// Made this late because the first picture tells the film's size.
			if (!m_Packer) m_Packer = std::make_unique<FilmPacker>(picture.width, picture.height, FrameRate);
			m_Packer->AddPicture(picture.pixels);
		}
	}

private:
	std::filesystem::path SoundFile() const { return m_File.string() + ".wav"; }

	std::filesystem::path m_File;
	std::unique_ptr<FilmPacker> m_Packer;
	double m_Time = 0;
	int m_Pictures = 0;
};

Routine MakeMovie(Script&, ScriptLine& line)
{
	static PerRun<Ref<Camcorder>> s_Camcorder;
	if (line.Take("end"))
	{
		if (!*s_Camcorder) Script::Fail("no movie has begun");
		(*s_Camcorder)->End();
	}
	else if (Audio::IsRecording()) Script::Fail("a sound file or a movie is still being written");
	else
	{
		*s_Camcorder = SceneObject::New("Camcorder")->Add<Camcorder>();
		Scenes::KeepAcrossLoads((*s_Camcorder)->Owner());
		(*s_Camcorder)->Begin(line.Text("a file's name, or end"));
	}
	co_return;
}
const ScriptCommand s_Movie("movie",
	"movie FILE.ogv: films what is seen and heard from here\n"
	"movie end: to here", &MakeMovie);

}

}
