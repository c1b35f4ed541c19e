export {
  B2B_OFFER_CONNECT_EDM_SCREEN_NAME,
  b2bEdmOfferModuleId,
} from '@lmco/smodule-b2b-company-edm';
export {EDM_CONNECT_SCREENS} from './src/connect/ids';
export type {CompanySubdivisionResultSchema, EdmOperatorsResultSchema} from './src/connect/server';
export {EDM_STATUSES_SCREENS} from './src/statuses/ids';
export type {RoutesResultSchema} from './src/statuses/server';
