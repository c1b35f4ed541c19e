import {areFeaturesMissing, bringFeatures} from '@lmco/core-runtime';
import {DEEPLINK_EVENT_TYPE, raiseEvent, regLinkLoader} from '@lmco/smodule-root';

// On the first page, too, a link may be pressed before anybody has registered who knows it.
regLinkLoader(areFeaturesMissing, async () => {
  await bringFeatures();
  return {wakeUp: (env, {data}) => raiseEvent(env, DEEPLINK_EVENT_TYPE, data)};
});
