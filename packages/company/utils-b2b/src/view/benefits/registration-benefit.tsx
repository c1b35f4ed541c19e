import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {FImage, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {LinearGradient} from 'expo-linear-gradient';
import {memo} from 'react';
import {View} from 'react-native';
import type {BENEFIT_PRESETS} from './presets';

const CIRCLE_SIZE = 72;
const PICTURE_SIZE = 94;
/** The gradient behind the pictures. */
const GRADIENT_COLORS = ['rgba(111, 229, 255, 1)', 'rgba(255, 255, 255, 1)'] as const;

type Preset = (typeof BENEFIT_PRESETS)[keyof typeof BENEFIT_PRESETS];
type Props = {
  readonly text: string;
  readonly source: Preset['source'];
  readonly positions: {readonly left: number; readonly top: number};
  readonly testID?: string;
};

export const RegistrationBenefit = memo(({text, source, positions, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} testID={testID}>
      <LinearGradient colors={GRADIENT_COLORS} style={styles.circle}>
        <FImage source={source} style={[styles.picture, positions]} />
      </LinearGradient>
      <Typography.BodyMBold
        numberOfLines={getFontScale() > 1 ? 5 : 3}
        style={styles.text}
        testID={combineTestID(testID, 'Text')}
      >
        {text}
      </Typography.BodyMBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x8},
  circle: {width: CIRCLE_SIZE, height: CIRCLE_SIZE, borderRadius: CIRCLE_SIZE / 2, overflow: 'hidden'},
  picture: {position: 'absolute', width: PICTURE_SIZE, height: PICTURE_SIZE},
  text: {flex: 1, color: colors.text.textPrimary},
}));
