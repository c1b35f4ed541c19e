import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

/** What the hint says that introduces the redesigned row. */
export const RedesignWidgetsOnboardingContent = ({isUpWidgets}: {readonly isUpWidgets: boolean}) => {
  const {styles} = useStyles(stylesheet, {isUpWidgets});
  return (
    <View style={styles.block}>
      <Typography.H4Bold style={styles.text}>{t('onBoarding.title')}</Typography.H4Bold>
      <Typography.BodyL style={styles.text}>{t('onBoarding.description')}</Typography.BodyL>
      <View style={styles.spacer} />
      <View style={styles.spacer} />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  block: {gap: paddings.x2, variants: {isUpWidgets: {true: {paddingTop: paddings.x14}}}},
  text: {color: colors.text.onDarkTextPrimary},
  spacer: {height: 16},
}));
