export {publicExternalPartnersApi} from './src/api';
export {createExternalPartnersContainer} from './src/container';
export {findPartner, hasSubscriptionByKind, readExternalPartners} from './src/selectors';
export {EAdvertiserTokenType, EExternalPartnerKind, EExternalPartnerPacketName} from './src/server';
