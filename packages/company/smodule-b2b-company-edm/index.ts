export {
  getCompanyIsEdmConnectedFromEnv,
  getCompanyIsEdmConnectedFromStateProvider,
  publicEdmApi,
} from './src/api';
export {B2B_OFFER_CONNECT_EDM_SCREEN_NAME, b2bEdmOfferModuleId} from './src/offer/ids';
export {CompanyEdmStatusesDTOSchema} from './src/server';
