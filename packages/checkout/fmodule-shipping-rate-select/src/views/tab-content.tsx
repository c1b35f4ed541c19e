import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ShippingRate} from '@lmco/fmodule-delivery-dates';
import {useTabViewContext} from '@lmco/fmodule-profile/views';
import {memo, useCallback} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {makeReloadPressedMsg, makeWindowSelectedMsg} from '../messages';
import type {DayRoute} from '../state';
import type {DaysModel} from './day-tabs';
import {NoShippingRatesForDay, ShippingNotification, ShippingRatesLoadingError} from './notices';
import {ShippingRateLineRadio, ShippingRatesSkeleton} from './rates';

type DayProps = {
  readonly route: DayRoute;
  readonly isPickup: boolean;
  readonly selectedId: number | undefined;
  readonly dispatch: (message: Msg) => void;
  readonly testID: string;
};

/** The time slots of one day. */
export const DayRates = memo<DayProps>(({route, isPickup, selectedId, dispatch, testID}) => {
  const {styles} = useStyles(stylesheet);
  const {content, accessibilityLabel: day, showNoDeliveryTodayNotification} = route;
  const reload = useCallback(() => dispatch(makeReloadPressedMsg()), [dispatch]);
  const select = useCallback((rate: ShippingRate) => dispatch(makeWindowSelectedMsg(rate)), [dispatch]);
  if (content.type === 'Error')
    return <ShippingRatesLoadingError reload={reload} isReloading={content.isReloading} />;
  if (content.type !== 'Ready') {
    return (
      <View style={styles.content}>
        <ShippingRatesSkeleton />
      </View>
    );
  }
  if (content.shippingRates.length === 0)
    return <NoShippingRatesForDay shippingMethod={isPickup ? 'pickup' : 'by_courier'} />;
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {showNoDeliveryTodayNotification && (
        <ShippingNotification day={day} isPickup={isPickup} style={styles.notice} />
      )}
      <View role="radiogroup">
        {content.shippingRates.map(rate => (
          <ShippingRateLineRadio
            key={rate.deliveryWindow.id}
            rate={rate}
            isChecked={rate.deliveryWindow.id === selectedId}
            onPress={select}
            testID={`${testID}_Slot`}
          />
        ))}
      </View>
    </ScrollView>
  );
});

export const TabContent = ({day}: {readonly day: string}) => {
  const {state, dispatch, testID} = useTabViewContext<DaysModel>();
  const route = state?.type === 'Ready' ? state.data.routes.find(({key}) => key === day) : undefined;
  if (!route || !state || !dispatch || testID === undefined) return null;
  const {isPickup, selectedRate} = state.data;
  return (
    <DayRates
      route={route}
      isPickup={isPickup}
      selectedId={selectedRate?.selectedWindow.id}
      dispatch={dispatch}
      testID={testID}
    />
  );
};

export const renderScene = ({route}: {readonly route: {readonly key: string}}) => (
  <TabContent day={route.key} />
);

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {paddingHorizontal: paddings.x8, paddingVertical: paddings.x4},
  notice: {marginBottom: paddings.x4},
}));
