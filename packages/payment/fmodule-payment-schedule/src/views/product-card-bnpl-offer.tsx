import type {AddOnDisposeCallback, BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {noop} from '@lmco/core-utils';
import {useCallback} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {OfferState} from '../state';
import {selectProductCardBnplOfferState} from '../state';
import {OfferBlock, OfferSkeleton} from './offer-block';

type OfferProps = BoundProps<OfferState, Msg> & {readonly style?: StyleProp<ViewStyle>};

/** Renders nothing if there is no offer, because the customer doesn't miss it. */
export const ProductCardBnplOffer = ({state, dispatch, style}: OfferProps) => {
  const {isDisabled, isLoading, bnplInfo, productSku} = state;
  const open = useCallback(() => {
    if (productSku) dispatch(msgs.makeBNPLOfferPressed({productSku}));
  }, [dispatch, productSku]);
  if (isDisabled || !(isLoading || bnplInfo)) return null;
  return (
    <View style={style}>
      {isLoading ? <OfferSkeleton /> : null}
      {bnplInfo ? <OfferBlock {...bnplInfo} onPress={open} /> : null}
    </View>
  );
};

const ConnectedProductCardBnplOfferBlock = connect(
  moduleDefinition,
  ProductCardBnplOffer,
  selectProductCardBnplOfferState,
);

type BlockProps = {
  readonly instanceID: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly addOnDisposeCallback?: AddOnDisposeCallback;
};

/** The product screen disposes the instance. */
export const ProductCardBnplOfferBlock = (props: BlockProps) => (
  <ConnectedProductCardBnplOfferBlock addOnDisposeCallback={noop} {...props} />
);
