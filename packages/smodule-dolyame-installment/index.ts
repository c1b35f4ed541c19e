import type {Env} from '@lmco/core-runtime';
import {singleModule} from '@lmco/core-runtime';

/** What the customer may pay in parts. Sums are roubles. */
export type InstallmentModel = {
  /** Our own payment in parts, not that of another bank. */
  readonly isOlvaBNPL: boolean;
  readonly minPrice: number;
  readonly maxPrice: number;
};

const installments = singleModule<never, InstallmentModel>('dolyame-installment', 'smodule');
export const dolyameInstId = installments.id;

const NOT_OFFERED: InstallmentModel = {isOlvaBNPL: true, minPrice: 0, maxPrice: 0};

// Awaits its feature: smodule-dolyame-installment itself. Until it runs nothing can be paid in parts.
export const getInstallmentModel = (env: Pick<Env, 'state'>): InstallmentModel | undefined =>
  installments.read(env) ?? NOT_OFFERED;

export type InstallmentOffer = {
  readonly itemTotal: number;
  readonly hasOlvaBnplAvailable: boolean;
  readonly hasTinkoffDolyameAvailable: boolean;
};

export type InstallmentBlock =
  | {readonly isVisible: false}
  | {
      readonly isVisible: true;
      readonly data: {readonly title: string; readonly description?: string; readonly diff: number};
    };

// Awaits its feature: smodule-dolyame-installment itself, which knows the texts.
export const cartSelectors = {
  getInstallmentBlock: (_model: InstallmentModel, _offer: InstallmentOffer): InstallmentBlock => ({
    isVisible: false,
  }),
};

// Awaits its feature: smodule-dolyame-installment itself.
export const checkoutSelectors = {
  getInstallmentBlock: (
    _model: InstallmentModel | undefined,
    _shipmentNumber: string,
    _total: number,
    _retailerId: number | undefined,
  ): {readonly isVisible: boolean} => ({isVisible: false}),
};
