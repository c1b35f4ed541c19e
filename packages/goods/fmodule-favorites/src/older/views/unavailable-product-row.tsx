import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {AnimatedHeartButton, Photo, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import type {Favorite} from '@lmco/smodule-favorites';
import {useFavoriteIsLiked, useToggleFavoriteBySku} from '@lmco/smodule-favorites/views';
import {bindUnits} from '@lmco/smodule-products';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly favorite: Favorite; readonly storeId: number; readonly isLast: boolean};

/** A liked product that the store doesn't sell. */
export const UnavailableProductRow = ({
  favorite: {name, sku, image, serverId, isAdult},
  storeId,
  isLast,
}: Props) => {
  const {styles} = useStyles(stylesheet, {isLast});
  const address = isAdult ? undefined : image?.previewUrl;
  const photo = usePicture(address, PHOTO_SIZE);
  return (
    <View style={styles.row} testID={`Absent.${sku}`}>
      <Photo source={photo} width={PHOTO_SIZE} isFaded />
      <View style={styles.texts}>
        <Typography.BodyM numberOfLines={2} style={styles.name}>
          {bindUnits(name)}
        </Typography.BodyM>
        <Typography.BodyS style={styles.ended}>{t('ended')}</Typography.BodyS>
      </View>
      <AnimatedHeartButton
        isLiked={useFavoriteIsLiked(sku)}
        activeIcon={{name: IconNames.productCardHeartFilled16}}
        inactiveIcon={{name: IconNames.productCardHeartEmpty16}}
        onPress={useToggleFavoriteBySku({sku, id: String(serverId), storeId, isAdult})}
      />
    </View>
  );
};

const PHOTO_SIZE = 72;

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  row: {
    ...components.row,
    alignItems: 'flex-start',
    gap: paddings.x8,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x5,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isLast: {
        true: {
          paddingBottom: paddings.x8,
          borderBottomLeftRadius: roundings.x10,
          borderBottomRightRadius: roundings.x10,
        },
      },
    },
  },
  texts: {flex: 1, gap: paddings.x2},
  name: {color: colors.text.textTertiary},
  ended: {color: colors.text.textNegative},
}));
