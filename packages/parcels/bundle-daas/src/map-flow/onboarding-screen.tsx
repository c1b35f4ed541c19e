import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonRound, Icon, Typography} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {DAAS_ONBOARDING} from '@lmco/smodule-daas-select-address';
import {daas, daasMsgs} from '@lmco/smodule-daas-select-address';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {FastImage} from '@lmco/utils-images/views';
import {ScrollView, View} from 'react-native';
import daasPackage from '../../assets/package.webp';
import {t} from '../texts';

export {t} from '../texts';

const SERVICE_FACTS = [
  {id: 'size', icon: IconNames.deliveryParcel24},
  {id: 'time', icon: IconNames.lineTime24},
  {id: 'ban', icon: IconNames.notificationAttention24},
] as const;

/** Explains the rules before the customer sends their first parcel. */
export const OnboardingScreen = ({route}: ScreenProps<ScreenParams<typeof DAAS_ONBOARDING>>) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('onboarding.title'));
  const leave = (count: number) => () => daas.dispatch(daasMsgs.hideOnboarding(count));
  return (
    <View style={styles.screen} testID="ParcelOnboarding">
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <FastImage source={daasPackage} style={styles.picture} />
        <Typography.H2Bold accessibilityRole="header" style={styles.title}>
          {t('onboarding.title')}
        </Typography.H2Bold>
        {SERVICE_FACTS.map(({id, icon}) => (
          <View key={id} style={styles.fact}>
            <Icon name={icon} />
            <View style={styles.words}>
              <Typography.BodyLBold>{t(`onboarding.${id}.title`)}</Typography.BodyLBold>
              <Typography.BodyM style={styles.text}>{t(`onboarding.${id}.text`)}</Typography.BodyM>
            </View>
          </View>
        ))}
      </ScrollView>
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          title={t('onboarding.done')}
          onPress={leave(1)}
          prefixTestID="ParcelOnboardingDone"
        />
      </View>
      <ButtonRound
        icon={IconNames.lineCross24}
        style="secondary"
        accessibilityLabel={t('a11y.closeBtn')}
        containerStyle={styles.close}
        onPress={leave(route.params.popIndex)}
        prefixTestID="ParcelOnboardingClose"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  // Below the close button, which would cover the title when the text scrolls.
  page: {marginTop: insets.top + 64},
  content: {gap: paddings.x10, padding: paddings.x8, paddingTop: paddings.x4},
  picture: {width: 144, height: 144, alignSelf: 'center'},
  title: {textAlign: 'center'},
  fact: {...components.row, gap: paddings.x6},
  words: {flex: 1, gap: paddings.x1},
  text: {color: colors.text.textSecondary},
  button: {padding: paddings.x8, paddingBottom: Math.max(paddings.x8, insets.bottom)},
  close: {position: 'absolute', right: paddings.x8, top: insets.top + paddings.x6},
}));
