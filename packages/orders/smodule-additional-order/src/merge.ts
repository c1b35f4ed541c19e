import {EIllustrations} from '@lmco/dsgn-sstm';
import type {SourceCart} from './messages';
import type {AddedToOrder} from './server';
import {EErrorAdditionalMerge} from './server';
import type {MergeError, MergerData, MergeSuccess, State} from './state';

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
