import {convertDateByServerOffset} from '@lmco/core-utils';
import type {DeliveryWindowDTO} from '@lmco/smodule-current-order';
import {isDeliveryWindowExpressOrOnDemand} from '@lmco/smodule-current-order';
import type {PaymentTool} from '@lmco/smodule-payments';
import {EPaymentToolKind} from '@lmco/smodule-payments';
import {dateFormatter} from '@lmco/utils-formatters';
import {combineTestID} from '@lmco/utils-views';
import {t} from './texts';

type Tool = Pick<PaymentTool, 'kind'> | null | undefined;

const {CASH_DESK, LIFEPAY, BANK_INVOICE, OLVA_BNPL, DOLYAME, NEW_CARD, OLVA_PAY} = EPaymentToolKind;

/** Returns what the press will do with this payment tool. */
export const getConfirmButtonTitle = (
  tool: Tool,
  hasCompany: boolean,
  hasRequisites = hasCompany,
): string => {
  switch (tool?.kind) {
    case CASH_DESK:
    case LIFEPAY:
      return t('placeOrderScreen.toOrder');
    case BANK_INVOICE:
      if (!hasCompany) return t('placeOrderScreen.addCompany');
      return t(hasRequisites ? 'placeOrderScreen.toOrder' : 'placeOrderScreen.addRequisites');
    case OLVA_BNPL:
    case DOLYAME:
      return t('placeOrderScreen.dolyameInstallment');
    case NEW_CARD:
      return t('placeOrderScreen.addCard');
    default:
      return t('placeOrderScreen.pay');
  }
};

const TEST_IDS: Readonly<Record<string, string>> = {
  [OLVA_BNPL]: 'DolyameInstallment',
  [DOLYAME]: 'DolyameInstallment',
  [NEW_CARD]: 'AddCardButton',
  [OLVA_PAY]: 'OlvaPayButton',
};

export const getConfirmButtonTestId = (tool: Tool, prefix: string): string =>
  combineTestID(prefix, TEST_IDS[tool?.kind ?? ''] ?? 'CreateCardButton');

/** Returns "18:00–20:00", or how soon the courier comes if they leave immediately. */
export const formatDeliverySlotTimeRange = (window: DeliveryWindowDTO): string =>
  isDeliveryWindowExpressOrOnDemand(window)
    ? window.deliveryForecastText || t('store.fastShippingRange')
    : dateFormatter.getTimeRange(
        convertDateByServerOffset(window.startsAt),
        convertDateByServerOffset(window.endsAt),
      );
