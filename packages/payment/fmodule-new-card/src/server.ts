import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';
import {CreditCardSchema} from '@lmco/smodule-payments';

/** Tells the bank's page whose card is added. It works only once, so that no token is in a URL. */
export const CardSessionHttpSchema = {key: 'CardSession', shape: z.object({session: z.string()})};
export const cardSessionPath = () => endpoint`credit_cards/session`;

export const BoundCardsHttpSchema = {
  key: 'BoundCards',
  shape: z.object({creditCards: z.validItems(CreditCardSchema)}),
};
