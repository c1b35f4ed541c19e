import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {FlowStep} from '../controller';
import {t} from '../texts';
import {ProgressBar} from './progress-bar';
import {ProgressTitles} from './progress-titles';
import {Timer} from './timer';

type Props = {readonly flowStep: FlowStep; readonly onAnimationEnd: () => void};

export const ProcessingContent = ({flowStep, onAnimationEnd}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.content}>
      <Typography.H3Bold accessibilityRole="header" style={styles.title}>
        {t('processingPayment')}
      </Typography.H3Bold>
      <View style={styles.progress}>
        <View style={styles.row}>
          <ProgressTitles flowStep={flowStep} />
          <Timer isProcessing={flowStep === 'processing'} />
        </View>
        <ProgressBar flowStep={flowStep} onAnimationEnd={onAnimationEnd} />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  content: {gap: paddings.x8},
  title: {color: colors.text.textPrimary, paddingVertical: paddings.x3},
  progress: {gap: paddings.x6},
  row: {flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: paddings.x6},
}));
