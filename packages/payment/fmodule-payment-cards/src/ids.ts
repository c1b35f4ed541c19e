import {multiModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const paymentCards = multiModule<Msg, State>('fmodule-payment-cards');

export const PAYMENT_CARDS_SCREEN = 'PaymentCardsScreen';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PAYMENT_CARDS_SCREEN]: NoParams;
  }
}
