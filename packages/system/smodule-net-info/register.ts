import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {notifyReconnected, whenIdle} from '@lmco/core-utils';
import {effects} from './src/effects';
import {moduleDefinition} from './src/module';
import {watchReachability} from './src/reachability';

regModuleDefinition(moduleDefinition);

regEffect(effects.watch, ({data: {resultMsg}}, dispatch, addOnDispose) => {
  let wasReachable = true;
  addOnDispose(
    watchReachability((isInternetReachable, wasRequestLost) => {
      dispatch({type: resultMsg, data: {isInternetReachable}});
      // Delayed, because modules that reload by themselves have re-rendered by then. So nothing is requested
      // twice.
      if (wasRequestLost || (isInternetReachable && !wasReachable)) setTimeout(notifyReconnected);
      wasReachable = isInternetReachable;
    }),
  );
});

const IP_ADDRESS = /^[\d.]{7,15}$|^[\da-f:.]{2,45}$/i;

const fetchText = async (url: string): Promise<string> => {
  const response = await fetch(url);
  return response.ok ? (await response.text()).trim() : '';
};

regEffect(effects.fetchIpAddress, async ({data: {url, resultMsg}}, dispatch) => {
  // Nothing waits for the address. During startup, this request would delay the first shelves.
  await whenIdle();
  // If the request fails, the address stays unknown until the network changes.
  const text = await fetchText(url).catch(() => '');
  if (IP_ADDRESS.test(text)) dispatch({type: resultMsg, data: text});
});
