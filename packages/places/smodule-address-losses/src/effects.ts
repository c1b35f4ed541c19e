import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {EShippingMethodKind, ShipAddress} from '@lmco/core-utils';
import type {ELossesType} from './losses';

/** What the customer said to the loss of goods; "failed" when nobody knows whether there is one. */
export type LossesAnswer = 'none' | 'confirmed' | 'cancelled' | 'failed';

/** To another address, or, where a store is given, by another way to what the cart holds of its shop. */
export type Move = {
  readonly address: ShipAddress;
  readonly shippingMethodKind?: EShippingMethodKind;
  readonly pickupStoreId?: string | number;
};

/** What the cart would lose at an address; without a type nobody could tell. */
export type FoundLosses = {readonly address: ShipAddress; readonly lossesType?: ELossesType | undefined};

export const effects = e.effects(
  {
    confirmLosses: e.payload<Move & {readonly resultMsg: AnswerType<LossesAnswer>}>(),
    findLosses: e.payload<{readonly address: ShipAddress; readonly resultMsg: AnswerType<FoundLosses>}>(),
  },
  'smodule-address-losses',
);

/** Asks before the cart loses goods by a move, which then doesn't ask again. Answers once. */
export const makeConfirmLossesEffect = effects.confirmLosses;

/** Only finds out what the cart would lose. Answers once. */
export const makeFindLossesEffect = effects.findLosses;
