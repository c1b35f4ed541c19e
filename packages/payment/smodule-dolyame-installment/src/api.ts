import type {AnswerType, Effects, Env, SpawnAnswer, StateSource} from '@lmco/core-runtime';
import {EDolyameInstallmentCartBlockType, EDolyameInstallmentSource, events} from './events';
import type {InfoParams} from './ids';
import {installments} from './ids';
import {msgs} from './messages';
import type {InstallmentModel} from './state';
import {describeProgramme} from './store-rule';

/** Nothing while the model doesn't run. A view's selector that reads it runs again with news. */
export const getInstallmentModel = (from: StateSource): InstallmentModel | undefined =>
  installments.read(from);

/** For a cart that is open before the model runs: its offer stands in its place from the beginning. */
export const foreseeInstallmentModel = (env: Pick<Env, 'state'>) => describeProgramme(env, true);

export const publicInstallmentsApi = {
  /** For whoever needs the model: there is one for all, which stays. */
  start: (resultMsg?: AnswerType<SpawnAnswer>): Effects => installments.start(resultMsg && {resultMsg}),
  /** The order is to be paid in parts now. Takes roubles. */
  tellSwitchedOn: (totalPrice: number): Effects =>
    installments.send(msgs.checkoutInstallmentSwitchOn({totalPrice})),
  /** The cart shows its offer; `diff` roubles are missing for it. */
  tellShownInCart: ({diff, retailerId}: {readonly diff: number; readonly retailerId: number}): Effects =>
    events.dolyameInstallmentCartBlockShown({
      source: EDolyameInstallmentSource.CartBanner,
      type: EDolyameInstallmentCartBlockType[diff > 0 ? 'notEnoughSum' : 'enoughSum'],
      diff,
      retailerId,
    }),
  /** Explains what it means to pay in parts. */
  openInfo: (params: InfoParams): Effects => [
    installments.start(),
    installments.send(msgs.openModal(params)),
  ],
};
