import type {AnswerType, Effects, Env, SpawnAnswer, StateSource} from '@lmco/core-runtime';
import {EDolyameInstallmentCartBlockType, EDolyameInstallmentSource, events} from './events';
import type {InfoParams} from './ids';
import {installments} from './ids';
import {msgs} from './messages';
import type {InstallmentModel} from './state';
import {describeProgramme} from './store-rule';

/**
 * Returns `undefined` if the module isn't running. A selector that reads the model runs again when it
 * changes.
 */
export const getInstallmentModel = (from: StateSource): InstallmentModel | undefined =>
  installments.read(from);

/**
 * Returns a preliminary model for a cart that is open before the module runs, so that its offer is visible
 * from the beginning.
 */
export const getPreliminaryInstallmentModel = (env: Pick<Env, 'state'>) => describeProgramme(env, true);

export const publicInstallmentsApi = {
  /** Starts the module. All callers share one instance, which keeps running. */
  start: (resultMsg?: AnswerType<SpawnAnswer>): Effects => installments.start(resultMsg && {resultMsg}),
  /** The customer has chosen to pay the order in instalments. Takes roubles. */
  notifySwitchedOn: (totalPrice: number): Effects =>
    installments.send(msgs.checkoutInstallmentSwitchOn({totalPrice})),
  /** The cart shows its offer. `diff` is how many roubles are missing for it. */
  trackShownInCart: ({diff, retailerId}: {readonly diff: number; readonly retailerId: number}): Effects =>
    events.dolyameInstallmentCartBlockShown({
      source: EDolyameInstallmentSource.CartBanner,
      type: EDolyameInstallmentCartBlockType[diff > 0 ? 'notEnoughSum' : 'enoughSum'],
      diff,
      retailerId,
    }),
  /** Explains how instalments work. */
  openInfo: (params: InfoParams): Effects => [
    installments.start(),
    installments.send(msgs.openModal(params)),
  ],
};
