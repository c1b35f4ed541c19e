import {parseJSON} from '@lmco/core-runtime';
import {EIllustrations} from '@lmco/dsgn-sstm';
import type {SourceCart} from './messages';
import type {AddedToOrder} from './server';
import type {MergeError, MergerData, MergeSuccess, State} from './state';

/** Why goods can't go into an order that is placed. */
export const EErrorAdditionalMerge = {
  SHIPMENT_STATE: 'shipment_state',
  ALCOHOL: 'alcohol',
  OUT_OF_STOCK: 'out_of_stock',
  OVERWEIGHT: 'overweight',
  PAYMENT: 'payment',
  PAYER: 'payer',
  ADDRESS: 'address',
  CART_CHANGED: 'cart_changed',
  UNKNOWN: 'unknown',
} as const;

type MergedOrder = AddedToOrder['order'];

export const prepareSuccessMergeParams = ({total, number, shipments}: MergedOrder): MergeSuccess => ({
  total,
  number,
  shipmentNumber: shipments[0]?.number ?? '',
});

const describeSource = ({number, itemCount, total, totalWeight}: SourceCart) => ({
  sourceOrderId: number,
  cartQuantity: itemCount,
  cartTotal: total,
  cartWeight: totalWeight,
});

export const prepareMergeSuccessAnalyticPayload = (source: SourceCart, target: MergedOrder) => ({
  ...describeSource(source),
  targetOrderId: target.number,
  quantityNewOrder: target.itemCount,
  totalNewOrder: target.total,
  weightNewOrder: target.totalWeight,
});

export const prepareMergeFailedAnalyticPayload = (
  source: SourceCart,
  targetOrderId: string,
  mergeImpossibilityReasonCode = 'Unknown error',
) => ({...describeSource(source), targetOrderId, mergeImpossibilityReasonCode});

type FailedBody = {readonly errors?: Readonly<Record<string, unknown>> | null} | null;

/** What the service objects to; there is no text where it names no reason. */
export const getErrorMergeAdditionalOrder = ({body}: {readonly body?: string | undefined}): MergeError => {
  const json = parseJSON(body ?? '');
  if (!json.ok) return {type: EErrorAdditionalMerge.UNKNOWN, text: ''};
  const [type, text] = Object.entries((json.success as FailedBody)?.errors ?? {})[0] ?? [];
  return {type, text: typeof text === 'string' ? text : ''};
};

const illustrations: Readonly<Record<string, typeof EIllustrations.IllustrationMCartGoods>> = {
  [EErrorAdditionalMerge.ALCOHOL]: EIllustrations.IllustrationMAge18,
  [EErrorAdditionalMerge.PAYMENT]: EIllustrations.IllustrationMCashbox,
  [EErrorAdditionalMerge.UNKNOWN]: EIllustrations.IllustrationRedesignZeroScreen404,
};

export const getImageErrorData = ({type}: Pick<MergeError, 'type'>) =>
  illustrations[type ?? ''] ?? EIllustrations.IllustrationMCartGoods;

export const prepareFailedMergeModalParams = (error: MergeError) => ({
  image: getImageErrorData(error),
  description: error.text,
});

export const getMergerData = ({mergerData}: State): MergerData => mergerData;

export const selectMergeErrorModalState = ({mergerData: {error}}: State) =>
  error
    ? prepareFailedMergeModalParams(error)
    : {image: EIllustrations.IllustrationMCartGoods, description: ''};
