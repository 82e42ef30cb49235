// GCC 12's leak check now and then takes a driver's thread for one of an older C library, reads
// past its memory and fails a test that passed. Without this option it leaves that memory alone.
extern "C" const char* __asan_default_options();

extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0";
}
