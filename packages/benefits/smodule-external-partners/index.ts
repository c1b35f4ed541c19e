export {publicExternalPartnersApi} from './src/api';
export {findPartner, hasSubscriptionByKind, readExternalPartners} from './src/selectors';
export {EExternalPartnerKind} from './src/server';
