import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';
import {CreditCardSchema} from '@lmco/smodule-payments';

/** The bank's page knows by it for whom a card is bound. It serves once, so that no token stands in an address. */
export const CardSessionHttpSchema = {key: 'CardSession', shape: z.object({session: z.string()})};
export const cardSessionPath = () => endpoint`credit_cards/session`;

export const BoundCardsHttpSchema = {
  key: 'BoundCards',
  shape: z.object({creditCards: z.whatFits(CreditCardSchema)}),
};
