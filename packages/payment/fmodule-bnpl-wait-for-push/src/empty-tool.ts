import type {PaymentTool} from '@lmco/smodule-payments';
import {EPaymentToolKind, EPaymentToolType} from '@lmco/smodule-payments';

/** A placeholder for instalments until the server offers them. */
export const makeEmptyBnplTool = (): PaymentTool => ({
  id: '0',
  name: 'Частями',
  type: EPaymentToolType.SPI,
  kind: EPaymentToolKind.OLVA_BNPL,
  logo: null,
  badges: [],
  data: {
    minOrderAmount: null,
    maxOrderAmount: null,
    lastDigits: null,
    bankName: null,
    bankLogo: null,
    unavailableLoyalties: [],
    doorDeliverySupported: true,
  },
});
