import {EShippingMethodKind} from '@lmco/core-utils';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getFirstCurrentShipment, getOrderVertical} from '@lmco/smodule-current-order';
import type {PaymentTool} from '@lmco/smodule-payments';
import {EPaymentToolKind} from '@lmco/smodule-payments';

/** A condition of the payment that would surprise the customer if they weren't told. */
export type PaymentNote = 'onlyAtTill' | 'invoiceTerms' | 'handoverCode';

const TILL_KINDS: readonly string[] = [EPaymentToolKind.CASH_DESK, EPaymentToolKind.LIFEPAY];

/**
 * Notes that depend only on the order and the payer are shown before the tools have loaded, so that the
 * layout doesn't jump.
 */
export const listPaymentNotes = (
  order: CurrentOrder | undefined,
  payerId: number | null,
  tools: readonly PaymentTool[] | undefined,
  selectedId: string | null,
): readonly PaymentNote[] => {
  const isPickup = order?.shippingMethodKind === EShippingMethodKind.PICKUP;
  const isOnlyAtTill = tools?.every(({kind}) => TILL_KINDS.includes(kind)) ?? true;
  const isByInvoice = tools?.find(({id}) => id === selectedId)?.kind === EPaymentToolKind.BANK_INVOICE;
  const isBrought = order !== undefined && !isPickup && !getFirstCurrentShipment(order)?.isDigital;
  const notes: readonly (readonly [PaymentNote, boolean])[] = [
    ['onlyAtTill', isPickup && getOrderVertical(order) === 'pharm' && isOnlyAtTill],
    ['invoiceTerms', isByInvoice],
    ['handoverCode', isBrought && payerId !== null],
  ];
  return notes.flatMap(([note, isTrue]) => (isTrue ? note : []));
};
