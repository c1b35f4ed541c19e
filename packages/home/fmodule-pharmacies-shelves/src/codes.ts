import {PHARMACY_STORE_CODE} from '@lmco/smodule-stores';

export {PHARMACY_STORE_CODE} from '@lmco/smodule-stores';

/** Whether a filter of stores selects only pharmacies. */
export const isPharmaciesFilter = (filter: string | {readonly code: string} | null | undefined): boolean =>
  (typeof filter === 'object' ? filter?.code : filter) === PHARMACY_STORE_CODE;
