import type {CompanyDocumentsAnswer} from '@lmco/smodule-company-requisites';
import type {Branches} from '../state';
import type {Flags} from './ids';

export type Data = Flags & {
  /** The companies for which the offer was shown. `null` until they are read from the storage. */
  readonly rejected: readonly number[] | null;
};
type WithDocument = Data & {readonly companyDocument: CompanyDocumentsAnswer};
type WithStatuses = WithDocument & {readonly statuses: Branches};

export type State =
  | {readonly type: 'DOCUMENT_LOADING'; readonly data: Data}
  | {readonly type: 'EDM_STATUSES_LOADING'; readonly data: WithDocument}
  | {readonly type: 'READY'; readonly data: WithStatuses};

export const makeDocumentLoading = (data: Data): State => ({type: 'DOCUMENT_LOADING', data: {...data}});
export const makeEdmStatusesLoading = (data: Data, companyDocument: CompanyDocumentsAnswer): State => ({
  type: 'EDM_STATUSES_LOADING',
  data: {...data, companyDocument},
});
export const makeReady = (data: WithDocument, statuses: Branches): State => ({
  type: 'READY',
  data: {...data, statuses},
});
