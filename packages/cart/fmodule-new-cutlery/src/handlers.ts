import type {RteExtension} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {effectMsgs} from './messages';
import {running} from './running-instances';

/**
 * Amounts that were sent without a response so far. Another restaurant's request must include them, otherwise
 * it would undo them.
 */
const sent = new Map<string, RteExtension>();

const withUnansweredAmounts = (list: readonly RteExtension[]): readonly RteExtension[] => [
  ...list.filter(({retailerId}) => !sent.has(retailerId)),
  ...sent.values(),
];

regEffect(effectMsgs.changeCutleryCount, async ({data: {payload, retailerId, msgType}}, dispatch) => {
  const own = payload.find(extension => extension.retailerId === retailerId);
  if (own) sent.set(retailerId, own);
  const ok = await CartService.changeCutleryCount(withUnansweredAmounts(payload)).then(
    () => true,
    () => false,
  );
  if (sent.get(retailerId) === own) sent.delete(retailerId);
  dispatch({type: msgType, data: {ok}});
});

regEffect(effectMsgs.subscribeToCart, ({data: {instanceId, msgType}}, dispatch, addOnDispose) => {
  running.add(instanceId);
  const end = CartService.createSubscriptionToExtendedCartWasUpdatedEvent(() => dispatch({type: msgType}));
  addOnDispose(() => {
    running.delete(instanceId);
    end();
  });
});
