import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {FieldName} from './branch';
import type {CompanySubdivisionAnswer, EdmOperatorsAnswer, Operator, Subdivision} from './server';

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
  receiveConnection: m.payload<HttpAnswer<unknown, {readonly sent: string}>>(),
  closeConnectEdm: m.payload('void'),
  closeSuccessConnectEdm: m.payload('void'),
  closeError: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
