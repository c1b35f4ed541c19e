import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, RadioMark, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {RadioLinesSkeleton} from '@lmco/fmodule-checkout-components/views';
import type {ShippingRate} from '@lmco/fmodule-delivery-dates';
import {convertShippingRateToDeliverySlot} from '@lmco/fmodule-delivery-dates';
import {memo} from 'react';
import {View} from 'react-native';
import {rateTexts, t} from '../texts';
import type {ShippingMethod} from './notices';

type FastProps = {
  readonly title: string;
  readonly isBoost: boolean;
  readonly isChecked: boolean;
  readonly showIcon?: boolean;
};

/** An express delivery: the courier leaves immediately. */
export const ShippingRateFast = memo<FastProps>(({title, isBoost, isChecked, showIcon = true}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {textPrimary, onDarkTextAccentSurge} = theme.colors.text;
  const Title = isChecked ? Typography.BodyLBold : Typography.BodyL;
  return (
    <View style={styles.fast}>
      {showIcon && <Icon name="deliveryCourier16" size={16} color={textPrimary} />}
      <Title style={styles.fastTitle} numberOfLines={1}>
        {title}
      </Title>
      {isBoost && showIcon && <Icon name="notificationAttention16" size={16} color={onDarkTextAccentSurge} />}
    </View>
  );
});

type LineProps = {
  readonly rate: ShippingRate;
  readonly isChecked: boolean;
  readonly onPress: (rate: ShippingRate) => void;
  readonly testID?: string;
};

/** A time slot with its price and a radio button. */
export const ShippingRateLineRadio = memo<LineProps>(({rate, isChecked, onPress, testID}) => {
  const {styles} = useStyles(stylesheet, {isSurge: rate.isBoost});
  const {time, price, isExpressDelivery} = convertShippingRateToDeliverySlot(rate);
  const Title = isChecked ? Typography.BodyLBold : Typography.BodyL;
  return (
    <PressArea
      role="radio"
      aria-checked={isChecked}
      aria-label={t('accessibility.slot', {time, price: formatAccessibilityPrice(price) || price})}
      onPress={() => onPress(rate)}
      style={({pressed}) => [styles.line, pressed && styles.pressed]}
      testID={testID}
    >
      {isExpressDelivery ? (
        <View style={styles.title}>
          <ShippingRateFast title={time} isBoost={rate.isBoost} isChecked={isChecked} />
        </View>
      ) : (
        <Title style={styles.title} numberOfLines={1}>
          {time}
        </Title>
      )}
      <Typography.BodyM style={styles.price} numberOfLines={1}>
        {price}
      </Typography.BodyM>
      <RadioMark isChecked={isChecked} />
    </PressArea>
  );
});

type SubBlockProps = {
  readonly currentCost: number;
  readonly shippingMethod?: ShippingMethod | undefined;
};

/** The price of the current time slot of the order. */
export const ShippingRateSubBlock = memo<SubBlockProps>(({currentCost, shippingMethod}) => (
  <Typography.BodyM>
    {currentCost > 0 && shippingMethod
      ? rateTexts(`currentShippingRateCard.currentCostBlock.${shippingMethod}`, {cost: currentCost})
      : rateTexts('currentShippingRateCard.freeShippingBlock')}
  </Typography.BodyM>
));

type CurrentProps = SubBlockProps & {readonly time: string};

/** The current time slot of the order, shown above the alternatives. */
export const CurrentShippingRateCard = memo<CurrentProps>(({time, ...cost}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.current}>
      <Typography.BodyS style={styles.quiet}>{rateTexts('currentShippingRateCard.title')}</Typography.BodyS>
      <Typography.BodyLBold>{time}</Typography.BodyLBold>
      <ShippingRateSubBlock {...cost} />
    </View>
  );
});

type HeaderProps = {
  readonly shippingMethod: ShippingMethod;
  readonly isFree: boolean;
  readonly diff: number;
};

/** Says how another time slot changes the price. */
export const Header = memo<HeaderProps>(({shippingMethod, isFree, diff}) => {
  const {theme} = useStyles();
  const {textAccentVekto, textPrimary} = theme.colors.text;
  const change = isFree ? 'free' : diff > 0 ? 'expensive' : 'cheaper';
  const title = `${rateTexts(`compareShippingRatesModal.title.${change}.${shippingMethod}`)} `;
  const postfix = isFree
    ? rateTexts(`compareShippingRatesModal.title.costFree.${shippingMethod}`)
    : rateTexts('compareShippingRatesModal.title.cost', {cost: Math.abs(diff)});
  return (
    <Typography.H5Bold>
      {title}
      <Typography.H5Bold style={{color: isFree ? textAccentVekto : textPrimary}}>{postfix}</Typography.H5Bold>
    </Typography.H5Bold>
  );
});

export const ShippingRatesSkeleton = memo(() => {
  const {styles, theme} = useStyles(stylesheet);
  const radius = theme.roundings.x2;
  return (
    <View>
      <View style={styles.loadingTitle}>
        <Skeleton padding={0}>
          <Rectangle width="100%" height={24} radius={radius} />
          <Rectangle width="50%" height={24} radius={radius} />
        </Skeleton>
      </View>
      <RadioLinesSkeleton count={6} />
    </View>
  );
});

export const ShippingRateTabsSkeleton = memo(() => {
  const {theme} = useStyles();
  return (
    <View>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={40} radius={theme.roundings.x2} />
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors: {surface, text}, paddings, roundings}) => ({
  fast: components.rowAI,
  fastTitle: {flexShrink: 1, marginLeft: paddings.x4, paddingRight: paddings.x2},
  line: {...components.rowAI, gap: paddings.x6, minHeight: 56},
  pressed: {opacity: 0.6},
  title: {flex: 1},
  price: {variants: {isSurge: {true: {color: text.textAccentSurge}, false: {color: text.textTertiary}}}},
  current: {
    gap: paddings.x1,
    padding: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  quiet: {color: text.textTertiary},
  loadingTitle: {gap: paddings.x2, marginBottom: 10},
}));
