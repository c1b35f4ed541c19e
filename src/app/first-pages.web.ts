// Most visits start on the main screen, so it is part of the first script. In a separate file, it would
// appear a sixth later on slow phones, and no sooner on slow networks.
import '@lmco/fmodule-store-screen/src/views/store-screen';
import '@lmco/smodule-shelves/src/module';

// The first shelves need this file, so it is loaded in parallel with the first requests. If that fails, the
// app's start loads it again.
import('./coordinators/chosen-store').catch(() => {});
