import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const ticketsPath = (lineItemUuid: string) => endpoint`line_items/${{lineItemUuid}}/digital_codes`;

const TicketSchema = z.object({uuid: z.string(), value: z.string(), description: z.string()});
export type Ticket = z.infer<typeof TicketSchema>;

export const TicketsResponseDTOSchema = z.object({digitalCodes: z.validItems(TicketSchema)});
export type TicketsAnswer = z.infer<typeof TicketsResponseDTOSchema>;

export const TicketsHttpSchema = {key: 'LotteryTickets', shape: TicketsResponseDTOSchema};
