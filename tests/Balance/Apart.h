// Work in processes of its own, a few at a time, since a process holds one game.
#pragma once

#include <functional>
#include <string>
#include <vector>

// What each of the jobs from 0 answers; empty for one that has failed, which is told on the error stream.
std::vector<std::string> WorkApart(int jobCount, int atOnce, const std::function<std::string(int job)>& work);
