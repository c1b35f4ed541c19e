import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {CompaniesAnswer} from '@lmco/smodule-b2b-core';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Representative, RepresentativesPage} from './server';

/** What whoever asked is told: a failure was shown to the customer already. */
export type Outcome = {readonly ok: boolean};

/** The customer's own place in a company. */
export type Standing = Outcome & {
  /** Nothing when the company doesn't list them any more. */
  readonly own: Representative | null;
  readonly hasColleagues: boolean;
};

export type FetchRequest = {
  readonly companyId: number;
  /** The customer: pages are read until they are found. */
  readonly userUuid: string;
  readonly caller: Invoker<Standing>;
};
export type AssignRequest = {
  readonly companyId: number;
  readonly id: number;
  readonly caller: Invoker<Outcome>;
};
export type ExitRequest = {readonly companyId: number; readonly caller: Invoker<Outcome>};

/** Only an appointment names the representative. */
export type ChangeExtra = ExitRequest & {readonly id?: number};

export const msgs = m.messages({
  RESET_STATE: m.payload('void'),
  FETCH_REPRESENTATIVES: m.payload<FetchRequest>(),
  FETCH_MORE_REPRESENTATIVES: m.payload('void'),
  REFRESH_REPRESENTATIVES: m.payload('void'),
  /** From the first page on, with the text that is typed by now. */
  RESET_REPRESENTATIVES: m.payload('void'),
  RECEIVE_REPRESENTATIVES: m.payload<HttpAnswer<RepresentativesPage>>(),
  START_SEARCHING: m.payload<string>(),
  ASSIGN_REPRESENTATIVE: m.payload<AssignRequest>(),
  EXIT_REPRESENTATIVE: m.payload<ExitRequest>(),
  /** The answer to either change. */
  RECEIVE_ASSIGN_REPRESENTATIVE: m.payload<HttpAnswer<unknown, ChangeExtra>>(),
  /** Whether somebody became the main one, when the answer to that was lost. */
  RECEIVE_APPOINTED: m.payload<HttpAnswer<RepresentativesPage, AssignRequest>>(),
  /** Whether the customer has left, when the answer to that was lost. */
  RECEIVE_EXIT_REPRESENTATIVE: m.payload<HttpAnswer<CompaniesAnswer, ExitRequest>>(),
});
export type Msg = MessageOf<typeof msgs>;
