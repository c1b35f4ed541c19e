import './first-features';
import {loadLateFeatures, regFeaturesLoader} from '@lmco/core-runtime';
import {delay} from '@lmco/core-utils';
import {lateGlyphs} from '@lmco/dsgn-sstm';

/** Maximum wait for the icons in ms. On a slow network, they appear after the features have loaded. */
const MAX_ICONS_WAIT_MS = 1000;

// The screens of the late features use icons that the first screen doesn't have.
regFeaturesLoader(async () => {
  const icons = lateGlyphs.load();
  await Promise.all([import('./features'), import('./calls'), import('./mouse')]);
  await Promise.race([icons, delay(MAX_ICONS_WAIT_MS)]);
});

// The URL may belong to any screen or be a deep link, so all features are needed at once.
if (window.location.pathname !== '/' || window.location.search !== '') void loadLateFeatures();
