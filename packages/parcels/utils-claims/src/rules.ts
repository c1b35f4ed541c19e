import type {IconName} from '@lmco/dsgn-sstm';
import {IconNames} from '@lmco/dsgn-sstm';
import {capFirst, dateFormatter} from '@lmco/utils-formatters';
import type {Claim, ClaimRoutePoint, HistoryClaim, ShownClaimStatus} from './server';
import {ClaimStatusTranslation, t} from './texts';
import type {SearchTimer} from './timers';
import {getLatestDelivery, getPickupTime} from './times';

type WithStatus = {readonly status: ShownClaimStatus};
type WithReason = WithStatus & {
  readonly cancelReasonCode?: string | null | undefined;
  readonly statusChangedAt?: string | undefined;
};
type WithTimes = WithReason & {
  readonly etaA?: string | null | undefined;
  readonly etaB?: string | null | undefined;
};

/** Prefixes of `cancelReasonCode`: support cancelled the claim, or the payment failed. */
export const CANCEL_REASON_SUPPORT_CODE_START = '3';
export const CANCEL_REASON_PAYMENTS_CODE_START = '5';
export const CANCEL_REASON_LACK_OF_MONEY_CODE = '5001';

type Title = 'accepted' | 'cancelling' | 'cancelled' | 'checkoutIssues' | 'shipping' | 'shipped';

type Details =
  | 'search'
  | 'assigned'
  | 'arriving'
  | 'arrived'
  | 'pickuped'
  | 'shipping'
  | 'delivered'
  | 'notFound'
  | 'cancelling'
  | 'returning'
  | 'returnDelivered'
  | 'returned';

type Rule = {
  readonly title: Title;
  /** Index of the active step in the progress bar. */
  readonly step: 0 | 1 | 2;
  readonly isFinished?: true;
  readonly isSearch?: true;
  /** The parcel is being cancelled or returned, which makes the progress bar orange. */
  readonly isOrange?: true;
  readonly hasReason?: true;
  readonly details?: Details;
};

const search: Rule = {title: 'accepted', step: 0, isSearch: true, details: 'search'};
const cancelledRule: Rule = {title: 'cancelled', step: 0, isFinished: true, hasReason: true};
const shippingRule: Rule = {title: 'shipping', step: 2};

/** How each claim status is displayed. */
const rules: Readonly<Record<ShownClaimStatus, Rule | undefined>> = {
  new: search,
  updated: search,
  accepted: search,
  declined: cancelledRule,
  expired: cancelledRule,
  confirmed: search,
  routing: search,
  performer_not_found: {title: 'cancelled', step: 0, isFinished: true, details: 'notFound'},
  performer_assigned: {title: 'accepted', step: 0, details: 'assigned'},
  arriving: {title: 'accepted', step: 1, details: 'arriving'},
  arrived: {title: 'accepted', step: 1, details: 'arrived'},
  pickuped: {title: 'shipping', step: 1, details: 'pickuped'},
  shipping: {...shippingRule, details: 'shipping'},
  delivered: {...shippingRule, details: 'delivered'},
  shipped: {title: 'shipped', step: 0, isFinished: true},
  cancel_pending: {title: 'cancelling', step: 2, isOrange: true, details: 'cancelling'},
  cancelled: cancelledRule,
  cancel_with_return: {title: 'cancelled', step: 2, isOrange: true, details: 'returning'},
  return_shipping: {...shippingRule, isOrange: true, details: 'returning'},
  return_delivered: {...shippingRule, isOrange: true, details: 'returnDelivered'},
  return_completed: {title: 'shipped', step: 0, isFinished: true, details: 'returned'},
  unknown: undefined,
};

const findTitle = ({status, cancelReasonCode}: WithReason): Title | undefined => {
  const rule = rules[status];
  return rule?.hasReason && cancelReasonCode?.startsWith(CANCEL_REASON_PAYMENTS_CODE_START)
    ? 'checkoutIssues'
    : rule?.title;
};

export const getClaimDisplayedStatus = (claim: WithReason): string => {
  const title = findTitle(claim);
  return title ? t(`status.${title}`) : 'Неизвестный статус';
};

/** Returns a text like "Сегодня, 12:35". */
const formatDateTime = (moment: string): string =>
  capFirst(
    [dateFormatter.getDateWithTodayReplace(moment, true), dateFormatter.getTime(moment)]
      .filter(Boolean)
      .join(', '),
  );

