// Nearly everybody begins at the home page, so it belongs to the first script: in a file of its own it would come a sixth
// later on slow phones, and no sooner on slow networks.
import '@lmco/fmodule-retailer-home/src/views/home-screen';
import '@lmco/smodule-tab-bar/src/views/home-tabs';
