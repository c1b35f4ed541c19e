import {capitalizeFirstLetter, EShippingMethodKind} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  Icon,
  IconCircle,
  PageBlock,
  PressArea,
  ShelfRow,
  ShopEmblem,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {LiveRecommendationCard} from '@lmco/fmodule-recommendations/views';
import {EProductSource} from '@lmco/smodule-analytics';
import {SMALL_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';
import {useSmallCardWidth} from '@lmco/smodule-product-card/views';
import type {Product, ProductBadgeSet} from '@lmco/smodule-products';
import {describePause, getDeliveryText, getPriceText} from '@lmco/smodule-stores';
import {useInCart} from '@lmco/smodule-stores/views';
import {getFormattedDistance} from '@lmco/utils-formatters';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import type {FoundStore} from '../state';
import {t} from '../texts';
import {
  RETAILER_HEADER_HEIGHT,
  RETAILER_HEADER_MARGIN,
  RETAILER_ROW_GAP,
  RETAILER_ROW_HEIGHT,
} from './layout';

export type RowControls = {
  readonly openStore: (storeId: string) => void;
  readonly seeAll: (storeId: string) => void;
  readonly openProduct: (product: Product, index: number) => void;
  readonly reportSeenProducts: (storeId: string, count: number) => void;
};

type Badges = Readonly<Record<string, ProductBadgeSet | undefined>>;

type Props = {
  readonly store: FoundStore;
  readonly badges: Badges;
  readonly query: string;
  readonly controls: RowControls;
};

/** Returns "30–45 мин · доставка 99 ₽", or the place of pickup: "190 м · улица Пушкина, 12". */
const getDeliveryTerms = (store: FoundStore): string => {
  if (store.defaultShippingMethod === EShippingMethodKind.PICKUP)
    return [getFormattedDistance(store.distance), store.location?.fullAddress].filter(Boolean).join(' · ');
  const price = getPriceText(store);
  const {label} = describePause(store);
  return [label, capitalizeFirstLetter(getDeliveryText(store)), price && t('deliveryPrice', {price})]
    .filter(Boolean)
    .join(' · ');
};

type CardProps = {
  readonly product: Product;
  readonly productBadges: ProductBadgeSet | undefined;
  readonly index: number;
  readonly query: string;
  readonly width: number;
  readonly onPress: RowControls['openProduct'];
};

const Card = memo(({product, productBadges, index, query, width, onPress}: CardProps) => {
  const shown = useMemo(
    () => (productBadges ? {...product, productBadges} : product),
    [product, productBadges],
  );
  const place = useMemo(
    () => ({source: EProductSource.SearchMultiretail, sourceIdentifier: query, position: index + 1}),
    [query, index],
  );
  const open = useMemo(() => () => onPress(product, index), [onPress, product, index]);
  return <LiveRecommendationCard product={shown} width={width} place={place} onCardPress={open} />;
});

const getKey = ({id}: Product): string => id;

/** A store with its products for the query. */
export const RetailerRow = memo(({store, badges, query, controls}: Props) => {
  const {id, retailer, products, meta} = store;
  const {styles} = useStyles(stylesheet);
  const width = useSmallCardWidth();
  const terms = getDeliveryTerms(store);
  const inCart = useInCart(store, 'corner');
  const rest = (meta.totalCount ?? 0) - products.length;
  const open = () => controls.openStore(id);
  return (
    <PageBlock style={styles.row} testID={`MultiSearchStore.${id}`}>
      <PressArea
        role="button"
        aria-label={[t('accessibility.openStore', {name: retailer.name, terms}), inCart?.label]
          .filter(Boolean)
          .join('. ')}
        onPress={open}
        style={({pressed}) => [styles.header, pressed && styles.pressed]}
        testID={`MultiSearchStore.${id}.Open`}
      >
        <View>
          <ShopEmblem
            uri={retailer.appearance?.miniLogoImage}
            color={retailer.appearance?.backgroundColor}
            size={RETAILER_HEADER_HEIGHT}
          />
          {inCart?.badge}
        </View>
        <View style={styles.texts}>
          <Typography.H5Bold numberOfLines={1} maxFontSizeMultiplier={1.1}>
            {retailer.name}
          </Typography.H5Bold>
          <Typography.BodyS numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.terms}>
            {terms}
          </Typography.BodyS>
        </View>
        <IconCircle>
          <Icon name={IconNames.chevronsChevronRight16} size={16} />
        </IconCircle>
      </PressArea>
      <ShelfRow
        data={products}
        initialCount={4}
        keyExtractor={getKey}
        renderItem={(product, index) => (
          <Card
            product={product}
            productBadges={badges[product.sku]}
            index={index}
            query={query}
            width={width}
            onPress={controls.openProduct}
          />
        )}
        footer={
          rest > 0 ? (
            <PressArea
              role="button"
              aria-label={t('accessibility.seeAll', {name: retailer.name})}
              onPress={() => controls.seeAll(id)}
              style={({pressed}) => [styles.more, {width}, pressed && styles.pressed]}
              testID={`MultiSearchStore.${id}.SeeAll`}
            >
              <Typography.BodyMBold>{t('seeAll', {count: rest})}</Typography.BodyMBold>
            </PressArea>
          ) : null
        }
        onSeen={count => controls.reportSeenProducts(id, count)}
      />
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  row: {height: RETAILER_ROW_HEIGHT, marginBottom: RETAILER_ROW_GAP},
  header: {
    ...components.rowAI,
    gap: paddings.x6,
    height: RETAILER_HEADER_HEIGHT,
    marginBottom: RETAILER_HEADER_MARGIN,
  },
  texts: {flex: 1, gap: paddings.x1},
  terms: {color: colors.text.textTertiary},
  pressed: {opacity: 0.6},
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    height: SMALL_PRODUCT_CARD_HEIGHT,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
