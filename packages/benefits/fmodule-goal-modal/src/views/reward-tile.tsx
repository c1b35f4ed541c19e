import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Illustration, Typography} from '@lmco/dsgn-sstm/views';
import type {GoalReward} from '@lmco/fmodule-goals';
import {getRewardText, isPromoReward, VEKTO_MARKER} from '@lmco/fmodule-goals';
import {View} from 'react-native';
import {t} from '../texts';

/** The reward, shown next to the logo of the retailer that offers the goal. */
export const RewardTile = ({reward}: {readonly reward: GoalReward}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {value, url, backgroundColor} = reward;
  const hasMark = value.includes(VEKTO_MARKER);
  return (
    <View
      style={[styles.tile, backgroundColor !== undefined && {backgroundColor}]}
      accessible
      role="img"
      aria-label={getRewardText(reward)}
    >
      {url ? <Illustration source={{uri: url}} width={36} height={36} /> : null}
      {isPromoReward(reward) ? (
        <Typography.BodyMBold style={styles.word}>{t('rewards.title')}</Typography.BodyMBold>
      ) : (
        <Typography.H4Bold style={styles.value} numberOfLines={1} adjustsFontSizeToFit>
          {value.replace(VEKTO_MARKER, '').trim()}
        </Typography.H4Bold>
      )}
      {hasMark ? (
        <Icon name={IconNames.paymentVekto24} size={20} color={theme.colors.text.onDarkTextPrimary} />
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  tile: {
    ...components.aic,
    justifyContent: 'center',
    gap: paddings.x2,
    width: 72,
    height: 72,
    padding: paddings.x2,
    borderRadius: 20,
    backgroundColor: colors.text.onLightTextAccentVekto,
  },
  value: {lineHeight: 20, color: colors.text.onDarkTextPrimary},
  word: {color: colors.text.onDarkTextPrimary},
}));
