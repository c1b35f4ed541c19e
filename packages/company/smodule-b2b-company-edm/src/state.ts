import type {CompanyEdmStatusesAnswer} from './server';

export type Branches = CompanyEdmStatusesAnswer['branches'];

export type State = {
  readonly companyId: number | null;
  /** Nothing until the service has answered for this company. */
  readonly data: {readonly branches: Branches} | null;
};
