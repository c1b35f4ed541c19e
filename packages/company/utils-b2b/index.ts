export {EPurposeOfOrder, getErrorHumanMessage} from '@lmco/smodule-b2b-core';
export {getPromotionIdFromAppConfig} from './src/app-config';
export {mapBranches} from './src/branches';
export {initExternalSelector} from './src/external-selector';
export {
  extractDigits,
  INDIVIDUAL_INN_LENGTH,
  isIndividualInn,
  isOrganizationInn,
  ORGANIZATION_INN_LENGTH,
  validateInn,
} from './src/inn';
export {KPP_LENGTH, parseKpp} from './src/kpp';
export {getCurrentShipmentNumberFromEnv, mapDocuments} from './src/orders';
export {isAvailablePaymentsForB2B, isB2bPayment, mapPaymentTool, PaymentsType} from './src/payments';
export {buildStringWithDotSeparator, buildTypedString, buildUIAddress} from './src/strings';
export {getCurrentUserId, getUserInfo} from './src/user';
export type {UserStateResponse} from './src/user-state';
export {UserStateHttpSchema} from './src/user-state';
