import {describeCard} from '@lmco/fmodule-accessibility-utils';
import type {PaymentTool} from '@lmco/smodule-payments';
import {EPaymentToolKind, extractLastFourDigits, isSPICard} from '@lmco/smodule-payments';
import {formatPrice} from '@lmco/utils-formatters';
import {tCard, tWays} from './card-texts';

const {CREDIT_CARD, OLVA_PAY, OLVA_BNPL, DOLYAME, CASH_DESK, NEW_CARD, PAVO_QR, BANK_INVOICE} =
  EPaymentToolKind;

const SHORT_TITLES: Readonly<Record<string, string>> = {
  [NEW_CARD]: tCard('short.newCard'),
  [OLVA_PAY]: tCard('short.bank'),
  [OLVA_BNPL]: tCard('short.parts'),
  [DOLYAME]: tCard('short.parts'),
  [CASH_DESK]: tCard('short.cash'),
  [PAVO_QR]: tCard('short.qr'),
  [BANK_INVOICE]: tCard('short.invoice'),
};

/** For lists: "Карта •• 4410", or the name from the server if the tool isn't a card. */
export const getToolTitle = ({kind, name}: PaymentTool): string => {
  const digits = kind === CREDIT_CARD ? extractLastFourDigits(name) : null;
  return digits ? tCard('cardWithDigits', {digits}) : name;
};

/** For small cards, where the full name would be truncated. */
export const getShortToolTitle = (tool: PaymentTool): string =>
  isSPICard(tool) ? tCard('short.newCard') : (SHORT_TITLES[tool.kind] ?? getToolTitle(tool));

const BONUS_BADGE = /^\+(\d+)\sолвк$/;

/** Returns how many bonuses a badge promises. Other badges promise 0. */
export const parseBonuses = (badge = ''): number => Number(BONUS_BADGE.exec(badge)?.[1] ?? 0);

/** Spells out the bonuses instead of their short name, for screen readers and where there is enough space. */
export const spellOutBadge = (badge: string | undefined): string | undefined => {
  const count = parseBonuses(badge);
  return count > 0 ? tCard('bonuses', {count}) : badge;
};

/** Returns what the customer should know before choosing the tool. */
export const getToolHint = ({kind, data}: PaymentTool): string | undefined => {
  const {minOrderAmount, maxOrderAmount} = data;
  switch (kind) {
    case DOLYAME:
      return tWays('dolyameInstallmentHelper');
    case OLVA_BNPL:
      return minOrderAmount && maxOrderAmount
        ? tWays('installmentPlanHelper', {
            minOrderAmount: formatPrice(minOrderAmount).rouble,
            maxOrderAmount: formatPrice(maxOrderAmount).rouble,
          })
        : undefined;
    case CASH_DESK:
      return tWays('payUponPickup');
    case PAVO_QR:
      return tWays('pavoqr-subTitle');
    case CREDIT_CARD:
      return data.corporateCard ? tWays('corporate') : undefined;
    default:
      return undefined;
  }
};

export const getAccessibilityLabel = ({
  lastDigits: digits,
  isOlvaPay,
  title,
  description = '',
}: {
  readonly lastDigits?: string | null | undefined;
  readonly isOlvaPay?: boolean | undefined;
  readonly title: string;
  readonly description?: string;
}): string => {
  if (!digits) return isOlvaPay ? tCard('accessibility.byNewOvPayCard') : `${title} ${description}`;
  return isOlvaPay ? tCard('accessibility.byOvPayCard', {digits}) : describeCard(digits);
};
