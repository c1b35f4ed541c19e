import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useMemo, useState} from 'react';
import {View} from 'react-native';
import type {MultiSearchFlags, PromoMultiRetailSearchParams} from '../ids';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {StateType} from '../state';
import {t} from '../texts';
import {MultiSearchView} from './multi-search-view';

export {t} from '../texts';

type Flags = MultiSearchFlags & {readonly promo: PromoMultiRetailSearchParams};
type BoundProps = BoundScreenProps<StateType, Msg, {readonly flags: Flags}>;

const PromoTop = ({name, mobileImg, color}: PromoMultiRetailSearchParams) => {
  const {styles} = useStyles(stylesheet);
  const source = useMemo(() => (mobileImg ? {uri: mobileImg} : undefined), [mobileImg]);
  return (
    <View style={[styles.top, {backgroundColor: color}]}>
      {source ? <ImageWithFallback source={source} resizeMode="cover" style={styles.picture} /> : null}
      <Typography.H3Bold role="heading" numberOfLines={2}>
        {name}
      </Typography.H3Bold>
    </View>
  );
};

// Awaits its feature: fmodule-promotions, which knows the goods that a promotion's slug stands for, and its promo code.
// Until then a link that names only the slug opens the search itself.
const PromoMultiRetailSearchScreen = ({state, dispatch, route}: BoundProps) => {
  const {promo, categoryIds} = route.params.flags;
  const isBrowsing = Boolean(categoryIds?.length);
  return (
    <MultiSearchView
      state={state}
      dispatch={dispatch}
      placeholder={t(isBrowsing ? 'findInPromo' : 'findEverywhere')}
      isNarrow={isBrowsing}
      isBrowsing={isBrowsing}
      top={promo.name ? <PromoTop {...promo} /> : undefined}
      testID="PromoMultiRetailSearch"
    />
  );
};

const Bound = connectToRoute(moduleDefinition, PromoMultiRetailSearchScreen as never) as (
  props: ScreenProps<{readonly flags: Flags}>,
) => React.ReactNode;

/** What shops have of a promotion's categories. */
export const PromoSearchScreen = ({
  route,
  navigation,
}: ScreenProps<ScreenParams<'PromoMultiRetailSearch'>>) => {
  const [flags] = useState((): Flags => {
    const {shipAddress, storeId, categoryIds} = route.params ?? {};
    return {shipAddress, storeId, categoryIds, promo: route.params ?? {}};
  });
  return <Bound navigation={navigation} route={{...route, params: {flags}}} />;
};

const stylesheet = createStyleSheet(({components, paddings}, {insets}) => ({
  top: {
    ...components.hidden,
    justifyContent: 'flex-end',
    minHeight: 120,
    paddingTop: insets.top + paddings.x8,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x6,
  },
  picture: {position: 'absolute', inset: 0},
}));
