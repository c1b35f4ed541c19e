import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RoutesAnswer} from '../statuses/server';
import type {FieldName} from './branch';
import type {CompanySubdivisionAnswer, EdmOperatorsAnswer, Operator, Subdivision} from './server';

/** The request that was sent to an operator. */
export type SentRequest = {
  readonly sent: string;
  readonly operatorId: string;
  readonly branch: Subdivision;
};

export const msgs = m.messages({
  RECEIVE_SUBDIVISIONS: m.payload<HttpAnswer<CompanySubdivisionAnswer>>(),
  receiveOperators: m.payload<HttpAnswer<EdmOperatorsAnswer>>(),
  /** Retries the lists that failed to load. */
  reloadLists: m.payload('void'),
  openOperators: m.payload('void'),
  openSubdivisions: m.payload('void'),
  selectOperator: m.payload<Operator>(),
  selectSubdivision: m.payload<Subdivision>(),
  /** The branch isn't in the list, so the customer types it. */
  typeSubdivision: m.payload('void'),
  cancelSearch: m.payload('void'),
  changeField: m.payload<{readonly field: FieldName; readonly value: string}>(),
  leaveField: m.payload<{readonly field: FieldName}>(),
  connect: m.payload('void'),
  receiveConnection: m.payload<HttpAnswer<unknown, SentRequest>>(),
  /** The existing requests, loaded after a lost response: the last request may be among them. */
  knownRequestsReceived: m.payload<HttpAnswer<RoutesAnswer, SentRequest>>(),
  closeConnectEdm: m.payload('void'),
  closeSuccessConnectEdm: m.payload('void'),
  closeError: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
