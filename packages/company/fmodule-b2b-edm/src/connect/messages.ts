import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RoutesAnswer} from '../statuses/server';
import type {FieldName} from './branch';
import type {CompanySubdivisionAnswer, EdmOperatorsAnswer, Operator, Subdivision} from './server';

/** What an operator was asked for. */
export type SentRequest = {
  readonly sent: string;
  readonly operatorId: string;
  readonly branch: Subdivision;
};

export const msgs = m.messages({
  RECEIVE_SUBDIVISIONS: m.payload<HttpAnswer<CompanySubdivisionAnswer>>(),
  receiveOperators: m.payload<HttpAnswer<EdmOperatorsAnswer>>(),
  /** What hasn't come is asked for again. */
  reloadLists: m.payload('void'),
  openOperators: m.payload('void'),
  openSubdivisions: m.payload('void'),
  selectOperator: m.payload<Operator>(),
  selectSubdivision: m.payload<Subdivision>(),
  /** The branch isn't in the list. */
  typeSubdivision: m.payload('void'),
  cancelSearch: m.payload('void'),
  changeField: m.payload<{readonly field: FieldName; readonly value: string}>(),
  leaveField: m.payload<{readonly field: FieldName}>(),
  connect: m.payload('void'),
  receiveConnection: m.payload<HttpAnswer<unknown, SentRequest>>(),
  /** Whether it has arrived, when the answer to it was lost. */
  knownRequestsReceived: m.payload<HttpAnswer<RoutesAnswer, SentRequest>>(),
  closeConnectEdm: m.payload('void'),
  closeSuccessConnectEdm: m.payload('void'),
  closeError: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
