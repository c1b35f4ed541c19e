import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {Crown} from './crown';
import {MonthProgress, tellProgress} from './month-progress';
import {useCrownsModule} from './use-crowns';

type Props = {readonly width: number; readonly height: number};

const CROWN = 56;

/** How far the customer has come this month. */
export const CrownsBanner = ({width, height}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {state, module} = useCrownsModule();
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) module.refresh();
  }, [isFocused, module]);
  if (state.type !== 'loaded') return null;
  const {bannerTitle, bannerSubtitle, crownType, progress} = state.data.bannerData;
  return (
    <ScalingArea
      onPress={module.open}
      style={[styles.card, {width, height}]}
      aria-label={t('accessibility.banner', {
        title: bannerTitle,
        subtitle: bannerSubtitle,
        ...tellProgress(progress),
      })}
      testID="CrownsBanner"
    >
      <View style={styles.top}>
        <View style={styles.texts}>
          <Typography.H5Bold numberOfLines={1}>{bannerTitle}</Typography.H5Bold>
          <Typography.BodyS style={styles.quiet} numberOfLines={2}>
            {bannerSubtitle}
          </Typography.BodyS>
        </View>
        <Crown type={crownType} size={CROWN} />
      </View>
      <MonthProgress progress={progress} />
    </ScalingArea>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    justifyContent: 'space-between',
    padding: paddings.x8,
    paddingTop: paddings.x6,
    borderRadius: roundings.x10,
    backgroundColor: colors.banner.bannersDefaultBannerGold,
  },
  top: {flexDirection: 'row', gap: paddings.x4},
  texts: {flex: 1, gap: paddings.x1},
  quiet: {color: colors.text.textSecondary},
}));
