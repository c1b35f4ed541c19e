import {regClaimInfoModule, regClaimInfoScreen, regDaasV2ClaimInfoScreen} from './src/screens';

regClaimInfoModule();
regClaimInfoScreen();
regDaasV2ClaimInfoScreen();
