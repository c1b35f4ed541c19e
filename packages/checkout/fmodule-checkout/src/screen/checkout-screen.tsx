import type {StateProvider} from '@lmco/core-runtime';
import {createMemo, stateProvider, waitUntil} from '@lmco/core-runtime';
import type {AddOnDisposeCallback} from '@lmco/core-runtime/views';
import {useSignal} from '@lmco/core-runtime/views';
import {EShippingMethodKind, isEqual, shallowEqual} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {KeyboardAvoider} from '@lmco/dsgn-sstm/views';
import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {selectIsNewSlotsLoadingFromStateProvider} from '@lmco/fmodule-delivery-dates';
import {selectIsShippingTypeSwitcherEnabled} from '@lmco/fmodule-shipping-type-switcher';
import {selectAwaitedOrder} from '@lmco/smodule-cart-auth-coordinator';
import {getCurrentOrderFromStateProvider, getFirstCurrentShipment} from '@lmco/smodule-current-order';
import {
  ScrollToFieldProvider,
  useScrollHandler,
  useScrollProviderRef,
  useScrollToField,
} from '@lmco/smodule-form/views';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {SLIDE_IN_MS, useIsPainted} from '@lmco/utils-views';
import {useReloadAtMidnight} from '@lmco/utils-views/views';
import type {RefObject} from 'react';
import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {formatShortAddress, isBroughtToDoor} from '../checkout/address';
import type {CheckoutParams} from '../checkout/ids';
import type {Msg} from '../checkout/messages';
import {msgs} from '../checkout/messages';
import {moduleDefinition} from '../checkout/module';
import {isOrderForTheStadium} from '../checkout/seat';
import type {CheckoutState} from '../checkout/state';
import {t} from '../checkout/texts';
import {placingMsgs} from '../placing/messages';
import {CheckoutFooter} from '../placing/views/checkout-footer';
import {selectAreTotalsUpdating} from '../placing/waits';
import {AddressBlock} from './address-block';
import {Blocks} from './blocks';
import {CheckoutPlaceholder} from './checkout-placeholder';
import {selectContactsState} from './contacts-block';
import {CheckoutHeader} from './header';
import {PickupOffer} from './pickup-offer';
import {ShippingTypeSwitcherWrapper} from './shipping-type-switcher-wrapper';
import {useCartChange} from './use-cart-change';

export {CheckoutPlaceholder, t};

const selectDestination = (provider: StateProvider) => {
  const order = getCurrentOrderFromStateProvider(provider);
  const shipment = getFirstCurrentShipment(order);
  if (!order || !shipment) return undefined;
  const isPickup = order.shippingMethodKind === EShippingMethodKind.PICKUP;
  const isForTheStadium = isOrderForTheStadium(order);
  return {
    address: isPickup
      ? (shipment.store?.location?.fullAddress ?? shipment.retailer.name)
      : formatShortAddress(order.address ?? {}),
    isPickup,
    isDigital: shipment.isDigital ?? false,
    isForTheStadium,
    isBroughtToDoor: !isForTheStadium && isBroughtToDoor(order),
  };
};

/**
 * Leaves out the steps of placing an order. Only the button needs them, and each would re-render the screen.
 */
const selector = (state: CheckoutState, provider: StateProvider) => {
  const storeId = getFirstCurrentShipment(getCurrentOrderFromStateProvider(provider))?.storeId;
  return {
    formInstanceId: state.formInstanceId,
    deliveryDatesInstanceId: state.deliveryDatesInstanceId,
    paymentToolsModuleId: state.paymentToolsModuleId,
    promocodesInstanceId: state.promocodesInstanceId,
    extraBonusesInstanceId: state.loyaltyExtraBonusesOlvaCardInstanceId,
    invalidFields: state.invalidFields,
    isLeft: state.isLeft,
    contacts: selectContactsState(state, provider),
    destination: selectDestination(provider),
    storeId,
    hasShippingTypes: selectIsShippingTypeSwitcherEnabled(provider, storeId),
    areTotalsUpdating: selectAreTotalsUpdating(state, provider),
    isSlotsLoading: selectIsNewSlotsLoadingFromStateProvider(provider, state.deliveryDatesInstanceId),
  };
};

type Shown = ReturnType<typeof selector>;

/**
 * Contacts and address are new objects each time, so they are compared by value. The rest is compared by
 * reference.
 */
const areEqual = (before: Shown | undefined, now: Shown): boolean =>
  before !== undefined &&
  shallowEqual(before, {
    ...now,
    contacts: isEqual(before.contacts, now.contacts) ? before.contacts : now.contacts,
    destination: isEqual(before.destination, now.destination) ? before.destination : now.destination,
  });

type Props = BoundScreenProps<Shown, Msg, CheckoutParams | undefined>;

/** Scrolls to the invalid fields. */
const useScrollToInvalidFields = ({formInstanceId, invalidFields}: Shown): void => {
  const scrollTo = useScrollToField();
  useEffect(() => {
    if (invalidFields.length > 0) scrollTo(invalidFields.map(name => `${formInstanceId}_${name}`));
  }, [scrollTo, formInstanceId, invalidFields]);
};

type PageProps = Pick<Props, 'instanceID' | 'state' | 'dispatch'> & {
  readonly isSeen: boolean;
};

