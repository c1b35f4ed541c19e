import {e} from '@lmco/core-runtime';

export const EFFECTS_PREFIX = 'smodule-dolyame-installment/effects';

/**
 * Reports each change of the order until the instance that has asked ends. The order module starts with a
 * checkout, long after this module, so a subscription would be too early.
 */
export const effects = e.effects(
  {subscribeToOrder: e.payload<{readonly resultMsg: string}>()},
  EFFECTS_PREFIX,
);
