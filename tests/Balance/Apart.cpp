/*
 * Forks a child for each job, lets no more than atOnce run side by side, and passes the answers
 * back through files in a temporary folder, since a child's memory is its own. Once all have
 * ended, the parent reads the files in job order, whichever finished first.
 */
#include "Balance/Apart.h"

#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <exception>
#include <iostream>
#include <map>

#include "Support/TempFolder.h"

std::vector<std::string> WorkApart(int jobCount, int atOnce, const std::function<std::string(int job)>& work) {
  const TempFolder answers;
  std::cout.flush();  // or each of them would say it again
  std::map<pid_t, int> running;
  const auto waitForOne = [&running] {
    int status = 0;
    const pid_t ended = wait(&status);
    if (status != 0) std::cerr << "job " << running[ended] << " has failed\n";
    running.erase(ended);
  };
  for (int job = 0; job < jobCount; ++job) {
    if (std::cmp_greater_equal(running.size(), atOnce)) waitForOne();
    const pid_t child = fork();
    if (child == 0) {
      try {
        answers.Write(std::to_string(job), work(job));
        // _exit flushes no stream, so what the job printed is written out here.
        std::cout.flush();
        _exit(EXIT_SUCCESS);
      } catch (const std::exception& error) {
        std::cerr << "job " << job << ": " << error.what() << std::endl;
        _exit(EXIT_FAILURE);
      }
    }
    running[child] = job;
  }
  while (!running.empty()) waitForOne();
  std::vector<std::string> all;
  for (int job = 0; job < jobCount; ++job) all.push_back(answers.Read(std::to_string(job)));
  return all;
}
