import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Illustration, ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {
  readonly text: string;
  readonly onPress: () => void;
  readonly testID?: string | undefined;
};

const Arrow = () => (
  <View style={useStyles(stylesheet).styles.arrow}>
    <Icon name={IconNames.chevronsChevronRight24} size={24} />
  </View>
);

/** The last tile of a row whose block has more products. It is as high as the cards. */
export const BlockMoreRecommendationsComponent = memo(({text, onPress, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ScalingArea
      onPress={onPress}
      accessibilityLabel={text.replace('\n', ' ')}
      style={styles.large}
      testID={combineTestID(testID, 'ShowMore')}
    >
      <Illustration
        source={EIllustrations.IllustrationJobsPlaceholder}
        width={64}
        height={64}
        preserveAspectRatio
      />
      <View style={styles.bottom}>
        <Typography.BodySBold style={styles.text}>{text}</Typography.BodySBold>
        <Arrow />
      </View>
    </ScalingArea>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  large: {
    justifyContent: 'space-between',
    alignItems: 'center',
    width: 116,
    height: 224,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  bottom: {alignSelf: 'stretch', gap: paddings.x4},
  text: {flexShrink: 1},
  arrow: {
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'flex-end',
    width: 40,
    height: 40,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
