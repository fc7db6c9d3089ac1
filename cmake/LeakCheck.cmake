# CTest reads this before tests under the address checks. Their leak check takes what lies before a library's data of a
# thread for its size, and crashes where the memory happens to hold something else there.
set(ENV{ASAN_OPTIONS} "intercept_tls_get_addr=0:$ENV{ASAN_OPTIONS}")
