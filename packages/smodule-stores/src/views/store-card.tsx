import {capitalizeFirstLetter} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressableScalingCard, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import {getStoreDeliveryInfo, isClosedNow} from '../delivery-info';
import type {Store} from '../records';
import {t} from '../texts';
import {CoverImage} from './cover-image';
import {CustomBadge} from './custom-badge';

const DELIVERY = /^Доставка\s/i;

/** Where everything is delivered the word says nothing: "30–45 мин", "Завтра". */
export const describeTime = (store: Store): string =>
  capitalizeFirstLetter(getStoreDeliveryInfo(store).replace(DELIVERY, ''));

const describePrice = ({nextDelivery}: Store): string | undefined => {
  const price = nextDelivery?.price;
  if (price === null || price === undefined) return undefined;
  return price === 0 ? t('freeDelivery') : t('deliveryPrice', {price: String(price)});
};

const formatRating = (rating: number): string => rating.toFixed(1).replace('.', ',');

type Props = {
  readonly store: Store;
  readonly onPress: (store: Store) => void;
  /** Small ones stand in a row, normal ones fill the width. */
  readonly cardType?: 'normal' | 'small';
  /** In place of the price of delivery: "лапша". */
  readonly about?: string;
  readonly badge?: string | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
};

/** A store by what it cooks or sells: a large picture, the name with its rating, and the terms. */
export const StoreCard = memo(({store, onPress, cardType = 'normal', about, badge, style, testID}: Props) => {
  const isSmall = cardType === 'small';
  const isClosed = isClosedNow(store);
  const {styles, theme} = useStyles(stylesheet, {isSmall});
  const {name, appearance} = store.retailer;
  const Name = isSmall ? Typography.BodyMBold : Typography.BodyLBold;
  const Terms = isSmall ? Typography.BodyS : Typography.BodyM;
  const {rating} = store;
  return (
    <PressableScalingCard testID={testID} onPress={() => onPress(store)} style={[styles.card, style]}>
      <View style={[styles.cover, {backgroundColor: appearance?.backgroundColor}]}>
        <CoverImage
          coverPhoto={appearance?.coverImage}
          defaultCoverPhoto={appearance?.logoImage}
          isPaused={isClosed}
          cardType={cardType}
        />
        {isClosed && (
          <View style={styles.shade}>
            <Typography.BodyMBold style={styles.onDark}>{t('closed')}</Typography.BodyMBold>
          </View>
        )}
        {badge ? (
          <View style={styles.badge}>
            <CustomBadge text={badge} />
          </View>
        ) : null}
      </View>
      <View style={styles.title}>
        <Name numberOfLines={1} style={styles.name}>
          {name}
        </Name>
        {rating ? (
          <View
            style={styles.rating}
            role="img"
            accessible
            aria-label={t('rating', {rating: formatRating(rating)})}
          >
            <Icon name={IconNames.productCardRating12} size={12} color={theme.colors.text.textAccentRating} />
            <Terms>{formatRating(rating)}</Terms>
          </View>
        ) : null}
      </View>
      <Terms numberOfLines={1} style={styles.terms}>
        {[describeTime(store), about ?? describePrice(store)].filter(Boolean).join(' · ')}
      </Terms>
    </PressableScalingCard>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  card: {variants: {isSmall: {true: {width: 188}}}},
  cover: {
    ...components.hidden,
    height: 180,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfaceSolidSecondary,
    variants: {isSmall: {true: {height: 120}}},
  },
  shade: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  onDark: {color: colors.text.onDarkTextPrimary},
  badge: {position: 'absolute', top: paddings.x4, left: paddings.x4, right: paddings.x4},
  title: {...components.rowAI, gap: paddings.x2, marginTop: paddings.x4, marginHorizontal: paddings.x2},
  name: {flex: 1},
  rating: {...components.rowAI, gap: paddings.x2},
  terms: {marginHorizontal: paddings.x2, color: colors.text.textTertiary},
}));
