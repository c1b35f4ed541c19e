import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

/** Whoever has seen all restaurants and misses one can tell. */
export const ReferralBanner = memo(({onPress}: {readonly onPress: () => void}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      role="link"
      onPress={onPress}
      style={({pressed}) => [styles.banner, pressed && styles.pressed]}
      testID="RestaurantsReferralBanner"
    >
      <View style={styles.words}>
        <Typography.BodyMBold>{t('referral.title')}</Typography.BodyMBold>
        <Typography.BodyM style={styles.quiet}>{t('referral.description')}</Typography.BodyM>
      </View>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  banner: {
    ...components.rowAISB,
    gap: paddings.x8,
    marginTop: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  words: {flex: 1},
  quiet: {color: colors.text.textSecondary},
  pressed: {opacity: 0.6},
}));
