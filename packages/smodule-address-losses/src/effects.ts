import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';

/** What the customer said to the loss of goods; "failed" when nobody knows whether there is one. */
export type LossesAnswer = 'none' | 'confirmed' | 'cancelled' | 'failed';

export const effects = e.effects(
  {confirmLosses: e.payload<{readonly address: ShipAddress; readonly resultMsg: AnswerType<LossesAnswer>}>()},
  'smodule-address-losses',
);

/** Asks before the cart loses goods by a change of the address. Answers once. */
export const makeConfirmLossesEffect = effects.confirmLosses;