/** Returns the line under the status title, which explains what is happening now. */
export const getClaimStatusDetails = (
  claim: WithReason,
  timer?: Pick<SearchTimer, 'status'>,
): string | undefined => {
  if (timer?.status === 'expired') return t('details.longSearch');
  const {cancelReasonCode} = claim;
  if (findTitle(claim) === 'checkoutIssues')
    return t(cancelReasonCode === CANCEL_REASON_LACK_OF_MONEY_CODE ? 'details.noMoney' : 'details.payment');
  if (rules[claim.status]?.hasReason && cancelReasonCode?.startsWith(CANCEL_REASON_SUPPORT_CODE_START))
    return t('details.support');
  const details = rules[claim.status]?.details;
  if (details) return t(`details.${details}`);
  return claim.status === 'shipped' && claim.statusChangedAt
    ? formatDateTime(claim.statusChangedAt)
    : undefined;
};

/** Returns the details of a parcel that goes back to the sender. Otherwise lists would call it delivered. */
export const getReturnDetails = (claim: WithReason): string | undefined =>
  rules[claim.status]?.details?.startsWith('return') ? getClaimStatusDetails(claim) : undefined;

/** Returns a text with the time when the courier is expected at the next address. */
export const getClaimTime = ({status, etaA, etaB}: WithTimes): string | undefined => {
  const rule = rules[status];
  if (!rule || rule.isFinished || rule.isOrange) return undefined;
  const isTaken = rule.title === 'shipping';
  const time = isTaken ? etaB && getLatestDelivery(etaB) : etaA && getPickupTime(etaA);
  return time && status !== 'arrived' ? t(isTaken ? 'deliver' : 'take', {time}) : undefined;
};

const getIcon = (status: ShownClaimStatus): IconName => {
  const rule = rules[status];
  if (!rule || rule.title === 'shipped' || rule.isSearch) return IconNames.deliveryParcel24;
  return rule.isFinished ? IconNames.notificationRoundWarning24 : IconNames.deliveryCourier24;
};

type CardClaim = WithTimes & {readonly isBigCard?: boolean};

/** Returns the texts and the icon for the parcel's card in a list of orders. */
export const getClaimStatusHumanValue = (claim: CardClaim) => {
  const title = findTitle(claim) ?? 'unknown';
  return {
    title: ClaimStatusTranslation(`status.${title}`),
    description: getClaimTime(claim) ?? getClaimStatusDetails(claim) ?? '',
    iconName: getIcon(claim.status),
    iconSize: claim.isBigCard ? 24 : 20,
  };
};

export const getActiveStep = ({status}: WithStatus): 0 | 1 | 2 => rules[status]?.step ?? 0;
export const getActiveStepColor = ({status}: WithStatus): 'default' | 'orange' =>
  rules[status]?.isOrange ? 'orange' : 'default';

/** Whether the status is final. */
export const isClaimCompleted = ({status}: WithStatus): boolean => rules[status]?.isFinished === true;
/** Whether the parcel is cancelled, being cancelled or on its way back to the sender. */
export const isCancellationStarted = ({status}: WithStatus): boolean =>
  rules[status]?.isOrange === true || rules[status]?.title === 'cancelled';
export const isClaimPerformerSearch = ({status}: WithStatus): boolean => rules[status]?.isSearch === true;
export const isRepeatClaimButtonAvailable = isClaimCompleted;
export const needToShowProgressBar = (claim: WithStatus): boolean => !isClaimCompleted(claim);
export const needToStartClaimPolling = (claim: WithStatus): boolean => !isClaimCompleted(claim);

export const getClaimInfoDeliveryCost = ({costValue}: Pick<Claim, 'costValue'>): number => costValue ?? 0;

/** Returns what the customer has paid in the end. A cancelled parcel costs only the cancellation fee. */
export const getPaidAmount = ({
  status,
  costValue,
  cancelCostValue,
}: Pick<HistoryClaim, 'status' | 'costValue' | 'cancelCostValue'>): number =>
  cancelCostValue ?? (rules[status]?.title === 'cancelled' ? 0 : (costValue ?? 0));

/** Finds the points by `pointNo`. If the numbers are missing, the sender's point comes first. */
export const findSenderAndReceiverPoints = ([first, second]: readonly ClaimRoutePoint[]) => {
  const isReversed =
    typeof first?.pointNo === 'number' &&
    typeof second?.pointNo === 'number' &&
    second.pointNo < first.pointNo;
  return isReversed
    ? {senderPoint: second, receiverPoint: first}
    : {senderPoint: first, receiverPoint: second};
};
