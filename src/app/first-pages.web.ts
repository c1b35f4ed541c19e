// Everybody sees the tabs first, so they belong to the first script: a file of their own would come later.
import '@lmco/smodule-tab-bar/src/views/home-tabs';

// The page in the first of them is larger: it travels while the start still talks with the service. Whoever opens it
// asks again if that failed.
import('@lmco/fmodule-retailer-home/src/views/home-screen').catch(() => {});
