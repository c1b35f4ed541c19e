import {createStyleSheet, EPaddings, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {Image, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo, type Ref} from 'react';
import type {View} from 'react-native';
import {t} from '../texts';
import {useBackgroundJobCardImage} from './card-image';

const JOB_HEIGHT = 100;
const JOB_GAP = EPaddings.x2;
/** The longest words stay whole. */
const MAX_WIDTH = 136;
const PICTURE_SIZE = 64;

type Looks = {
  readonly isBig?: boolean;
  /** Takes the free width. */
  readonly isFlexible?: boolean;
  /** The first of its row has no margin. */
  readonly isFirst?: boolean;
};

type CardProps = Looks & {
  readonly label: string;
  readonly backgroundImage?: string | undefined;
  readonly code: string;
  readonly onPress: (code: string) => void;
  readonly prefixTestID?: string;
};

export const JobsDefaultCard = memo((props: CardProps) => {
  const {label, backgroundImage, code, onPress, prefixTestID, isBig, isFlexible, isFirst} = props;
  const {styles} = useStyles(stylesheet, {isBig, isFlexible, isFirst});
  // Larger letters take their room from the thing, which would else lie under them.
  const side = PICTURE_SIZE / getFontScale();
  return (
    <PressArea
      testID={prefixTestID}
      accessibilityLabel={t('jobCards.accessibilityLabel', {jobTitle: label})}
      accessibilityHint={t('jobCards.accessibilityHint', {jobTitle: label})}
      onPress={() => onPress(code)}
      style={({pressed}) => [
        styles.card,
        !isFlexible && {maxWidth: MAX_WIDTH * getFontScale()},
        pressed && styles.pressed,
      ]}
    >
      <Image
        source={useBackgroundJobCardImage(code, backgroundImage)}
        style={[styles.picture, {width: side, height: side}]}
      />
      <Typography.BodyMBold numberOfLines={2} style={styles.label}>
        {label}
      </Typography.BodyMBold>
    </PressArea>
  );
});

type MoreProps = Looks & {
  readonly ref?: Ref<View>;
  readonly count: number;
  readonly onPress: () => void;
  readonly prefixTestID?: string;
};

export const MoreJobsCard = memo(({ref, count, onPress, prefixTestID, ...looks}: MoreProps) => {
  const {styles} = useStyles(stylesheet, looks);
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
    minWidth: 100,
    height: JOB_HEIGHT,
    marginLeft: JOB_GAP,
    paddingTop: paddings.x4,
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfaceSolidSecondary,
    variants: {
      isBig: {true: {minWidth: 128}},
      isFlexible: {true: {flex: 1}},
      isFirst: {true: {marginLeft: 0}},
    },
  },
  pressed: {opacity: 0.7},
  picture: {position: 'absolute', right: -8, bottom: -8},
  label: {color: text.textPrimary},
  quiet: {color: text.textTertiary},
}));
