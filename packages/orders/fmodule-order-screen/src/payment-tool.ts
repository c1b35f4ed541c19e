import type {IconName} from '@lmco/dsgn-sstm';
import {EPaymentCardType} from '@lmco/smodule-payments';

type Picture =
  {readonly image: EPaymentCardType} | {readonly icon: {readonly size: 'l'; readonly name: IconName}};

const icon = (name: IconName): Picture => ({icon: {size: 'l', name}});

const cards: Readonly<Record<string, Picture>> = Object.fromEntries(
  [
    EPaymentCardType.VISA,
    EPaymentCardType.MASTERCARD,
    EPaymentCardType.MIR,
    EPaymentCardType.JCB,
    EPaymentCardType.MAESTRO,
  ].flatMap(image => [
    [image, {image}],
    [image.toLowerCase(), {image}],
  ]),
);

const pictures: Readonly<Record<string, Picture>> = {
  ...cards,
  card_to_courier: icon('paymentNFC24'),
  installment_plan: icon('paymentParts24'),
  tinkoff_dolyame: icon('paymentParts24'),
  olva_bnpl: icon('paymentParts24'),
  courier_cash: icon('paymentCash24'),
  cash: icon('paymentCash24'),
  pavo_qr: icon('cartQRSquare24'),
  direct_bank_invoice: icon('paymentBusiness24'),
};

/** Returns the icon of a payment method. */
export const getPaymentToolImageOrIconProps = (paymentType: string | null | undefined): Picture =>
  (paymentType && Object.hasOwn(pictures, paymentType) ? pictures[paymentType] : undefined) ?? {
    image: EPaymentCardType.OTHER,
  };

type Tool = {readonly name?: string | null | undefined; readonly kind?: string | null | undefined};

const CARD_PATTERN = /^(\S+) (\d{4})$/;

/** Payment methods that have another name in the checkout. */
const CHECKOUT_NAMES: Readonly<Record<string, string>> = {cash_desk: 'cash', direct_bnpl: 'olva_bnpl'};

/**
 * Returns the type of the payment method. A bank card is identified by its brand and last digits, anything
 * else by its kind.
 */
export const readPaymentTool = ({name, kind}: Tool) => {
  const [, brand, lastDigits] = CARD_PATTERN.exec(name ?? '') ?? [];
  return {type: brand ?? CHECKOUT_NAMES[kind ?? ''] ?? kind, lastDigits, name: name ?? ''};
};
