import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Msg} from '../messages';
import {fastestDeliverySlotPressedMsg, makeAnotherDaysDeliverySlotPressedMsg} from '../messages';
import type {State} from '../state';
import {DeliveryDatesOneCard, DeliveryDatesTwoCards} from './delivery-dates-cards';
import {DeliveryDatesError} from './notices';
import type {LayoutProps} from './shipping-rate-carousel';
import {ShippingRateCarousel} from './shipping-rate-carousel';
import {ShippingRateOptions} from './shipping-rate-options';
import {DeliveryDatesSkeleton} from './skeletons';

export const DeliveryDatesLoaded = memo<LayoutProps>(props => {
  const {data, dispatch, prefixTestID} = props;
  const {slotViewType, firstSlot, selectedSlot, hasOneDeliverySlot, isPickup} = data;
  if (slotViewType === 'list-options' || slotViewType === 'list-options-2')
    return <ShippingRateOptions {...props} />;
  if (slotViewType === 'carousel') return <ShippingRateCarousel {...props} />;
  const chooseFirst = () => dispatch(fastestDeliverySlotPressedMsg);
  return hasOneDeliverySlot ? (
    <DeliveryDatesOneCard selectedSlot={selectedSlot} isPickup={isPickup} onPress={chooseFirst} />
  ) : (
    <DeliveryDatesTwoCards
      firstSlot={firstSlot}
      selectedSlot={selectedSlot}
      isFirstSlotSelected={firstSlot.id === selectedSlot.id}
      onFastestSlotPress={chooseFirst}
      onAnotherDaysSlotPress={() => dispatch(makeAnotherDaysDeliverySlotPressedMsg())}
      prefixTestID={prefixTestID}
    />
  );
});

type ByStateProps = {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
  readonly prefixTestID?: string | undefined;
};

export const DeliveryDatesComponentByState = memo<ByStateProps>(({state, dispatch, prefixTestID}) => {
  switch (state.type) {
    case 'Loading':
      return <DeliveryDatesSkeleton data={state.data} />;
    case 'Loaded':
      return <DeliveryDatesLoaded data={state.data} dispatch={dispatch} prefixTestID={prefixTestID} />;
    case 'Error':
    case 'ErrorUnrecoverable': {
      const isFetching = state.type === 'Error' && state.data.isFetching;
      return (
        <View aria-busy={isFetching} style={isFetching && styles.waiting}>
          <DeliveryDatesError type={state.type} isPickup={state.data.isPickup} dispatch={dispatch} />
        </View>
      );
    }
    default:
      return null;
  }
});

const styles = StyleSheet.create({waiting: {opacity: 0.48}});