const Page = ({instanceID, state, isSeen, dispatch}: PageProps) => {
  const {styles} = useStyles(stylesheet);
  const onScroll = useScrollHandler();
  useScrollToInvalidFields(state);
  return (
    <ScrollView
      ref={useScrollProviderRef() as RefObject<ScrollView>}
      onScroll={onScroll}
      scrollEventThrottle={16}
      style={styles.page}
      contentContainerStyle={styles.blocks}
    >
      <View>
        {state.hasShippingTypes ? (
          <ShippingTypeSwitcherWrapper source="checkout" currentShipmentStoreId={state.storeId} />
        ) : null}
        <AddressBlock
          destination={state.destination}
          isAddressWrong={state.invalidFields.includes('address')}
          contacts={state.contacts}
          formInstanceId={state.formInstanceId}
          deliveryDatesInstanceId={state.deliveryDatesInstanceId}
          dispatch={dispatch}
          testID="CheckoutAddress"
        />
        {state.hasShippingTypes ? <PickupOffer /> : null}
      </View>
      <Blocks
        instanceID={instanceID}
        formInstanceId={state.formInstanceId}
        deliveryDatesInstanceId={state.deliveryDatesInstanceId}
        paymentToolsModuleId={state.paymentToolsModuleId}
        promocodesInstanceId={state.promocodesInstanceId}
        extraBonusesInstanceId={state.extraBonusesInstanceId}
        isSlotsLoading={state.isSlotsLoading}
        areTotalsUpdating={state.areTotalsUpdating}
        isSeen={isSeen}
        dispatch={dispatch}
      />
    </ScrollView>
  );
};

/** Everything that is needed to place an order, on one screen. */
const CheckoutContent = ({
  route,
  navigation,
  instanceID,
  state,
  dispatch,
}: Props & {readonly addOnDisposeCallback: AddOnDisposeCallback}) => {
  const {styles} = useStyles(stylesheet);
  const {storeId, isLeft} = state;
  useScreenNameAnnounce(t('title'));
  const {storeId: shownFor, isOrderNew} = route.params ?? {};
  const first = useRef(route.params);
  useEffect(() => {
    const {isNavigateFromBnplWebView: isFromBank, ...openedFor} = first.current ?? {};
    dispatch(msgs.opened({...openedFor, isFromBank}));
  }, [dispatch]);
  const isSeen = useIsPainted(state.formInstanceId !== undefined, SLIDE_IN_MS);
  useEffect(() => {
    if (!isSeen || storeId === undefined || (storeId === shownFor && !isOrderNew)) return undefined;
    // Update the URL: the cart may have changed when the customer returns with the browser's Forward button.
    return runAfterInteractionsWithTimeout(() => navigation.setParams({storeId, isOrderNew: undefined}))
      .cancel;
  }, [navigation, isSeen, storeId, shownFor, isOrderNew]);
  useEffect(() => {
    if (isSeen) dispatch(msgs.screenShown());
  }, [dispatch, isSeen]);
  const reloadOrder = () => dispatch(placingMsgs.orderOutdated());
  useCartChange(reloadOrder);
  // The dates of the instalments are part of the order.
  useReloadAtMidnight(reloadOrder);
  useEffect(() => {
    if (isLeft && navigation.canGoBack()) navigation.goBack();
  }, [navigation, isLeft]);
  return (
    <KeyboardAvoider style={styles.screen} testID="CheckoutScreen">
      <CheckoutHeader
        storeId={storeId}
        onBackPress={useCallback(() => dispatch(msgs.goBack()), [dispatch])}
      />
      <ScrollToFieldProvider>
        <Page instanceID={instanceID} state={state} isSeen={isSeen} dispatch={dispatch} />
      </ScrollToFieldProvider>
      <CheckoutFooter instanceId={instanceID} />
    </KeyboardAvoider>
  );
};

/** Runs the cleanup callback of its content when the screen unmounts. No block has one at present. */
export const CheckoutScreen = (props: Props) => {
  const cleanUp = useRef<() => void>(undefined);
  useEffect(() => () => cleanUp.current?.(), []);
  const addOnDisposeCallback = useCallback((callback: () => void) => {
    cleanUp.current = callback;
  }, []);
  return <CheckoutContent {...props} addOnDisposeCallback={addOnDisposeCallback} />;
};

const Checkout = connectToRoute(moduleDefinition, CheckoutScreen, selector, areEqual);

const awaitedOrder = createMemo(() => selectAwaitedOrder(stateProvider));

/**
 * Resolves when the order exists. It never resolves if the order can't be created: the screen then closes,
 * and no part of the checkout may start in it.
 */
export const waitForOrder = async (): Promise<void> => {
  if (selectAwaitedOrder(stateProvider) === 'awaited')
    await waitUntil(awaitedOrder, order => order === 'made');
};

/**
 * The screen usually opens before its order exists. Until then it shows a placeholder, and no part of the
 * checkout starts.
 */
export const CheckoutPage = (props: ScreenProps<CheckoutParams | undefined>) => {
  const {route, navigation} = props;
  const {state: order} = useSignal(awaitedOrder);
  // Once the screen shows an order, later ones don't affect it.
  const [shown, setShown] = useState(order);
  if (shown === 'awaited' && order === 'made') setShown(order);
  const withOrder = useMemo(
    () => ({...route, params: {...route.params, flags: {isOrderNew: true}}}),
    [route],
  );
  if (shown === 'awaited')
    return <CheckoutPlaceholder {...route.params} onBackPress={() => navigation.goBack()} />;
  return <Checkout {...props} route={shown === 'made' ? withOrder : route} />;
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  page: {flex: 1},
  blocks: {gap: paddings.x4, paddingBottom: paddings.x8},
}));
