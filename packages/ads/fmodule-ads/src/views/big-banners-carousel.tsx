import {StyleRuntime} from '@lmco/core-theme';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {AdsImageBanner, InfinityCarousel} from '@lmco/fmodule-ads-banners/views';
import {PricePill} from '@lmco/smodule-product-card/views';
import {openCustomInput} from '@lmco/smodule-product-custom-input';
import {useCartActions, useCartPacks} from '@lmco/smodule-product-operations/views';
import {getLineItemInfo} from '@lmco/smodule-products';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import {BANNER_HORIZONTAL_PADDING, BIG_BANNER_HEIGHT, SCREEN_OFFSET} from '../big-banner-sizes';
import type {AdsProduct, BigBannerItem} from '../items';
import type {ContentProps} from './content-props';
import type {AdsActions} from './use-actions';

const ANALYTICS_PARAMS = {source: 'ads_big_banner'};

/** Adds the advertised product to the cart. */
const ProductPill = memo(({product}: {readonly product: AdsProduct}) => {
  const {styles} = useStyles(stylesheet);
  const packs = useCartPacks(product);
  const {addOne, removeOne} = useCartActions(product, ANALYTICS_PARAMS);
  const {total, quantityLabel} = getLineItemInfo({packs, discount: 0}, product);
  return (
    <View style={styles.pill}>
      <PricePill
        name={product.name}
        price={product.price}
        packs={packs}
        total={total}
        quantityLabel={quantityLabel}
        onPlusPress={addOne}
        onMinusPress={removeOne}
        onAmountPress={() => openCustomInput(product, ANALYTICS_PARAMS)}
        testID="AdsProduct"
      />
    </View>
  );
});

type ItemProps = {readonly item: BigBannerItem; readonly actions: AdsActions};

const BigBanner = memo(({item, actions}: ItemProps) => {
  const press = useCallback(() => actions.onBannerClicked(item), [actions, item]);
  const pressMarker = useCallback(() => actions.onMarkerClicked(item), [actions, item]);
  const {ordCreativeMarker, markerVariant, ageRestriction} = item.ordInfo;
  return (
    <View style={{height: BIG_BANNER_HEIGHT, marginHorizontal: BANNER_HORIZONTAL_PADDING}}>
      <AdsImageBanner
        image={item.image}
        accessibilityLabel={item.titleText}
        isMarkerVisible={ordCreativeMarker !== ''}
        markerVariant={markerVariant}
        ageRestriction={ageRestriction}
        onPress={press}
        onMarkerPress={pressMarker}
      />
      {item.product ? <ProductPill product={item.product} /> : null}
    </View>
  );
});

export const BigBannersCarousel = (props: ContentProps<'big-banners'>) => {
  const {content, actions, isAutoScrollEnabled, testID} = props;
  const renderItem = useCallback(
    (item: BigBannerItem) => <BigBanner item={item} actions={actions} />,
    [actions],
  );
  return (
    <InfinityCarousel
      items={content.items}
      renderItem={renderItem}
      itemWidth={StyleRuntime.screen.width - 2 * SCREEN_OFFSET}
      autoscroll={isAutoScrollEnabled}
      onItemViewed={actions.onBannerViewed}
      testID={testID}
    />
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  pill: {position: 'absolute', left: paddings.x8, bottom: paddings.x8, width: 148},
}));
