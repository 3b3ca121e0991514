/*
 * Plays the data server on this machine and checks how documents are asked for, verified, put in
 * force and kept for the next start. ConfigurationServer answers from its table and records the
 * questions; it has to exist before a ServerRun, which writes its address and the matching public
 * key into the settings. Numbers notes answers and errors in heard, and tests run frames with
 * Until until the expected words are there. A restart is played by ending one ServerRun and making
 * another on the same TestDevice.
 */
#include "../../../engine/files/TestKey.h"
#include "../../../engine/web/LocalServer.h"
#include "../../app/Radaz.Saving/SavingRun.h"
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <Radaz.Configurations/Initialization/ConfigurationsSettings.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <engine/files/Base64.h>
#include <engine/files/Ciphers.h>
#include <engine/files/Uri.h>
#include <fstream>

using namespace Radaz::Configurations;
using Radaz::Configurations::Initialization::ConfigurationsSettings;

namespace
{

class Numbers : public FilterableConfiguration
{
public:
	std::string key = "Numbers";
	int value = 0;
	std::string heard; // of answers

	Numbers()
	{
		// The words pile up, so a test that finds exactly "answer " also knows that there was one
		// answer and no error.
		ServerResponseReceived.Add(this, [this](DynamicConfiguration&) { heard += "answer "; });
		ErrorReceived.Add(this, [this](DynamicConfiguration&) { heard += "error "; });
	}
	std::string Key() const override { return key; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override { value = document.GetIntValue("Value", 0); }
};

int ReadValue(const std::string& path)
{
	Radaz::Json::JsonFile file;
	file.Initialize(path);
	return file.GetIntValue("Value", 0);
}

// The document, a zero byte, then the Base64 of the signature over the document alone. The zero is
// added as a char, since a string literal would end at it and add nothing.
std::string Signed(const std::string& document) { return document + '\0' + ToBase64(RsaPrivateKey::FromPem(TestKeyPem)->Sign(document)); }

// Answers each key that it has a document for, and remembers what it was asked.
struct ConfigurationServer
{
	// By key: a signed text, a ":hash:same" that says the kept document still holds, or a table
	// with an error.
	std::map<std::string, JsonValue> documents;
	JsonTable more; // members of the answer besides them
	std::vector<std::string> questions;
	std::vector<size_t> batches;
	bool isBroken = false;
	// Declared last, so that the members Talk uses exist before the server does and are destroyed
	// after it.
	LocalServer server{[this](const LocalServer::Question& question) { return Talk(question); }};

	LocalServer::Answer Talk(const LocalServer::Question& question)
	{
		// Returns before anything is recorded, so questions and batches hold only what was asked
		// while the server was well.
		if (isBroken) return {500, "no"};
		questions.push_back(UnescapeUri(question.path));
		JsonTable answer = more;
		std::vector<JsonValue> keys;
		// The parameter s is a JSON list of keys, each bare or followed by a colon and a hash.
		// "Numbers:h2" is cut to Numbers; without a colon find gives npos and substr takes the
		// whole text.
		for (const auto& [name, value] : Uri(question.path).Parameters())
			if (name == "s") for (const JsonValue& key : JsonValue::Read(value).List()) keys.push_back(key.Text().substr(0, key.Text().find(':')));
		batches.push_back(keys.size());
		// A key without a document is left out of the answer, though it is still named under
		// query.
		for (const JsonValue& key : keys) if (const auto found = documents.find(key.Text()); found != documents.end()) answer[key.Text()] = found->second;
		answer["query"] = JsonTable{{"s", keys}};
		return {200, JsonValue(answer).Write()};
	}
};

struct ServerRun : SavingRun
{
	ServerRun(const std::filesystem::path& device, const ConfigurationServer& server) : SavingRun(device)
	{
		const RsaPublicKey key = RsaPrivateKey::FromPem(TestKeyPem)->PublicKey();
		AddFile("data/Initialization/FrameworkSettings.xml", "<FrameworkSettings _settings=\"configurations\"/>");
		// Both addresses lead to the one local server. The client gets only the public half of the
		// key that Signed uses.
		AddFile("data/configurations.xml", "<ConfigurationsSettings _brandName=\"Radaz\" _appName=\"Test App\" _productionURL=\"" + server.server.Address()
			+ "/\" _developmentURL=\"" + server.server.Address() + "/\"><_publicKey Modulus=\"" + ToBase64(key.Modulus()) + "\" Exponent=\"" + ToBase64(key.Exponent())
			+ "\"/></ConfigurationsSettings>");
		AddFile("Configs/Numbers.json", R"({"Value": 1})");
		AddFile("Configs/Other.json", R"({"Value": 7})");
		Saves();
		DataServerClient::SetABTestingInitialized(true);
	}

