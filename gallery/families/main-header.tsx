import {Animated} from '@lmco/core-animation/views';
import {defineModule, getSupervisor, next} from '@lmco/core-runtime';
import {useScrollHandler} from '@lmco/dsgn-sstm/views';
import {
  StickyMultiRetailerSearch,
  StoreScreenHeader,
  useSearchPositionY,
} from '@lmco/fmodule-store-screen/src/header';
import type {State} from '@lmco/fmodule-store-screen/src/state';
import type {FeatureWidgetsState, WidgetsPublicState} from '@lmco/fmodule-widgets';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Section} from '../parts';

const row: WidgetsPublicState = {
  isLoading: false,
  isRefreshing: false,
  isFailure: false,
  widgets: ['orderHistory', 'promo', 'favourite', 'purchased', 'wishlist', 'games', 'daas'],
};

/** Spawns an instance that only provides a state. */
const show = <Shown,>(id: string, state: Shown): string =>
  getSupervisor().spawn(
    defineModule({id, init: () => next(state), update: (_, same: Shown) => next(same)}),
  )[0];

type HeaderState = {
  readonly look?: FeatureWidgetsState;
  readonly isGuest?: boolean;
  readonly isLoading?: boolean;
  readonly street?: string;
};

const page = ({
  look = 'old_widgets',
  isGuest = false,
  isLoading = false,
  street = 'улица Баумана',
}: HeaderState) =>
  ({
    type: 'READY',
    data: {
      shippingAddress: {city: 'Казань', street, building: '24', lat: 55.79, lon: 49.11},
      flags: {featureWidgetsState: look, isSearchBarRedesignEnabled: false, isOlvaLoyaltyAvailable: true},
      isAuthorized: !isGuest,
      widgetsInstanceId: isLoading ? undefined : show('gallery-widgets', row),
      heroBannerAdsInstanceId: undefined,
      isHeroBannerAvailable: false,
      multisearchLabel: '',
    },
  }) as unknown as State;

const headers: Readonly<Record<string, HeaderState>> = {
  Покупатель: {},
  Гость: {isGuest: true},
  'Ярлыки ещё грузятся': {isLoading: true},
  'Длинный адрес': {street: 'проспект Шестидесятилетия Октябрьской Революции'},
  'Ярлыки с подписями': {look: 'new_widgets'},
  'Они же в цвете': {look: 'new_colored_widgets'},
  'Они же под поиском': {look: 'new_widget_bottom'},
  'Они же ещё грузятся': {look: 'new_widgets', isLoading: true},
};

const Header = ({headerState}: {readonly headerState: HeaderState}) => {
  const [id] = useState(() => show(`gallery-page-${JSON.stringify(headerState)}`, page(headerState)));
  const {scrollY, handleScroll} = useScrollHandler();
  const position = useSearchPositionY(id);
  return (
    <View style={styles.screen}>
      <Animated.ScrollView tabIndex={0} onScroll={handleScroll} scrollEventThrottle={16}>
        <StoreScreenHeader instanceId={id} />
        <View style={styles.rest} />
      </Animated.ScrollView>
      <StickyMultiRetailerSearch instanceID={id} scrollY={scrollY} multiRetailerSearchPositionY={position} />
    </View>
  );
};

export default () =>
  Object.entries(headers).map(([title, headerState]) => (
    <Section key={title} title={title} on="page">
      <Header headerState={headerState} />
    </Section>
  ));

const styles = StyleSheet.create({
  screen: {height: 260, marginHorizontal: -16, overflow: 'hidden'},
  rest: {height: 600},
});
