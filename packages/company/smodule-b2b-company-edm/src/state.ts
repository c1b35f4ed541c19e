import type {CompanyEdmStatusesAnswer} from './server';

export type Branches = CompanyEdmStatusesAnswer['branches'];

export type State = {
  readonly companyId: number | null;
  /** `null` until the response for this company has arrived. */
  readonly data: {readonly branches: Branches} | null;
};
