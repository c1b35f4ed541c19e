import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {ELossesType} from './losses';

/** What the customer said to the loss of goods; "failed" when nobody knows whether there is one. */
export type LossesAnswer = 'none' | 'confirmed' | 'cancelled' | 'failed';

/** What the cart would lose at an address; without a type nobody could tell. */
export type FoundLosses = {readonly address: ShipAddress; readonly lossesType?: ELossesType | undefined};

export const effects = e.effects(
  {
    confirmLosses: e.payload<{readonly address: ShipAddress; readonly resultMsg: AnswerType<LossesAnswer>}>(),
    findLosses: e.payload<{readonly address: ShipAddress; readonly resultMsg: AnswerType<FoundLosses>}>(),
  },
  'smodule-address-losses',
);

/** Asks before the cart loses goods by a change of the address. Answers once. */
export const makeConfirmLossesEffect = effects.confirmLosses;

/** Only finds out what the cart would lose. Answers once. */
export const makeFindLossesEffect = effects.findLosses;
