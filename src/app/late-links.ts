import {areLateFeaturesMissing, loadLateFeatures} from '@lmco/core-runtime';
import {DEEPLINK_EVENT_TYPE, raiseEvent, regLinkLoader} from '@lmco/smodule-root';

// A link on the first screen may be pressed before the feature that handles it has registered. So the late
// features load first, and then the link is handled.
regLinkLoader(areLateFeaturesMissing, async () => {
  await loadLateFeatures();
  return {wakeUp: (env, {data}) => raiseEvent(env, DEEPLINK_EVENT_TYPE, data)};
});
