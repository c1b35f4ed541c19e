import './first-features';
import {bringFeatures, regFeaturesLoader} from '@lmco/core-runtime';
import {delay} from '@lmco/core-utils';
import {lateGlyphs} from '@lmco/dsgn-sstm';
import './late-links';

/** On a bad network the features' icons come after them. */
const ICONS_PATIENCE_MS = 1000;

// Their screens have icons that the first one lacks.
regFeaturesLoader(async () => {
  const icons = lateGlyphs.bring();
  await Promise.all([import('./features'), import('./mouse')]);
  await Promise.race([icons, delay(ICONS_PATIENCE_MS)]);
});

// An address may be that of any screen, or a link to one.
if (window.location.pathname !== '/' || window.location.search !== '') void bringFeatures();
