import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BadgePromo, Photo, PressArea, usePicture} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {MenuBanner} from '../../menu/state';
import {getDishCardHeight} from '../measures';
import {t} from '../texts';
import {useProductsListActionsContext} from './actions-context';

/** An ad in the place of a dish. */
export const AdsBannerCard = memo(({banner}: {readonly banner: MenuBanner}) => {
  const {styles} = useStyles(stylesheet);
  const {onBannerPress, onBannerMarkerPress} = useProductsListActionsContext();
  const address = banner.sourceImageUrl;
  const source = usePicture(address);
  return (
    <View>
      <PressArea
        aria-label={banner.titleText || t('ads')}
        onPress={() => onBannerPress?.(banner)}
        testID={`Banner.${banner.id}`}
      >
        <Photo source={source} height={getDishCardHeight()} radius={20} />
      </PressArea>
      <BadgePromo
        onPress={() => onBannerMarkerPress?.(banner)}
        style={styles.marker}
        prefixTestID="DishAds"
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({marker: {top: paddings.x4, right: paddings.x4}}));
