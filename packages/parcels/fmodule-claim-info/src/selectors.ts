import type {ClaimRoutePoint} from '@lmco/utils-claims';
import {
  getActiveStep,
  getActiveStepColor,
  getClaimDisplayedStatus,
  getClaimInfoDeliveryCost,
  getClaimStatusDetails,
  getClaimTime,
  isClaimCompleted,
  isRepeatClaimButtonAvailable,
  needToShowProgressBar,
} from '@lmco/utils-claims';
import {capFirst} from '@lmco/utils-formatters';
import type {AnyState} from './state';
import {isLoadedState} from './state';
import {tPage} from './texts';

type Point = ClaimRoutePoint | undefined;

const getAddressText = (point: Point): string => {
  const {addressFull, sflat} = point?.address ?? {};
  return [addressFull, sflat && tPage('door.sflat', {value: sflat})].filter(Boolean).join(', ');
};

/** Returns the entrance, the floor and the door code as text. */
const getDoorText = (point: Point): string => {
  const {entrance, floor, doorCode} = point?.address ?? {};
  const parts = Object.entries({entrance, floor, doorCode}) as [
    'entrance' | 'floor' | 'doorCode',
    string | number | null | undefined,
  ][];
  return capFirst(parts.flatMap(([key, value]) => (value ? tPage(`door.${key}`, {value}) : [])).join(', '));
};

export const selectClaimInfoScreenState = (state: AnyState) => {
  if (!isLoadedState(state)) return state;
  const {claim, canCancel, isCancelling, timer, routePoints, isStale} = state.data;
  const {senderPoint: sender, recepientPoint: receiver} = routePoints;
  return {
    type: state.type,
    senderName: sender?.contact?.name ?? '',
    senderPhone: sender?.contact?.phone ?? '',
    senderAddressFull: getAddressText(sender),
    senderDoor: getDoorText(sender),
    senderComment: sender?.address?.comment,
    receiverName: receiver?.contact?.name ?? '',
    receiverPhone: receiver?.contact?.phone ?? '',
    receiverAddressFull: getAddressText(receiver),
    receiverDoor: getDoorText(receiver),
    receiverComment: receiver?.address?.comment,
    claimNumber: claim.number ?? '',
    deliveryCost: getClaimInfoDeliveryCost(claim),
    /** The cancellation fee that was kept. */
    cancellationFee: claim.cancelCostValue ?? undefined,
    timer: timer.status === 'off' ? null : timer,
    showCancelButton: canCancel,
    /** Feedback is possible only after a courier has finished the delivery or the return. */
    showCommentButton: claim.status === 'shipped' || claim.status === 'return_completed',
    isCancelling,
    isStale,
  };
};

export const selectClaimStatusState = (state: AnyState) => {
  if (!isLoadedState(state)) return state;
  const {claim, timer, canCancel} = state.data;
  return {
    type: state.type,
    displayedStatus: getClaimDisplayedStatus(claim),
    statusDetails: getClaimStatusDetails(claim, timer),
    time: getClaimTime(claim),
    performerName: claim.performerName ?? undefined,
    showProgressBar: needToShowProgressBar(claim),
    showCallPerformerButton: Boolean(claim.performerPhone) && !isClaimCompleted(claim),
    showCancelButton: canCancel,
    showRepeatButton: isRepeatClaimButtonAvailable(claim),
    activeStep: getActiveStep(claim),
    activeStepColor: getActiveStepColor(claim),
  };
};

/** Returns the state of the cancellation sheet. */
export const selectCancelState = (state: AnyState) => {
  if (!isLoadedState(state)) return {type: 'Pending', isVisible: false} as const;
  const {canCancel, isCancelling, isFeeLoading, hasFeeChanged, cancelNote, hasCancelFailed} = state.data;
  const {claimCancelEstimate, claim} = state.data;
  return {
    type: 'Ready',
    isVisible: canCancel,
    isCancelling,
    isFeeLoading,
    cancelNote,
    hasCancelFailed,
    hasFeeChanged,
    fee: claimCancelEstimate?.price,
    isFullPrice: Boolean(claimCancelEstimate?.price) && claimCancelEstimate?.price === claim.costValue,
  } as const;
};

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Returns a text like "09:55". */
export const getFormattedTimer = (seconds: number): string => {
  const whole = Math.max(0, Math.trunc(seconds));
  return `${twoDigits(Math.trunc(whole / 60))}:${twoDigits(whole % 60)}`;
};
