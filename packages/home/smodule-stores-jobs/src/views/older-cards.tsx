import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {Image, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo, type Ref} from 'react';
import type {View} from 'react-native';
import {t} from '../texts';
import {useBackgroundJobCardImage} from './card-image';

const JOB_HEIGHT = 100;
/** The same for all tiles, so that the rows are aligned. The longest words fit without being cut. */
const JOB_WIDTH = 136;
const PICTURE_SIZE = 64;

type CardProps = {
  readonly label: string;
  readonly backgroundImage?: string | undefined;
  readonly code: string;
  readonly onPress: (code: string) => void;
  readonly prefixTestID?: string;
};

export const JobsDefaultCard = memo((props: CardProps) => {
  const {label, backgroundImage, code, onPress, prefixTestID} = props;
  const {styles} = useStyles(stylesheet);
  // With a larger font the picture shrinks, because it would otherwise lie below the text.
  const pictureSize = PICTURE_SIZE / getFontScale();
  return (
    <PressArea
      testID={prefixTestID}
      accessibilityLabel={t('jobCards.accessibilityLabel', {jobTitle: label})}
      accessibilityHint={t('jobCards.accessibilityHint', {jobTitle: label})}
      onPress={() => onPress(code)}
      style={({pressed}) => [styles.card, pressed && styles.pressed]}
    >
      <Image
        source={useBackgroundJobCardImage(code, backgroundImage)}
        style={[styles.picture, {width: pictureSize, height: pictureSize}]}
      />
      <Typography.BodyMBold numberOfLines={2} style={styles.label}>
        {label}
      </Typography.BodyMBold>
    </PressArea>
  );
});

type MoreProps = {
  readonly ref?: Ref<View>;
  readonly count: number;
  readonly onPress: () => void;
  readonly prefixTestID?: string;
};

export const MoreJobsCard = memo(({ref, count, onPress, prefixTestID}: MoreProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      ref={ref}
      testID={prefixTestID}
      accessibilityLabel={t('jobCards.accessibilityLabelMoreNJob', {count})}
      accessibilityHint={t('jobCards.showAllJobAccessibilityHint')}
      onPress={onPress}
      style={({pressed}) => [styles.card, pressed && styles.pressed]}
    >
      <Typography.BodyMBold style={styles.label}>
        {t('jobCards.showAllNJob', {totalJobs: count})}
      </Typography.BodyMBold>
      <Typography.BodyS style={styles.quiet}>{t('jobCards.defaultMoreBtnText')}</Typography.BodyS>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  card: {
    ...components.hidden,
    width: JOB_WIDTH * getFontScale(),
    height: JOB_HEIGHT,
    paddingTop: paddings.x4,
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.7},
  picture: {position: 'absolute', right: -8, bottom: -8},
  label: {color: text.textPrimary},
  quiet: {color: text.textTertiary},
}));
