import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';

export type SelectStoreLineProps = {
  readonly location: string;
  readonly onPress: () => void;
  readonly selected?: boolean;
  readonly distance?: string | undefined;
  readonly workHours?: string | undefined;
  readonly isPharmacy?: boolean;
  /** A pickup point, where orders from several retailers can be collected. */
  readonly isPickupPoint?: boolean;
  readonly prefixTestID?: string | undefined;
};

/** One of a retailer's stores, in a list to choose from. */
export const SelectStoreLine = memo(
  ({
    location,
    onPress,
    selected = false,
    distance,
    workHours,
    isPharmacy = false,
    isPickupPoint = false,
    prefixTestID,
  }: SelectStoreLineProps) => {
    const {styles, theme} = useStyles(stylesheet);
    const storeIcon = isPharmacy ? IconNames.deliveryPharmacy24 : IconNames.deliveryRetailer24;
    return (
      <PressArea
        aria-selected={selected}
        onPress={onPress}
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
        testID={combineTestID(prefixTestID, 'SelectStoreLine')}
      >
        {selected && (
          <Icon
            name={isPickupPoint ? IconNames.deliverySoftBag24 : storeIcon}
            color={theme.colors.text.textPrimary}
          />
        )}
        <View style={styles.words}>
          <Typography.BodyLBold numberOfLines={2}>{location}</Typography.BodyLBold>
          {workHours ? <Typography.BodyM style={styles.quiet}>{workHours}</Typography.BodyM> : null}
        </View>
        {distance ? <Typography.BodyM style={styles.quiet}>{distance}</Typography.BodyM> : null}
        <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
      </PressArea>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAISB, gap: paddings.x4, minHeight: 56, paddingVertical: paddings.x4},
  pressed: {opacity: 0.6},
  words: {flex: 1, minWidth: 0},
  quiet: {color: colors.text.textSecondary},
}));
