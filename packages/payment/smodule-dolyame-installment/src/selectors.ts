import {getMissingRoubles} from '@lmco/core-utils';
import type {InstallmentModel, ScheduleItem} from './state';
import {t} from './texts';

type Availability = {
  /** The price of the goods, in roubles. */
  readonly itemTotal: number;
  readonly hasOlvaBnplAvailable: boolean;
  readonly hasTinkoffDolyameAvailable: boolean;
};

export type InstallmentOffer = Availability & {
  /** The checkout adds the price of the delivery to the instalments. */
  readonly isDelivered?: boolean;
  /** Such goods can't be sold on credit. */
  readonly hasAlcoOrPrescriptionDrug?: boolean;
};

export type InstallmentBlockData = {
  readonly title: string;
  /** How many roubles are missing. */
  readonly diff: number;
};

export type InstallmentBlock =
  {readonly isVisible: false} | {readonly isVisible: true; readonly data: InstallmentBlockData};

export type CheckoutInstallmentBlock =
  | {readonly isVisible: false}
  | {
      readonly isVisible: true;
      readonly data: {
        readonly schedule: readonly ScheduleItem[];
        readonly firstPaymentAmount: number | string;
        readonly shipmentRetailerId: number | undefined;
        readonly shipmentNumber: string;
        readonly totalPrice: number;
      };
    };

type Limits = Pick<InstallmentModel, 'isOlvaBNPL' | 'minPrice' | 'maxPrice'>;

export const cartSelectors = {
  /** Above the limit, only the programme of the partner may be available. */
  isInstallmentBlockVisible: (
    {isOlvaBNPL, maxPrice}: Limits,
    {itemTotal, hasOlvaBnplAvailable, hasTinkoffDolyameAvailable}: Availability,
  ): boolean => (isOlvaBNPL && maxPrice >= itemTotal ? hasOlvaBnplAvailable : hasTinkoffDolyameAvailable),

  /** The text only states the minimum price. It doesn't ask for a larger order. */
  getInstallmentBlockData: (
    {minPrice}: Limits,
    itemTotal: number,
    isDelivered = false,
  ): InstallmentBlockData =>
    itemTotal >= minPrice
      ? {title: t('cartBlock.title', {context: isDelivered ? 'delivered' : undefined}), diff: 0}
      : {title: t('orderLimit', {min: minPrice}), diff: getMissingRoubles(minPrice, itemTotal)},

  getInstallmentBlock: (
    model: Limits & Pick<InstallmentModel, 'isForPerson'>,
    offer: InstallmentOffer,
  ): InstallmentBlock =>
    model.isForPerson &&
    !offer.hasAlcoOrPrescriptionDrug &&
    cartSelectors.isInstallmentBlockVisible(model, offer)
      ? {
          isVisible: true,
          data: cartSelectors.getInstallmentBlockData(model, offer.itemTotal, offer.isDelivered),
        }
      : {isVisible: false},
};

export const checkoutSelectors = {
  getInstallmentBlock: (
    model: Pick<InstallmentModel, 'schedules'> | undefined,
    shipmentNumber: string,
    total: number | undefined,
    shipmentRetailerId: number | undefined,
  ): CheckoutInstallmentBlock => {
    const schedule = model?.schedules[shipmentNumber] ?? [];
    const [first] = schedule;
    if (!first) return {isVisible: false};
    const totalPrice = total || schedule.reduce((sum, {amount}) => sum + Number(amount), 0);
    return {
      isVisible: true,
      data: {schedule, firstPaymentAmount: first.amount, shipmentRetailerId, shipmentNumber, totalPrice},
    };
  },
};
