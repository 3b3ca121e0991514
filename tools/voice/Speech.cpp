/*
 * Has text spoken by espeak-ng and finds out where each syllable lies in the sound. While the
 * library speaks, Receive gathers samples, phonemes and word starts; then ClausesOf groups the
 * phonemes into syllables and clauses, taking accents and tones from a second, written form of the
 * same text. The constructor must have set up the library's data and callback before Speak can
 * work. What Speak returns has at least one clause, and each clause at least one syllable, on
 * which the melody relies.
 */
#include "Speech.h"
#include <algorithm>
#include <cstring>
#include <engine/files/FileAccess.h>
#include <engine/files/Unicode.h>
#include <espeak-ng/speak_lib.h>
#include <set>
#include <stdexcept>

namespace fs = std::filesystem;

namespace
{

constexpr const char* VoiceName = "bravo";
constexpr const char* Voice = R"(language variant
name bravo
pitch 250 250
flutter 0
roughness 0
voicing 75
consonants 150 150
formant 0 105 80 150
formant 1 110 80 160
formant 2 110 70 150
formant 3 110 70 150
formant 4 115 80 200
formant 5 115 80 100
formant 6 110 70 150
formant 7 110 70 100
formant 8 110 70 150
stressAdd 0 0 -10 -10 0 0 10 40
)";

struct Phoneme
{
	int begin;
	std::string name;
	int word;
};

struct Heard
{
	std::vector<float> samples;
	std::vector<Phoneme> phonemes;
	std::set<int> words; // where they begin
	int word = 0;
};
// Set only while espeak_Synth runs, so two calls of Speak must not overlap.
Heard* s_Heard = nullptr; // the library's callback is a plain function

int Receive(short* samples, int count, espeak_EVENT* event)
{
	for (int i = 0; samples && i < count; ++i) s_Heard->samples.push_back(float(samples[i]) / 32768);
	for (; event->type != espeakEVENT_LIST_TERMINATED; ++event)
	{
		// The library counts characters from 1. The word is remembered because the phoneme events
		// after it belong to it.
		if (event->type == espeakEVENT_WORD) s_Heard->words.insert(s_Heard->word = event->text_position - 1);
		else if (event->type == espeakEVENT_PHONEME)
			s_Heard->phonemes.push_back({event->sample, std::string(event->id.string, strnlen(event->id.string, sizeof event->id.string)), s_Heard->word});
	}
	return 0;
}

// The same phonemes as they are written, with ' before an accent and a tone's number after its vowel.
std::string WrittenPhonemes(const std::string& text)
{
	// Each call takes one clause and moves rest on, until it is null at the end of the text.
	std::string written;
	for (const void* rest = text.c_str(); rest;)
		if (const char* part = espeak_TextToPhonemes(&rest, espeakCHARS_UTF8, 0)) written += (written.empty() ? "" : " ") + std::string(part);
	return written;
}

// The name must not be empty, as strchr would also find the closing zero; ClausesOf skips such
// names first.
bool IsVowel(const std::string& phoneme) { return phoneme != "@-" && std::strchr("aeiouyAEIOUVWY03@&", phoneme[0]); }

char16_t MarkAfter(int word, const std::set<int>& words, const std::u16string& text)
{
	const auto next = words.upper_bound(word);
	const size_t end = next == words.end() ? text.size() : size_t(*next);
	const size_t mark = text.find_first_of(u".!?…。！？", size_t(word));
	// In "Hello, world!" the first word finds no such mark before the next word at 7 and gets a
	// comma, the second gets its "!". Wide marks become plain ones, so later code compares only
	// those.
	if (mark < end) return text[mark] == u'！' ? u'!' : text[mark] == u'？' ? u'?' : text[mark] == u'!' || text[mark] == u'?' ? text[mark] : u'.';
	return end < text.size() ? u',' : u'.';
}

