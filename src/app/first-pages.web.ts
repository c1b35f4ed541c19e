// Nearly everybody begins at the main page, so it belongs to the first script: in a file of its own it would come a sixth
// later on slow phones, and no sooner on slow networks.
import '@lmco/fmodule-store-screen/src/views/store-screen';
import '@lmco/smodule-shelves/src/module';

// The first shelves wait for this part. So it travels beside the first requests; if it doesn't come, the start asks again.
import('./coordinators/chosen-store').catch(() => {});
