import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, ButtonDefault, Icon, IconCircle, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly isVisible: boolean; readonly onClose: () => void};

/** Is shown once, to say that there are more months next to the visible one. */
export const CrownScreenOnboarding = ({isVisible, onClose}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <BottomSheet isVisible={isVisible} onCloseCallback={onClose} testID="CrownsOnboarding">
      <View style={styles.content} role="region" aria-label={t('accessibility.modalScreenName')}>
        <IconCircle size={56}>
          <Icon name={IconNames.arrowsArrowRight16} size={24} color={theme.colors.text.textPrimary} />
        </IconCircle>
        <Typography.H4Bold style={styles.text} aria-label={t('accessibility.modal')}>
          {t('onboarding')}
        </Typography.H4Bold>
        <View style={styles.button}>
          <ButtonDefault
            size="l"
            buttonStyle="secondary"
            title={t('onboardingButton')}
            accessibilityLabel={`${t('onboardingButton')}. ${t('accessibility.modalHint')}`}
            onPress={onClose}
            prefixTestID="CrownsOnboardingClose"
          />
        </View>
      </View>
    </BottomSheet>
  );
};

/** Balanced lines, so that the last line isn't a single word. */
const CENTRED_TEXT = {textAlign: 'center', textWrap: 'balance'} as const;

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {alignItems: 'center', gap: paddings.x8, padding: paddings.x8},
  text: CENTRED_TEXT,
  button: {alignSelf: 'stretch'},
}));
