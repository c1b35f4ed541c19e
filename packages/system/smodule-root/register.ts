import {clickstreamCollectDeeplink} from '@lmco/core-device';
import {addFlowReporter} from '@lmco/core-flow';
import {areLateFeaturesMissing, loadLateFeatures, regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {getInitialPushLink} from '@lmco/smodule-attribution';
import {DEEPLINK_EVENT_TYPE, getEventHandlers, raiseEvent, regLinkLoader} from './src/events';
import {flowReporter} from './src/flow-reporter';
import {linkEffects} from './src/links/effects';
import {systemLinks} from './src/links/system';
import {moduleDefinition} from './src/module';

regModuleDefinition(moduleDefinition);
addFlowReporter(flowReporter);

regEffect(linkEffects.getStartLink, async ({data: {resultMsg, linkHost}}, dispatch) => {
  // The startup waits for this response, so it must arrive even after an error.
  const link = await systemLinks.getStartLink(linkHost).catch(() => null);
  dispatch({type: resultMsg, data: link ?? (await getInitialPushLink())});
});

regEffect(linkEffects.watchLinks, ({data: {resultMsg, linkHost}}, dispatch, addOnDispose) => {
  addOnDispose(systemLinks.watchLinks(linkHost, data => dispatch({type: resultMsg, data})));
});

regEffect(linkEffects.clickstreamCollectDeepLink, ({data: url}) => {
  void clickstreamCollectDeeplink(url);
});

regEffect(linkEffects.loadHandler, async ({data: {load, link, resultMsg}}, dispatch) => {
  try {
    dispatch({type: resultMsg, data: {link, handler: await load()}});
  } catch (error) {
    dispatch({type: resultMsg, data: {link}});
    throw error;
  }
});

// A link on the first screen may be pressed before all features have registered. Those that register later
// handle it as soon as all of them have loaded.
regLinkLoader(areLateFeaturesMissing, async () => {
  const calledCount = getEventHandlers(DEEPLINK_EVENT_TYPE).length;
  await loadLateFeatures();
  return {wakeUp: (env, {data}) => raiseEvent(env, DEEPLINK_EVENT_TYPE, data, calledCount)};
});
