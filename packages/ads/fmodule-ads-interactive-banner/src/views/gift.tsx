import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {BANNER_HEIGHT} from '../scratching';
import {t} from '../texts';
import type {BannerProps} from './props';

type Props = Pick<BannerProps, 'onCopy'> & {readonly promocode: string};

/** The promo code under the cover. */
export const Gift = ({promocode, onCopy}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.gift} testID="InteractiveGift">
      <Typography.BodyS style={styles.quiet}>{t('yourPromocode')}</Typography.BodyS>
      {onCopy ? (
        <ButtonDefault
          size="m"
          buttonStyle="white"
          title={promocode}
          icon={{name: IconNames.generalCopy16, position: 'right'}}
          accessibilityLabel={t('copy', {code: promocode})}
          onPress={() => onCopy(promocode)}
          prefixTestID="InteractiveCopy"
        />
      ) : (
        <Typography.H4Bold>{promocode}</Typography.H4Bold>
      )}
      <Typography.BodyXs maxFontSizeMultiplier={1.1} style={styles.quiet}>
        {t('giftDescription')}
      </Typography.BodyXs>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  gift: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: paddings.x3,
    height: BANNER_HEIGHT,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  quiet: {textAlign: 'center', color: colors.text.textSecondary},
}));