	// Kept apart from the constructor, since some tests load configurations before there is a
	// client.
	void Start() { DataServerClient::Instance().Initialize(*ConfigurationsSettings::Find(), DataServerCallbackMode::Single); }

	Numbers& Ask(const std::string& key = "Numbers")
	{
		auto* numbers = DynamicConfiguration::Create<Numbers>();
		// The key has to be set between Create and Load, because Load looks for the document that
		// Key() names.
		numbers->key = key;
		numbers->Load();
		return *numbers;
	}

	// Real time passes, since the network knows no other.
	template <class Condition> void Until(Condition isTrue)
	{
		// Gives up after 1500 rounds of at least a millisecond each. The check after the loop then
		// fails the test instead of letting it hang.
		for (int i = 0; i < 1500 && !isTrue(); ++i)
		{
			std::this_thread::sleep_for(std::chrono::milliseconds(1));
			Frame();
		}
		CHECK(isTrue());
	}
};

}

TEST_CASE("The server's documents replace those on the device, and the next start begins with them")
{
	const TestDevice device;
	ConfigurationServer server;
	server.documents["Numbers"] = Signed(R"({"Value": 2, ":hash": "h2"})");
	server.more = {{"IPLocationInfo", JsonTable{{"country_iso_code", "CA"}, {"subdivision_1_name", "../../Québec"}}}};
	{
		ServerRun run(device.path, server);
		Numbers& early = run.Ask(); // before there is a client
		CHECK(early.value == 1);
		run.Start();
		run.Until([&] { return early.heard == "answer "; });
		CHECK(early.value == 2);
		CHECK(server.questions.at(0).starts_with("/query?v=1.0.0&b=Radaz&a=Test App&p=GooglePlay&s=["));
		CHECK(DataServerClient::ClientCountryCode() == "CA");
		CHECK(DataServerClient::IsGdprComplianceRequired("Numbers") == false);
		// What the server sent goes before the resource that is named as a fallback: 2, not 7.
		// Others was never sent, so there the fallback counts.
		CHECK(ReadValue(DataServerClient::GetFilePathForKey("Numbers", "Configs/Other")) == 2);
		CHECK(ReadValue(DataServerClient::GetFilePathForKey("Others", "Configs/Other")) == 7);
		CHECK(DataServerClient::GetJsonFileForKey("Others", "Configs/Other", {})->GetIntValue("Value", 0) == 7);
		// Saves and preferences are both stored before this run ends, as the next one begins from
		// them.
		run.Write();
		Preferences::Save();
	}
	// The region came as "../../Québec", and still the kept document has to lie in the folder of
	// its own key.
	for (const auto& file : std::filesystem::recursive_directory_iterator(device.path))
		if (file.path().filename() == "Numbers.json") CHECK(file.path().string().find("persistent/DataServerClient/1.0.0/Numbers/") != std::string::npos);

	server.documents["Numbers"] = ":hash:same";
	ServerRun run(device.path, server);
	Numbers& again = run.Ask();
	// There is no client yet and the shipped document says 1, so this 2 was kept from the run
	// before.
	CHECK(again.value == 2);
	run.Start();
	run.Until([&] { return again.heard == "answer "; });
	// The hash that came inside the first document goes back with the key, which lets the server
	// answer without sending the document again.
	CHECK(server.questions.back().find("\"Numbers:h2\"") != std::string::npos);
	CHECK(again.value == 2);
}

TEST_CASE("Remote flags that were read before there is a client take the server's answer in the same run")
{
	const TestDevice device;
	ConfigurationServer server;
	server.documents["Configurations"] = Signed(R"({"Games": 2})");
	ServerRun run(device.path, server);
	run.AddFile("Configs/Configurations.json", R"({"Games": 1})");
	const auto& flags = ConfigurationManager::Instance();
	CHECK(flags.GetIntValue("Games", 0) == 1);
	run.Start();
	// Nobody loads the flags a second time; the instance that gave 1 has to give 2 once the answer
	// is in.
	run.Until([&] { return flags.GetIntValue("Games", 0) == 2; });
}

TEST_CASE("What is wrong with one answer touches neither the next one nor what is in force")
{
	const TestDevice device;
	ConfigurationServer server;
	// Forged has the right form but no valid signature. Odd and Torn are properly signed, yet one
	// holds a text for a number and the other breaks off. Refused is an error in place of a
	// document.
	server.documents["Forged"] = R"({"Value": 6})" + std::string(1, '\0') + ToBase64("no signature");
	server.documents["Odd"] = Signed(R"({"Value": "a text"})");
	server.documents["Refused"] = JsonTable{{"error", "unknown key"}};
	server.documents["Torn"] = Signed(R"({"Value": )");
	server.documents["Numbers"] = Signed(R"({"Value": 2})");
	{
		ServerRun run(device.path, server);
		run.Start();
		std::vector<Numbers*> all;
		for (const char* key : {"Forged", "Odd", "Refused", "Torn", "Numbers"}) all.push_back(&run.Ask(key));
		run.Until([&] { return all.back()->heard == "answer "; });
		// These are Forged, Odd and Refused. Torn is looked at in the second run, where the
		// shipped value 1 has to be in force.
		for (int i = 0; i < 3; ++i)
		{
			CHECK(all[i]->heard == "error ");
			CHECK(all[i]->value == 0);
		}
		CHECK(run.Logged("The document \"Odd\" can't be read"));
		Preferences::Save();
	}
	// Neither does the next start meet them again, nor what somebody has written over on the disk.
	for (const auto& file : std::filesystem::recursive_directory_iterator(device.path / "persistent/DataServerClient"))
		if (file.path().filename() == "Numbers.json") std::ofstream(file.path()) << R"({"Value": 9})";
	ServerRun run(device.path, server);
	run.AddFile("Configs/Torn.json", R"({"Value": 1})");
	CHECK(run.Ask("Odd").value == 0);
	CHECK(run.Ask("Torn").value == 1);
	// The kept file now says 9 but no longer is what the client wrote, so the shipped 1 counts.
	CHECK(run.Ask("Numbers").value == 1);
}

TEST_CASE("Keys go out together, 200 at most, and wait while there is no network or the server is ill")
{
	const TestDevice device;
	ConfigurationServer server;
	ServerRun run(device.path, server);
	// Set before the client starts, so that nothing leaves the queue while it is being filled.
	Device::SetInternetReachability(Reachability::None);
	run.Start();
	run.Frames(70);
	std::string errors;
	const auto ask = [&](const std::string& key)
	{
		DataServerClient::GetJsonFileForKey(key, [&](DataServerRequest& request) { errors += request.ErrorMessage + ";"; });
	};
	// With Last these are 250 keys, more than the 200 that one question may hold, so the queue has
	// to be split.
	for (int i = 0; i < 249; ++i) DataServerClient::GetJsonFileForKey("Key" + std::to_string(i), [](DataServerRequest&) {});
	ask("Last");
	// The second request for a waiting key is refused at once through its own callback, and the
	// first keeps its place.
	ask("Last");
	CHECK(errors == "DataServerClient: Duplicate Request Already in Queue: Last;");
	errors.clear();
	run.Frames(70);
	// The waiting request is told once that there is no network, but it isn't dropped: Last is
	// answered further down.
	CHECK(errors == "DataServerClient: No Internet;");
	CHECK(server.batches.empty());

	server.isBroken = true;
	errors.clear();
	Device::SetInternetReachability(Reachability::LocalNetwork);
	run.Until([&] { return errors.find("Received error response") != errors.npos; });
	server.isBroken = false;
	server.documents["Last"] = Signed("{}");
	errors.clear();
	ask("One more");
	run.Until([&] { return server.batches.size() == 2; });
	CHECK(server.batches == std::vector<size_t>{200, 52}); // the client's own addresses are among them
	// A request that ends without a message adds only the semicolon.
	run.Until([&] { return errors == ";"; });
}
