import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {RetailerGroup} from '../state';
import {chooseRetailer, describeGroup} from './describe-group';

type Props = {
  readonly retailerGroup: RetailerGroup;
  readonly shippingMethod?: string | undefined;
  readonly prefixTestID?: string | undefined;
  readonly onPress: (storeId: number) => void;
  readonly onRetailerSelected: (group: RetailerGroup) => void;
};

/** A retailer with the address of its nearest store, or of the current one. */
export const SelectRetailerButtonWrapper = memo(
  ({retailerGroup, shippingMethod = 'pickup', prefixTestID, onPress, onRetailerSelected}: Props) => {
    const {styles, theme} = useStyles(stylesheet);
    const {name, appearance, storeInfo, storesCount} = retailerGroup;
    const isCurrent = storeInfo.isCurrent && shippingMethod === 'pickup';
    const {textPrimary, textTertiary} = theme.colors.text;
    return (
      <PressArea
        isDisabled={storesCount === 0}
        aria-selected={isCurrent}
        onPress={() => chooseRetailer(retailerGroup, {onPress, onRetailerSelected})}
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
        testID={prefixTestID}
      >
        <ShopEmblem uri={appearance?.miniLogoImage} color={appearance?.backgroundColor} />
        <View style={styles.words}>
          <Typography.BodyLBold numberOfLines={1}>{name}</Typography.BodyLBold>
          <Typography.BodyM numberOfLines={3} style={styles.quiet}>
            {describeGroup(retailerGroup)}
          </Typography.BodyM>
        </View>
        <Icon
          name={isCurrent ? IconNames.lineCheck16 : IconNames.chevronsChevronRight16}
          size={16}
          color={isCurrent ? textPrimary : textTertiary}
        />
      </PressArea>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {
    ...components.rowAI,
    gap: paddings.x6,
    minHeight: 72,
    paddingVertical: paddings.x4,
    paddingHorizontal: paddings.x8,
  },
  pressed: {opacity: 0.6},
  words: {flex: 1, minWidth: 0},
  quiet: {color: colors.text.textSecondary},
}));
