import {e} from '@lmco/core-runtime';

export const EFFECTS = 'smodule-dolyame-installment/effects';

/**
 * Tells of every change of the order, until the asking instance ends. The order begins with a checkout, long after the
 * model: a subscription would come too early.
 */
export const effects = e.effects({followOrder: e.payload<{readonly resultMsg: string}>()}, EFFECTS);
