import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Portal, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

/** Covers the screen once, to tell that there is more beside it. */
export const CrownScreenOnboarding = ({onClose}: {readonly onClose: () => void}) => {
  const {styles, theme} = useStyles(stylesheet);
  const white = theme.colors.text.onDarkTextPrimary;
  return (
    <Portal>
      <View style={styles.veil} role="dialog" aria-modal aria-label={t('accessibility.modalScreenName')}>
        <View style={styles.arrow}>
          <Icon name={IconNames.arrowsArrowRight16} size={32} color={white} />
        </View>
        <Typography.H4Bold style={styles.text} aria-label={t('accessibility.modal')}>
          {t('onboarding')}
        </Typography.H4Bold>
        <PressArea
          onPress={onClose}
          accessibilityHint={t('accessibility.modalHint')}
          style={({pressed}) => [styles.button, pressed && styles.pressed]}
          testID="CrownsOnboardingClose"
        >
          <Typography.BodyLBold>{t('onboardingButton')}</Typography.BodyLBold>
        </PressArea>
      </View>
    </Portal>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  veil: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: paddings.x12,
    padding: paddings.x16,
    backgroundColor: 'rgba(21, 24, 26, 0.8)',
  },
  arrow: {
    padding: paddings.x8,
    borderWidth: 2,
    borderColor: colors.text.onDarkTextPrimary,
    borderRadius: roundings.Rounded,
  },
  button: {
    paddingVertical: paddings.x6,
    paddingHorizontal: paddings.x12,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfacePrimary,
  },
  pressed: {opacity: 0.8},
  text: {textAlign: 'center', color: colors.text.onDarkTextPrimary},
}));
