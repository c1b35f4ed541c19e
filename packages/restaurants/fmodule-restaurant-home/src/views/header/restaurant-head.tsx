import {View} from 'react-native';
import type {RestaurantHeadState} from '../../menu/selectors';
import {t} from '../texts';
import type {useHeadHandlers} from '../use-handlers';
import {RestaurantHeaderInfoWrapper} from './header-info';
import {RestaurantHeaderBackground} from './restaurant-cover';

type Props = {
  readonly state: RestaurantHeadState;
  readonly handlers: ReturnType<typeof useHeadHandlers>;
  readonly testID: string;
};

/** Returns why nothing can be ordered now. */
const describePause = ({disabledBySurge, isPaused}: RestaurantHeadState): string | undefined =>
  disabledBySurge ? t('surge') : isPaused ? t('paused') : undefined;

/** The cover, and the card over its lower edge. Scrolls with the menu. */
export const RestaurantHead = ({state, handlers, testID}: Props) => (
  <View>
    <RestaurantHeaderBackground restaurant={state.restaurant} pauseReason={describePause(state)} />
    <RestaurantHeaderInfoWrapper
      storeName={state.storeName}
      isPaused={state.isPaused}
      isRatingLoading={state.isRatingLoading}
      onDemand={state.restaurant?.onDemand}
      deliveryForecastText={state.restaurant?.nextDelivery?.deliveryForecastText}
      etaModuleInstanceId={state.etaModuleInstanceId}
      isFailedETA={state.isEtaError}
      store={state.restaurant}
      isCSShippingMethodSwitcherEnabled={state.isCSShippingMethodSwitcherEnabled}
      pickupAddress={state.pickupAddress}
      onInfoPress={handlers.handleInfoButtonPress}
      onAddressPress={handlers.handleAddressPress}
      onPromoBannerPress={handlers.handlePromoBannerPress}
      handlePromoShieldViewed={handlers.handlePromoShieldViewed}
      onRatingPress={state.isReviewsEnabled ? handlers.handleRatingPress : undefined}
      testID={`${testID}RestaurantHeaderInfoWrapper`}
    />
  </View>
);
