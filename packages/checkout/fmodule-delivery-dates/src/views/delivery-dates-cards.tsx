import {createStyleSheet, type IconName, type TextColorToken, useStyles} from '@lmco/dsgn-sstm';
import {ChoiceTile, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {combineTestID} from '@lmco/utils-views';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import {SLOT_HEIGHT_XL} from '../measures';
import type {DeliverySlot} from '../state';
import {t} from '../texts';
import {Badge} from './badge';

export type SlotCard = {
  readonly titleFirstRow: string;
  readonly titleSecondRow: string;
  /** The price. */
  readonly subtitle: string;
  readonly isSurge?: boolean;
  readonly icon?: IconName | undefined;
  readonly withArrow: boolean;
};

type ButtonProps = {
  readonly slot: SlotCard;
  readonly isSelected: boolean;
  readonly onButtonPress: () => void;
  readonly accessibilityLabel: string;
  readonly testID?: string | undefined;
  readonly children?: ReactNode;
};

export const ShippingRateButton = memo<ButtonProps>(
  ({slot, isSelected, onButtonPress, accessibilityLabel, testID, children}) => {
    const {styles, theme} = useStyles(stylesheet, {isSurge: slot.isSurge === true});
    return (
      <ChoiceTile
        isChosen={isSelected}
        onPress={onButtonPress}
        accessibilityLabel={accessibilityLabel}
        style={styles.card}
        testID={testID}
      >
        <View style={styles.words}>
          <Typography.BodyMBold numberOfLines={1}>{slot.titleFirstRow}</Typography.BodyMBold>
          <Typography.BodyMBold numberOfLines={1}>{slot.titleSecondRow}</Typography.BodyMBold>
          <View style={styles.priceRow}>
            {slot.icon && <Icon name={slot.icon} size={16} color={theme.colors.text.textAccentSurge} />}
            <Typography.BodyS style={styles.price} numberOfLines={1}>
              {slot.subtitle}
            </Typography.BodyS>
          </View>
        </View>
        {slot.withArrow && (
          <Icon name="chevronsChevronRight16" size={16} color={theme.colors.text.textTertiary} />
        )}
        {children}
      </ChoiceTile>
    );
  },
);

type SelectorProps = {
  readonly selectedBlock: 0 | 1;
  readonly leftButton: SlotCard;
  readonly rightButton: SlotCard;
  readonly onLeftButtonPress: () => void;
  readonly onRightButtonPress: () => void;
  readonly prefixTestID?: string | undefined;
};

/** The nearest time slot, and another one next to it. */
export const ShippingRatesSelector = memo<SelectorProps>(props => {
  const {selectedBlock, leftButton, rightButton, onLeftButtonPress, onRightButtonPress, prefixTestID} = props;
  const {styles} = useStyles(stylesheet);
  const {titleFirstRow, titleSecondRow, subtitle} = leftButton;
  return (
    <View style={styles.row} role="radiogroup">
      <ShippingRateButton
        slot={leftButton}
        isSelected={selectedBlock === 0}
        onButtonPress={onLeftButtonPress}
        accessibilityLabel={t('accessibility.deliveryClosest', {
          time: `${titleFirstRow} ${titleSecondRow}`,
          cost: formatAccessibilityPrice(subtitle),
        })}
        testID={combineTestID(prefixTestID, 'MainShippingSlot')}
      >
        <Badge />
      </ShippingRateButton>
      <ShippingRateButton
        slot={rightButton}
        isSelected={selectedBlock === 1}
        onButtonPress={onRightButtonPress}
        accessibilityLabel={t('accessibility.deliveryChoose')}
        testID={combineTestID(prefixTestID, 'AnotherShippingSlot')}
      />
    </View>
  );
});

const makeCard = ({date, time, price, isSurge}: DeliverySlot, withArrow: boolean): SlotCard => ({
  titleFirstRow: `${date},`,
  titleSecondRow: time,
  subtitle: price,
  isSurge,
  icon: isSurge ? 'notificationAttention16' : undefined,
  withArrow,
});

type TwoCardsProps = {
  readonly firstSlot: DeliverySlot;
  readonly selectedSlot: DeliverySlot;
  readonly isFirstSlotSelected: boolean;
  readonly onFastestSlotPress: () => void;
  readonly onAnotherDaysSlotPress: () => void;
  readonly prefixTestID?: string | undefined;
};

export const DeliveryDatesTwoCards = memo<TwoCardsProps>(props => {
  const {firstSlot, selectedSlot, isFirstSlotSelected, prefixTestID} = props;
  const others: SlotCard = {
    titleFirstRow: t('card.defaultTitleFirstRow'),
    titleSecondRow: t('card.defaultTitleSecondRow'),
    subtitle: t('card.defaultMinPrice'),
    withArrow: true,
  };
  return (
    <ShippingRatesSelector
      selectedBlock={isFirstSlotSelected ? 0 : 1}
      leftButton={makeCard(firstSlot, false)}
      rightButton={isFirstSlotSelected ? others : makeCard(selectedSlot, true)}
      onLeftButtonPress={props.onFastestSlotPress}
      onRightButtonPress={props.onAnotherDaysSlotPress}
      prefixTestID={prefixTestID}
    />
  );
});

const getIcon = ({isSurge, isExpressDelivery}: DeliverySlot, isPickup: boolean): IconName => {
  if (isSurge) return 'notificationAttention24';
  if (isPickup) return 'deliveryRetailer24';
  return isExpressDelivery ? 'deliveryCourier24' : 'deliveryTruck24';
};

type OneCardProps = {
  readonly selectedSlot: DeliverySlot;
  readonly onPress: () => void;
  readonly isPickup?: boolean;
};

/** Shown if there is only one time slot. */
export const DeliveryDatesOneCard = memo<OneCardProps>(({selectedSlot, onPress, isPickup = false}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {date, time, price, isSurge, isFree, isExpressDelivery} = selectedSlot;
  const {text} = theme.colors;
  const priceColor: TextColorToken = isFree ? 'textAccentVekto' : 'textPrimary';
  return (
    <PressArea
      onPress={onPress}
      aria-label={`${isExpressDelivery ? time : `${date}, ${time}`}, ${price}`}
      style={styles.oneCard}
    >
      <Icon
        name={getIcon(selectedSlot, isPickup)}
        color={isSurge ? text.textAccentSurge : text.textPrimary}
      />
      <View style={styles.words}>
        <Typography.BodyMBold>{isExpressDelivery ? time : `${date}, ${time}`}</Typography.BodyMBold>
        {isSurge && (
          <Typography.BodyS style={{color: text.textAccentSurge}}>{t('card.surge')}</Typography.BodyS>
        )}
      </View>
      <Typography.BodyMBold style={{color: text[priceColor]}}>{price}</Typography.BodyMBold>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  row: {...components.row, gap: paddings.x4, paddingTop: paddings.x4},
  card: {...components.rowAI, flex: 1, minHeight: SLOT_HEIGHT_XL, gap: paddings.x2},
  words: {flex: 1},
  priceRow: {...components.rowAI, gap: paddings.x1, marginTop: paddings.x1},
  price: {
    flexShrink: 1,
    variants: {
      isSurge: {true: {color: colors.text.textAccentSurge}, false: {color: colors.text.textTertiary}},
    },
  },
  oneCard: {
    ...components.rowAI,
    gap: paddings.x6,
    minHeight: 56,
    paddingHorizontal: paddings.x6,
    paddingVertical: paddings.x4,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
