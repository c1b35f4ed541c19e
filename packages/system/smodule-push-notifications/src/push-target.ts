import type {Env} from '@lmco/core-runtime';
import {EScreens} from '@lmco/smodule-navigation';
import type {PushNotification} from '@lmco/smodule-root';
import {parseDeepLink} from '@lmco/smodule-root';

type OrderFlags = {readonly orderId?: string; readonly shipmentNumber?: string};

/**
 * Whether the customer is looking at the order that the push is about. Then they can see there what the push
 * says.
 */
export const isPushTargetOpen = (
  {data}: PushNotification,
  {currentRoute}: Pick<Env, 'currentRoute'>,
): boolean => {
  const [kind, orderNumber, , shipmentNumber] = parseDeepLink(data?.link ?? '')?.pathFragments ?? [];
  if (kind !== 'order' || currentRoute?.name !== EScreens.ORDER_SCREEN) return false;
  const {flags = {}} = (currentRoute.params ?? {}) as {readonly flags?: OrderFlags};
  return flags.orderId === orderNumber && (!shipmentNumber || flags.shipmentNumber === shipmentNumber);
};
