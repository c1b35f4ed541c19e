import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {StoreDTO} from '@lmco/smodule-stores';
import {getFormattedDistance, withDistance} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {readonly store: StoreDTO; readonly onPress: (retailerId: string) => void};

/** A retailer and its pickup point. */
export const PointShopRow = memo(({store: {retailer, location, distance}, onPress}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {appearance} = retailer;
  return (
    <PressArea
      role="button"
      onPress={() => onPress(String(retailer.id))}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      testID={`PickupPointShop-${retailer.id}`}
    >
      <ShopEmblem uri={appearance?.miniLogoImage} color={appearance?.backgroundColor} />
      <View style={styles.words}>
        <Typography.BodyLBold numberOfLines={1}>{retailer.name}</Typography.BodyLBold>
        <Typography.BodyM numberOfLines={3} style={styles.quiet}>
          {withDistance(location?.fullAddress ?? '', getFormattedDistance(distance))}
        </Typography.BodyM>
      </View>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: paddings.x6, minHeight: 48},
  pressed: {opacity: 0.6},
  words: {flex: 1, minWidth: 0},
  quiet: {color: colors.text.textSecondary},
}));
