import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import type {MenuBanner} from '../../menu/state';
import {getDishCardHeight} from '../measures';
import {t} from '../texts';
import {useProductsListActionsContext} from './actions-context';

/** An advertisement in the place of a dish. */
export const AdsBannerCard = memo(({banner}: {readonly banner: MenuBanner}) => {
  const {styles} = useStyles(stylesheet);
  const {onBannerPress, onBannerMarkerPress} = useProductsListActionsContext();
  const address = banner.sourceImageUrl;
  const source = useMemo(() => (address ? {uri: address} : undefined), [address]);
  return (
    <>
      <PressArea aria-label={t('ads')} onPress={() => onBannerPress?.(banner)} testID={`Banner.${banner.id}`}>
        <Photo source={source} height={getDishCardHeight()} radius={20} />
      </PressArea>
      <PressArea
        drawnHeight={24}
        aria-label={t('accessibility.aboutAds')}
        onPress={() => onBannerMarkerPress?.(banner)}
        style={styles.marker}
      >
        <Typography.BodyXs>{t('ads')}</Typography.BodyXs>
      </PressArea>
    </>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings, colors}) => ({
  marker: {
    position: 'absolute',
    top: paddings.x4,
    right: paddings.x4,
    justifyContent: 'center',
    height: 24,
    paddingHorizontal: paddings.x4,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
