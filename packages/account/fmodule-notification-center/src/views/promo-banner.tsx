import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {FImage, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {AdsModule} from '@lmco/fmodule-ads/views';
import {useEffect} from 'react';
import ticket from '../../assets/ticket.webp';
import {t} from '../texts';

type Props = {
  /** Id of the ad that replaces the banner. */
  readonly promoBannerId: string | undefined;
  readonly onViewed: () => void;
  readonly onPress: () => void;
};

/** A banner about the promo codes, which many notifications mention. */
export const PromoBanner = ({promoBannerId, onViewed, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  useEffect(() => {
    if (promoBannerId) onViewed();
  }, [promoBannerId, onViewed]);
  if (promoBannerId) return <AdsModule instanceID={promoBannerId} />;
  return (
    <PressArea
      onPress={onPress}
      style={({pressed}) => [styles.card, pressed && styles.pressed]}
      testID="NotificationsPromo"
    >
      <Typography.BodyLBold>{t('promo.title')}</Typography.BodyLBold>
      <Typography.BodyM style={styles.text}>{t('promo.body')}</Typography.BodyM>
      <FImage source={ticket} style={styles.picture} />
    </PressArea>
  );
};

const PICTURE_SIZE = 72;

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    minHeight: 80,
    justifyContent: 'center',
    marginHorizontal: paddings.x8,
    padding: paddings.x8,
    paddingRight: PICTURE_SIZE + paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.banner.bannersDefaultBannerGold,
  },
  pressed: {opacity: 0.7},
  text: {color: colors.text.textSecondary},
  picture: {position: 'absolute', top: 4, right: 8, width: PICTURE_SIZE, height: PICTURE_SIZE},
}));
