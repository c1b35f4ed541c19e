import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {CompaniesAnswer} from '@lmco/smodule-b2b-core';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Representative, RepresentativesPage} from './server';

/** The result for the caller. The customer has already seen a message about a failure. */
export type RequestResult = {readonly ok: boolean};

/** The customer's role in a company. */
export type CustomerRole = RequestResult & {
  /** `null` if the company doesn't list the customer any more. */
  readonly own: Representative | null;
  readonly hasColleagues: boolean;
};

export type FetchRequest = {
  readonly companyId: number;
  /** The customer. Pages are loaded until they are found. */
  readonly userUuid: string;
  readonly caller: Invoker<CustomerRole>;
};
export type AssignRequest = {
  readonly companyId: number;
  readonly id: number;
  readonly caller: Invoker<RequestResult>;
};
export type ExitRequest = {readonly companyId: number; readonly caller: Invoker<RequestResult>};

/** `id` is set only when a new main representative is appointed. */
export type ChangeExtra = ExitRequest & {readonly id?: number};

export const msgs = m.messages({
  RESET_STATE: m.payload('void'),
  FETCH_REPRESENTATIVES: m.payload<FetchRequest>(),
  FETCH_MORE_REPRESENTATIVES: m.payload('void'),
  REFRESH_REPRESENTATIVES: m.payload('void'),
  /** Loads the list from the first page, with the search text as it is now. */
  RESET_REPRESENTATIVES: m.payload('void'),
  RECEIVE_REPRESENTATIVES: m.payload<HttpAnswer<RepresentativesPage>>(),
  START_SEARCHING: m.payload<string>(),
  ASSIGN_REPRESENTATIVE: m.payload<AssignRequest>(),
  EXIT_REPRESENTATIVE: m.payload<ExitRequest>(),
  /** The response to an appointment or to leaving a company. */
  RECEIVE_ASSIGN_REPRESENTATIVE: m.payload<HttpAnswer<unknown, ChangeExtra>>(),
  /** The representatives, loaded after a lost response to see whether the appointment has succeeded. */
  RECEIVE_APPOINTED: m.payload<HttpAnswer<RepresentativesPage, AssignRequest>>(),
  /** The customer's companies, loaded after a lost response to see whether they have left. */
  RECEIVE_EXIT_REPRESENTATIVE: m.payload<HttpAnswer<CompaniesAnswer, ExitRequest>>(),
});
export type Msg = MessageOf<typeof msgs>;
