import type {BoundProps} from '@lmco/core-runtime/views';
import type {ComponentType} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {OfferState, State} from '../state';
import {hasDataPrimeState, isPaymentResultPending} from '../state';
import {SaleFailure} from './sale-failure';
import {NativeSaleScreenSkeleton} from './skeleton';

type Props = BoundProps<State, Msg> & {
  /** Renders the offer once it has loaded. */
  readonly Offer: ComponentType<BoundProps<OfferState, Msg>>;
  /** The title is above the body, not inside the offer. */
  readonly isTitleOutside?: boolean;
};

/** The loading and error states that both versions of the sale share. */
export const SaleBody = ({state, dispatch, Offer, isTitleOutside}: Props) => {
  const skeleton = <NativeSaleScreenSkeleton isTitleOutside={isTitleOutside} />;
  if (isPaymentResultPending(state)) return skeleton;
  if (state.type === 'ERROR')
    return <SaleFailure state={state} onRefresh={() => dispatch(msgs.fetchPrimeNativeSale())} />;
  return hasDataPrimeState(state) ? <Offer state={state} dispatch={dispatch} /> : skeleton;
};
