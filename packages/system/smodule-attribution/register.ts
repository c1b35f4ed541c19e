import {Config} from '@lmco/core-config';
import {regEffect, regEffectLoader} from '@lmco/core-runtime';
import {effects} from './src/effects';
import {getMarketingPushClient, effects as pushEffects} from './src/marketing-push';
import {isShortLink} from './src/settings';

const loadHandlers = () => import('./src/handlers');

regEffectLoader('@shared-adjust/effects', loadHandlers);

regEffect(effects.convertLink, async ({data: {url, scheme, resultMsg, extra}}, dispatch) => {
  const answer = (deeplink: string) => dispatch({type: resultMsg, data: {deeplink, extra}});
  // Most links don't belong to the attribution service, so they don't have to wait for its code.
  if (!isShortLink(url)) return answer(url);
  const deeplink = await loadHandlers()
    .then(({sdk}) => sdk.convertLink(url, scheme))
    .catch(() => url);
  return answer(deeplink);
});

regEffect(pushEffects.init, async ({data: {resultMsg}}, dispatch) => {
  await getMarketingPushClient().init(Config.MINDBOX_ENDPOINT_ID);
  dispatch({type: resultMsg});
});
regEffect(pushEffects.getInitialNotification, async ({data: {resultMsg}}, dispatch) => {
  const data = await getMarketingPushClient().getInitialNotification();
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
  endSubscription(instanceId);
  const unsubscribe = getMarketingPushClient().subscribeOnPushClick(data =>
    dispatch({type: resultMsg, data}),
  );
  subscriptions.set(instanceId, unsubscribe);
  addOnDispose(() => endSubscription(instanceId));
});
regEffect(pushEffects.removeSubscription, (_effect, _dispatch, _addOnDispose, instanceId) =>
  endSubscription(instanceId),
);
regEffect(pushEffects.unionUser, ({data: {userId}}) => getMarketingPushClient().unionUser(userId));
