import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './module';

export const unfinishedPayment = lateModule<Msg, State>('checkout-unfinished-payment', 'smodule');

/** The task of the start that looks whether a payment was left at the bank. */
export const makeUnfinishedPayment = () => ({
  id: unfinishedPayment.moduleId,
  run: (resolve: () => void): void => {
    void unfinishedPayment.spawn();
    resolve();
  },
});
