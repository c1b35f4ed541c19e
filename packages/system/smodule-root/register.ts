import {clickstreamCollectDeeplink} from '@lmco/core-device';
import {addFlowReporter} from '@lmco/core-flow';
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {getInitialPushLink} from '@lmco/smodule-attribution';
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
