import {createStyleSheet, modifyLight, useStyles} from '@lmco/dsgn-sstm';
import {Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {getClaimTitle, getFormattedDay, HISTORY_CARD_HEIGHT, WIDGET_CARD_HEIGHT} from '../claims-list';
import type {HistoryClaim} from '../server';
import {t} from '../texts';

type Props = {readonly claim: HistoryClaim; readonly isSmall?: boolean};

// Awaits its feature: fmodule-claim-info, which a press on the card opens.
export const ClaimCard = memo(({claim: {number, status, statusChangedAt}, isSmall = false}: Props) => {
  const {styles} = useStyles(stylesheet, {isSmall});
  return (
    <View style={styles.card} testID="ParcelClaim">
      <Typography.H4Bold>{getClaimTitle(status)}</Typography.H4Bold>
      <Typography.BodyM>{t('number', {number})}</Typography.BodyM>
      <Typography.BodyM style={styles.quiet}>{getFormattedDay(statusChangedAt)}</Typography.BodyM>
    </View>
  );
});

export const ClaimSkeleton = () => {
  const {styles} = useStyles(stylesheet, {isSmall: false});
  return (
    <View style={[styles.card, styles.skeleton]}>
      <Skeleton padding={0} borderRadius={16} />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  card: {
    ...components.hidden,
    justifyContent: 'center',
    gap: paddings.x2,
    padding: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isSmall: {true: {minHeight: WIDGET_CARD_HEIGHT}, false: {minHeight: HISTORY_CARD_HEIGHT}},
    },
  },
  skeleton: {backgroundColor: modifyLight(colors.surface.surfaceSolidSecondary, -3)},
  quiet: {color: colors.text.textSecondary},
}));
