import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {EShippingMethodKind, ShipAddress} from '@lmco/core-utils';
import type {ScreenName} from '@lmco/smodule-navigation';
import type {ELossesType} from './losses';

/** The customer's decision about lost goods. "failed" means that the losses couldn't be checked. */
export type LossesAnswer = 'none' | 'confirmed' | 'cancelled' | 'failed';

/**
 * A move to another address or, if a store is given, another delivery method for the goods of its retailer.
 */
export type AddressChange = {
  readonly address: ShipAddress;
  readonly shippingMethodKind?: EShippingMethodKind;
  readonly pickupStoreId?: string | number;
  /** The dialog that asks for the move. If the customer closes it during the check, the answer is "cancelled". */
  readonly dialog?: ScreenName;
};

/** What the cart would lose at an address. Without `lossesType`, the check has failed. */
export type FoundLosses = {readonly address: ShipAddress; readonly lossesType?: ELossesType | undefined};

export const effects = e.effects(
  {
    confirmLosses: e.payload<AddressChange & {readonly resultMsg: AnswerType<LossesAnswer>}>(),
    findLosses: e.payload<{readonly address: ShipAddress; readonly resultMsg: AnswerType<FoundLosses>}>(),
  },
  'smodule-address-losses',
);

/**
 * Warns the customer before a move makes the cart lose goods. The move itself then doesn't warn again.
 * Responds once.
 */
export const makeConfirmLossesEffect = effects.confirmLosses;

/** Only checks what the cart would lose. Responds once. */
export const makeFindLossesEffect = effects.findLosses;
