import type {SharedValue} from '@lmco/core-animation/views';
import type {Point} from '@lmco/core-utils';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {SimpleProductsList, useSpawnModule} from '@lmco/fmodule-products-list/views';
import {EProductSource} from '@lmco/smodule-analytics';
import {useCallback, useEffect} from 'react';
import {type NativeScrollEvent, View} from 'react-native';
import type {PromoCategoryAnalytics} from '../categories';
import type {ReadyData} from '../state';
import {t} from '../texts';

type Props = {
  readonly data: ReadyData;
  readonly place: Point | undefined;
  readonly promotion: PromoCategoryAnalytics;
  readonly headerOverlap: number;
  readonly scrollY: SharedValue<number>;
};

/** Products of the promotion in the selected store. */
export const Goods = ({data, place, promotion, headerOverlap, scrollY}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {activeRetailer, activeCategory, activeCategoryFilter, currentQuery} = data;
  const {instanceID} = useSpawnModule({
    type: 'promoMultiretailer',
    source: EProductSource.SearchMultiretail,
    storeId: activeRetailer.id,
    retailerId: activeRetailer.retailerId,
    taxonId: (activeCategoryFilter ?? activeCategory)?.id,
    query: currentQuery || undefined,
    lat: place?.lat,
    lon: place?.lon,
    promoCategoryAnalytics: promotion,
  });
  // Each list starts at the top.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when another list starts
  useEffect(() => {
    scrollY.value = 0;
  }, [instanceID, scrollY]);
  const updateScrollY = useCallback(
    ({contentOffset}: NativeScrollEvent) => {
      'worklet';
      scrollY.value = contentOffset.y;
    },
    [scrollY],
  );
  const renderEmpty = useCallback(
    () => (
      <View style={[styles.nothing, {paddingTop: headerOverlap}]}>
        <ListEmpty
          emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
          imageSize={140}
          title={t('notFound.title')}
          description={t('notFound.description')}
          prefixTestID="PromoGoodsEmpty"
        />
      </View>
    ),
    [styles, headerOverlap],
  );
  return (
    <SimpleProductsList
      instanceID={instanceID}
      onScroll={updateScrollY}
      headerOverlap={headerOverlap}
      renderEmpty={renderEmpty}
      testID="PromoGoods"
    />
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  nothing: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
}));
