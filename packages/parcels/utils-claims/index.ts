export {
  CANCEL_REASON_LACK_OF_MONEY_CODE,
  CANCEL_REASON_PAYMENTS_CODE_START,
  CANCEL_REASON_SUPPORT_CODE_START,
  findSenderAndReceiverPoints,
  getActiveStep,
  getActiveStepColor,
  getClaimDisplayedStatus,
  getClaimInfoDeliveryCost,
  getClaimStatusDetails,
  getClaimStatusHumanValue,
  getClaimTime,
  getPaidForClaim,
  getReturnDetails,
  isClaimCompleted,
  isClaimPerformerSearch,
  isRepeatClaimButtonAvailable,
  needToShowProgressBar,
  needToStartClaimPolling,
} from './src/rules';
export type {
  ActiveClaim,
  ActiveClaimsPage,
  CancellationAnswer,
  Claim,
  ClaimCancelEstimate,
  ClaimInfoAnswer,
  ClaimRoutePoint,
  ClaimsPage,
  HistoryClaim,
  ShownClaimStatus,
} from './src/server';
export {
  CancellationHttpSchema,
  ClaimInfoHttpSchema,
  ZodActiveClaim,
  ZodActiveClaimsResponse,
  ZodAddress,
  ZodCancellationResponse,
  ZodClaim,
  ZodClaimInfoResponse,
  ZodClaimStatus,
  ZodClaimsResponse,
  ZodContact,
  ZodDeliveryInterval,
  ZodDeliveryItem,
  ZodHistoryClaim,
  ZodPayments,
  ZodRoutePoint,
} from './src/server';
export {ClaimStatusTranslation} from './src/texts';
export type {SearchTimer} from './src/timers';
export {TIMER_SECONDS_LIMIT, timers} from './src/timers';
export {getLatestDelivery, getPickupTime} from './src/times';
