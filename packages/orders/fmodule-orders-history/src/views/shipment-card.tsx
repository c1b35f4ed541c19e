import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BadgeBonus, PressArea, Rectangle, ShopEmblem, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {ProgressBar} from '@lmco/fmodule-order-widgets/views';
import type {ReactNode, Ref} from 'react';
import {memo} from 'react';
import {View} from 'react-native';

type Amount = number | null | undefined;

type Props = {
  readonly ref?: Ref<View>;
  readonly statusTitle: string;
  readonly statusDescription: string;
  /** The total and the products. */
  readonly contents?: string;
  readonly retailerLogo?: string | undefined;
  readonly retailerLogoBackgroundColor?: string | undefined;
  readonly canceled: boolean;
  /** The state of an active order, for its progress bar. */
  readonly shipmentState?: string;
  /** The order is waiting for the customer to pick it up. */
  readonly isWaiting?: boolean;
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly accrualAmount?: Amount;
  readonly chargeAmount?: Amount;
  readonly accessibilityLabel: string;
  readonly testID?: string;
  readonly footer?: ReactNode;
  readonly onPress: () => void;
};

/** Aligned to the right edge, however wide the badge above it is. */
const Bonuses = ({value}: {readonly value: string}) => {
  const {styles} = useStyles(stylesheet, {canceled: false});
  return (
    <View style={styles.bonus}>
      <BadgeBonus value={value} />
    </View>
  );
};

/** A past or active shipment. */
export const ShipmentCard = memo(
  ({
    ref,
    statusTitle,
    statusDescription,
    contents,
    retailerLogo,
    retailerLogoBackgroundColor,
    canceled,
    shipmentState = '',
    isWaiting,
    isOlvaLoyaltyDisabled,
    accrualAmount,
    chargeAmount,
    accessibilityLabel,
    testID,
    footer,
    onPress,
  }: Props) => {
    const {styles} = useStyles(stylesheet, {canceled});
    return (
      <View ref={ref} style={styles.card} testID={testID}>
        <PressArea
          style={({pressed}) => [styles.about, pressed && styles.pressed]}
          accessibilityLabel={accessibilityLabel}
          onPress={onPress}
        >
          <View style={styles.header}>
            <ShopEmblem uri={retailerLogo} color={retailerLogoBackgroundColor} isFaded={canceled} />
            <View style={styles.texts}>
              <Typography.H5Bold style={styles.status} numberOfLines={1}>
                {statusTitle}
              </Typography.H5Bold>
              <Typography.BodyM style={styles.quiet} numberOfLines={3}>
                {statusDescription}
              </Typography.BodyM>
            </View>
            {isOlvaLoyaltyDisabled ? null : (
              <View style={styles.bonuses}>
                {accrualAmount ? <Bonuses value={`+${accrualAmount}`} /> : null}
                {chargeAmount ? <Bonuses value={`−${chargeAmount}`} /> : null}
              </View>
            )}
          </View>
          {contents ? (
            <Typography.BodyM style={[styles.quiet, styles.contents]} numberOfLines={2}>
              {contents}
            </Typography.BodyM>
          ) : null}
          <ProgressBar shipmentState={shipmentState} isWaiting={isWaiting} />
        </PressArea>
        {footer}
      </View>
    );
  },
);

export const ShipmentCardSkeleton = () => {
  const {styles} = useStyles(stylesheet, {canceled: false});
  return (
    <View style={styles.skeleton}>
      <Skeleton padding={0}>
        <View style={styles.skeletonRow}>
          <Rectangle width={48} height={48} borderRadius={4} marginRight={12} />
          <View style={styles.texts}>
            <Rectangle width={149} height={24} borderRadius={4} marginBottom={12} />
            <Rectangle width={102} height={12} borderRadius={4} />
          </View>
          <Rectangle width={49} height={24} borderRadius={4} />
        </View>
      </Skeleton>
    </View>
  );
};

export const EMBLEM_AND_GAP = 60;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  card: {
    gap: paddings.x6,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  about: {gap: paddings.x6},
  pressed: {opacity: 0.6},
  header: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1},
  status: {variants: {canceled: {true: {color: colors.text.textTertiary}}}},
  quiet: {color: colors.text.textTertiary},
  contents: {marginTop: -paddings.x4, marginLeft: EMBLEM_AND_GAP},
  bonuses: {alignSelf: 'flex-start', gap: paddings.x2, marginTop: paddings.x1},
  bonus: {flexDirection: 'row', justifyContent: 'flex-end'},
  skeleton: {
    ...components.hidden,
    width: '100%',
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  skeletonRow: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    padding: paddings.x8,
  },
}));
