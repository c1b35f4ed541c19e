/*
 * Connects the attribution module's effects to two clients: the attribution SDK, created once when
 * this code loads and shared by its handlers, and the marketing push client, fetched anew inside
 * each push handler. Handlers that have something to report dispatch it under the resultMsg that
 * came with the effect. Push click subscriptions are kept per module instance, so subscribing,
 * removing and disposing all end in the same clean-up.
 */
import {Config} from '@lmco/core-config';
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {effects} from './src/effects';
import {getMarketingPushClient, effects as pushEffects} from './src/marketing-push';
import {moduleDefinition} from './src/module';
import {createAttributionSdk} from './src/sdk';

regModuleDefinition(moduleDefinition);

const sdk = createAttributionSdk();

regEffect(effects.create, () => sdk.create());
regEffect(effects.setPushToken, ({data}) => sdk.setPushToken(data));
regEffect(effects.setSessionCallbackParams, ({data}) => sdk.setSessionCallbackParams(data));
regEffect(effects.getDeviceId, ({data: {name, resultMsg}}, dispatch) =>
  dispatch({type: resultMsg, data: sdk.getDeviceId(name)}),
);
regEffect(effects.willOpen, ({data: url}) => sdk.willOpen(url));
regEffect(effects.convertLink, ({data: {url, scheme, resultMsg, extra}}, dispatch) => {
  const answer = (deeplink: string) => dispatch({type: resultMsg, data: {deeplink, extra}});
  // Most links aren't the service's, and nobody waits for those.
  return sdk.isShortLink(url) ? sdk.convertLink(url, scheme).then(answer) : answer(url);
});

regEffect(pushEffects.init, async ({data: {resultMsg}}, dispatch) => {
  await getMarketingPushClient().init(Config.MINDBOX_ENDPOINT_ID);
  dispatch({type: resultMsg});
});
regEffect(pushEffects.getInitialNotification, async ({data: {resultMsg}}, dispatch) => {
  const data = await getMarketingPushClient().getInitialNotification();
  // Without an initial notification no message goes out, whereas getInitialPushLink dispatches
  // whatever it got, even an empty result.
  if (data) dispatch({type: resultMsg, data});
});
regEffect(pushEffects.getInitialPushLink, async ({data: {resultMsg}}, dispatch) =>
  dispatch({type: resultMsg, data: await getMarketingPushClient().getInitialPushLink()}),
);

const subscriptions = new Map<string, () => void>();
const endSubscription = (instanceId: string): void => {
  subscriptions.get(instanceId)?.();
  subscriptions.delete(instanceId);
};
regEffect(pushEffects.subscribePushClick, ({data: {resultMsg}}, dispatch, addOnDispose, instanceId) => {
  // An instance holds one subscription at a time. Without this, subscribing twice would dispatch
  // each click twice and lose the first unsubscribe function.
  endSubscription(instanceId);
  const unsubscribe = getMarketingPushClient().subscribeOnPushClick(data =>
    dispatch({type: resultMsg, data}),
  );
  subscriptions.set(instanceId, unsubscribe);
  // Disposal after removeSubscription does no harm, because the map then has no entry for the id.
  addOnDispose(() => endSubscription(instanceId));
});
regEffect(pushEffects.removeSubscription, (_effect, _dispatch, _addOnDispose, instanceId) =>
  endSubscription(instanceId),
);
regEffect(pushEffects.unionUser, ({data: {userId}}) => getMarketingPushClient().unionUser(userId));
