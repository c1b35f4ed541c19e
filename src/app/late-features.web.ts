import './first-features';
import {areFeaturesMissing, bringFeatures, regFeaturesLoader} from '@lmco/core-runtime';
import {lateGlyphs} from '@lmco/dsgn-sstm';
import {DEEPLINK_EVENT_TYPE, raiseEvent, regLinkLoader} from '@lmco/smodule-root';

// Their screens have icons that the first one lacks.
regFeaturesLoader(() => Promise.all([import('./features'), lateGlyphs.bring()]));

// An address may be that of any screen, or a link to one.
if (window.location.pathname !== '/' || window.location.search !== '') void bringFeatures();

// On the first page, too, a link may be pressed before anybody has registered who knows it.
regLinkLoader(areFeaturesMissing, async () => {
  await bringFeatures();
  return {wakeUp: (env, {data}) => raiseEvent(env, DEEPLINK_EVENT_TYPE, data)};
});
