#include "CommandInvoker.h"

namespace Radaz::Commands
{

void CommandInvoker::Execute(std::shared_ptr<ICommand> command)
{
	if (!command) throw ArgumentNullError("command");
	command->Execute();
	_previous.push_back(std::move(command));
	_next.clear();
}

std::shared_ptr<ICommand> CommandInvoker::ExecuteNext()
{
	if (_next.empty()) return nullptr;
	const auto command = _next.back();
	_next.pop_back();
	command->Execute();
	_previous.push_back(command);
	return command;
}

std::shared_ptr<ICommand> CommandInvoker::RevertPrevious()
{
	if (_previous.empty()) return nullptr;
	const auto command = _previous.back();
	_previous.pop_back();
	command->Revert();
	_next.push_back(command);
	return command;
}

void CommandInvoker::Clear()
{
	for (auto* commands : {&_next, &_previous})
		for (; !commands->empty(); commands->pop_back()) commands->back()->Dispose();
}

}
