import {makeCloseButtonHeader} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {getContinuePressPayload} from '../checks';
import {type MODAL_RESTAURANT_PAUSED, RESTAURANT_PAUSED_MODAL, restaurantPaused} from '../ids';
import {msgs} from '../messages';
import type {RestaurantPausedContentProps} from './content';
import {RestaurantPausedContent} from './content';

// The module outlives its dialogs, and they don't read its state.
const {dispatch} = restaurantPaused;
const goBack = () => dispatch(msgs.goBack());
const openRestaurantsList = () => dispatch(msgs.toRestaurantsList());

const PausedCard = (props: Omit<RestaurantPausedContentProps, 'onBack' | 'onRestaurantsListPress'>) => (
  <ModalContainer
    isRoundedTopAndroid
    onOverlayPress={goBack}
    modalHeader={makeCloseButtonHeader(goBack)}
    prefixTestID={props.testID}
  >
    <RestaurantPausedContent {...props} onBack={goBack} onRestaurantsListPress={openRestaurantsList} />
  </ModalContainer>
);

type Props = ScreenProps<ScreenParams<typeof RESTAURANT_PAUSED_MODAL>>;

export const RestaurantPausedModal = ({route: {params}}: Props) => {
  const {auxButtonMode = 'selectAnotherRestaurant', continueInvoker, openingAt, isFull} = params;
  return (
    <PausedCard
      auxButtonMode={auxButtonMode}
      onContinuePress={() =>
        dispatch(msgs.continuePress(getContinuePressPayload({...params, auxButtonMode})))
      }
      isAddingDish={continueInvoker !== undefined}
      openingAt={openingAt}
      isFull={isFull}
      testID={RESTAURANT_PAUSED_MODAL}
    />
  );
};

type OlderProps = ScreenProps<ScreenParams<typeof MODAL_RESTAURANT_PAUSED>>;

/** Continues with a function of its caller. */
export const RestaurantPausedModalDeprecated = ({route: {params}}: OlderProps) => {
  const {storeId, mainButtonMode, auxButtonMode, screenTestID} = params;
  useEffect(() => dispatch(msgs.setViewedRestaurantId(String(storeId))), [storeId]);
  return (
    <PausedCard
      auxButtonMode={auxButtonMode}
      onContinuePress={() => {
        goBack();
        mainButtonMode.proceedToCart();
      }}
      testID={screenTestID}
    />
  );
};
