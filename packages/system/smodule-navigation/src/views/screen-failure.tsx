import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {useNavigation} from '@react-navigation/native';
import {Pressable, Text, View} from 'react-native';
import {t} from '../texts';

type Props = {readonly onRetry: () => void};

/** Doesn't use the design system, because its code may be what failed to load. */
export const FailurePage = ({onRetry, onBack}: Props & {readonly onBack?: (() => void) | undefined}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        {t('failure.title')}
      </Text>
      <Text style={styles.text}>{t('failure.text')}</Text>
      <Pressable
        role="button"
        onPress={onRetry}
        style={({pressed}) => [styles.button, pressed && styles.pressed]}
      >
        <Text style={styles.buttonText}>{t('failure.retry')}</Text>
      </Pressable>
      {onBack ? (
        <Pressable
          role="button"
          onPress={onBack}
          style={({pressed}) => [styles.back, pressed && styles.pressed]}
        >
          <Text style={styles.backText}>{t('failure.back')}</Text>
        </Pressable>
      ) : null}
    </View>
  );
};

export const ScreenFailure = ({onRetry}: Props) => {
  const navigation = useNavigation();
  return <FailurePage onRetry={onRetry} onBack={navigation.canGoBack() ? navigation.goBack : undefined} />;
};

const stylesheet = createStyleSheet(({colors, paddings, roundings, typography}) => ({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: paddings.x16,
    backgroundColor: colors.background.backgroundPrimary,
  },
  title: {...typography.H4Bold, color: colors.text.textPrimary, textAlign: 'center'},
  text: {
    ...typography.BodyM,
    color: colors.text.textSecondary,
    textAlign: 'center',
    marginTop: paddings.x4,
    marginBottom: paddings.x12,
  },
  button: {
    height: 48,
    justifyContent: 'center',
    paddingHorizontal: paddings.x16,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceAccent,
  },
  buttonText: {...typography.BodyMBold, color: colors.text.onLightTextPrimary},
  back: {height: 48, justifyContent: 'center', paddingHorizontal: paddings.x8, marginTop: paddings.x2},
  backText: {...typography.BodyMBold, color: colors.text.textSecondary},
  pressed: {opacity: 0.6},
}));
