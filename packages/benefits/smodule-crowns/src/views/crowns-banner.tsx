import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BannerCard, StepsBar} from '@lmco/dsgn-sstm/views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {View} from 'react-native';
import {t} from '../texts';
import {Crown} from './crown';
import {describeProgress} from './month-progress';
import {useCrownsModule} from './use-crowns';

type Props = {readonly width: number; readonly height: number};

const CROWN_SIZE = 72;

/** The banner with the customer's progress this month. */
export const CrownsBanner = ({width, height}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {state, module} = useCrownsModule();
  useFocusedEffect(() => void module.refresh(), [module]);
  if (state.type !== 'loaded') return null;
  const {bannerTitle, bannerSubtitle, crownType, progress} = state.data.bannerData;
  return (
    <BannerCard
      title={bannerTitle}
      about={bannerSubtitle}
      picture={
        <View style={styles.crown}>
          <Crown type={crownType} size={CROWN_SIZE} />
        </View>
      }
      pictureWidth={CROWN_SIZE}
      width={width}
      height={height}
      onPress={module.open}
      accessibilityLabel={t('accessibility.banner', {
        title: bannerTitle,
        subtitle: bannerSubtitle,
        ...describeProgress(progress),
      })}
      testID="CrownsBanner"
    >
      <View style={styles.goals} aria-hidden>
        {progress.map(({id, percentage}) => (
          <View key={id} style={styles.goal}>
            <StepsBar count={1} done={percentage / 100} height={6} />
          </View>
        ))}
      </View>
    </BannerCard>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  // The card's corner cuts off a small part of the crown.
  crown: {right: -6, bottom: -8, transform: [{rotate: '-12deg'}]},
  goals: {flexDirection: 'row', gap: paddings.x2, marginTop: paddings.x3},
  goal: {flex: 1},
}));