// A syllable begins with the last consonant before its vowel.
std::vector<Clause> ClausesOf(const Heard& heard, const std::string& written, bool isTonal, const std::u16string& text)
{
	std::vector<Clause> clauses(1);
	size_t place = 0;
	int onset = -1;
	for (size_t i = 0; i < heard.phonemes.size(); ++i)
	{
		const auto& [begin, name, word] = heard.phonemes[i];
		const int end = i + 1 < heard.phonemes.size() ? heard.phonemes[i + 1].begin : int(heard.samples.size());
		auto& syllables = clauses.back().syllables;
		if (name.empty() || name[0] == '(') continue;
		if (name[0] == '_')
		{
			if (!name.starts_with("_:")) continue;
			// A pause at the start, or a second one in a row, opens no new clause, so none stays
			// empty in between.
			if (!syllables.empty()) clauses.emplace_back();
			onset = -1;
			continue;
		}

		int stress = 0;
		// The search looks only a little ahead. A phoneme that is written differently is passed
		// over without moving place, so the following ones can still match.
		if (const size_t found = written.find(name, place); found < place + 14)
		{
			// In "h@l'oU" place is 3 after the l and the vowel is found at 4; the ' between them
			// makes it an accent.
			if (written.substr(place, found - place).find('\'') != written.npos) stress = 2;
			place = found + name.size();
			if (isTonal && place < written.size() && std::isdigit(written[place])) stress = std::atoi(written.c_str() + place);
		}
		if (IsVowel(name))
		{
			// Consonants after a vowel first lengthen its syllable. When another vowel comes, the
			// last of them is taken back and begins the new syllable.
			if (!syllables.empty() && onset >= 0) syllables.back().end = onset;
			syllables.push_back({onset < 0 ? begin : onset, begin, end, stress, word});
			onset = -1;
		}
		else
		{
			onset = begin;
			if (!syllables.empty()) syllables.back().end = end;
		}
	}
	if (clauses.back().syllables.empty()) clauses.pop_back();
	for (Clause& clause : clauses) clause.mark = MarkAfter(clause.syllables.back().word, heard.words, text);
	return clauses;
}

}

Speaker::Speaker(const fs::path& folder)
{
	// A voice can only be added where the synthesiser keeps all its data, so it gets a folder of links with one file more.
	const char* shared = nullptr;
	// This first start only serves to learn where the installed data are.
	espeak_Initialize(AUDIO_OUTPUT_SYNCHRONOUS, 0, nullptr, espeakINITIALIZE_DONT_EXIT);
	espeak_Info(&shared);
	const fs::path installed = shared ? shared : "";
	espeak_Terminate();
	if (!fs::exists(installed)) throw std::runtime_error("the synthesiser's data are missing");
	const fs::path data = folder / "espeak-ng-data";
	// Links are removed without following them, so the installed data stay untouched.
	fs::remove_all(data);
	fs::create_directories(data / "voices/!v");
	for (const auto& entry : fs::directory_iterator(installed))
		if (entry.path().filename() != "voices") fs::create_symlink(entry.path(), data / entry.path().filename());
	Engine::WriteContentFile(data / "voices/!v" / VoiceName, Voice);
	// The path is the folder that contains espeak-ng-data. On success the result is the sample
	// rate, which every Speech carries along.
	m_Rate = espeak_Initialize(AUDIO_OUTPUT_SYNCHRONOUS, 0, folder.c_str(), espeakINITIALIZE_PHONEME_EVENTS | espeakINITIALIZE_DONT_EXIT);
	if (m_Rate <= 0) throw std::runtime_error("the synthesiser cannot read its data");
	espeak_SetSynthCallback(&Receive);
}

Speech Speaker::Speak(const std::u16string& text, const std::string& voice, int wordsPerMinute)
{
	if (espeak_SetVoiceByName((voice + "+" + VoiceName).c_str()) != EE_OK) throw std::runtime_error("the synthesiser has no voice " + voice);
	espeak_SetParameter(espeakRATE, wordsPerMinute, 0);
	espeak_SetParameter(espeakVOLUME, 100, 0);
	espeak_SetParameter(espeakPITCH, 50, 0);
	// Without a range the pitch stays level. Speaker::Pitch must match what this, the pitch above
	// and the voice's own pitch line produce, or the waves are cut wrongly.
	espeak_SetParameter(espeakRANGE, 0, 0);
	const std::string bytes = Engine::ToUtf8(text);
	Heard heard;
	s_Heard = &heard;
	// In synchronous mode this returns after the last callback, so Receive may write to a local
	// variable. The phoneme flag allows phonemes in [[ ]] within the text.
	espeak_Synth(bytes.c_str(), bytes.size() + 1, 0, POS_CHARACTER, 0, espeakCHARS_UTF8 | espeakPHONEMES, nullptr, nullptr);
	s_Heard = nullptr;
	Speech speech{std::move(heard.samples), m_Rate, {}};
	// ClausesOf needs only the number of samples, as the end of the last phoneme, so the emptied
	// vector gets its length back.
	heard.samples.resize(speech.samples.size());
	speech.clauses = ClausesOf(heard, WrittenPhonemes(bytes), voice.starts_with("cmn"), text);
	if (speech.clauses.empty()) throw std::runtime_error("there is nothing to say in \"" + bytes + "\"");
	return speech;
}
