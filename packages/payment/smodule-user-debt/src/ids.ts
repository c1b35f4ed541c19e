import type {Invoker} from '@lmco/core-runtime';
import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const DEBT_INFO_MODAL = 'DEBT_INFO_MODAL';
export const DEBT_INFO_CHECKOUT_MODAL = 'DEBT_INFO_CHECKOUT_MODAL';
/** The bank's page on which the payment is confirmed. */
export const DEBT_CONFIRMATION_SCREEN = 'DEBT_CONFIRMATION_SCREEN';
/** The screen for adding a card. The package that adds cards registers it. */
export const DEBT_NEW_CARD_ADDING = 'DEBT_NEW_CARD_ADDING';

/** `paymentToolUri` is the id of the card's payment tool. */
export type AddedCard = {readonly paymentToolUri: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [DEBT_INFO_MODAL]: NoParams;
    readonly [DEBT_INFO_CHECKOUT_MODAL]: NoParams;
    readonly [DEBT_CONFIRMATION_SCREEN]: NoParams;
    readonly [DEBT_NEW_CARD_ADDING]: {
      readonly flags: {readonly source: string; readonly invoker: Invoker<AddedCard>};
    };
  }
}

/** What the customer owes for an earlier order. */
export const userDebt = lateModule<Msg, State>('user-debt', 'smodule');
export const {id: instanceModuleId, moduleId} = userDebt;
