import {CartService} from '@lmco/cart-service';
import type {StateProvider} from '@lmco/core-runtime';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {EShippingMethodKind, isEqual} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Tabs} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';
import {DeliveryTerms, selectVisibleTerms} from './delivery-terms';
import {DeliveryTermsHomeSkeleton} from './delivery-terms-skeleton';
import {useSyncFocused} from './focus';

const METHODS = [EShippingMethodKind.COURIER, EShippingMethodKind.PICKUP] as const;

const selector = (state: State, provider: StateProvider) => ({
  shown: selectVisibleTerms(state, provider),
  // With the cart service, the screen has its own switcher.
  method:
    !CartService.isEnabled && state.type === 'loaded' && state.store.availableForPickup
      ? state.shippingMethod
      : undefined,
});

type Props = BoundProps<ReturnType<typeof selector>, Msg>;

const Home = ({state: {shown, method}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useSyncFocused(dispatch);
  if (shown.type === 'loading')
    return <DeliveryTermsHomeSkeleton isCartServiceEnabled={CartService.isEnabled} />;
  return (
    <View style={styles.block}>
      {method === undefined ? null : (
        <Tabs
          items={[{text: t('courier')}, {text: t('pickup')}]}
          selectedIndex={method === EShippingMethodKind.PICKUP ? 1 : 0}
          onChange={index => METHODS[index] && dispatch(msgs.shippingMethodPress(METHODS[index]))}
          borderRadius="round"
          size="l"
          prefixTestID="ShippingMethod"
        />
      )}
      <DeliveryTerms shown={shown} place="home" dispatch={dispatch} />
    </View>
  );
};

/** Terms on a store's main screen. They use the instance that the screen has started. */
export const DeliveryTermsHome = connect(moduleDefinition, Home, selector, isEqual);

const stylesheet = createStyleSheet(({paddings}) => ({block: {gap: paddings.x6}}));
