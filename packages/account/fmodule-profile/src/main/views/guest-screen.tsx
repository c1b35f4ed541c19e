import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Header, Illustration, Typography} from '@lmco/dsgn-sstm/views';
import {AUTHORIZATION_SCREENS} from '@lmco/fmodule-authorization';
import {SoftUpdateBanner} from '@lmco/smodule-app-update/views';
import {preloadScreens} from '@lmco/smodule-navigation';
import {useDebugPanelOpener, useScrollOnTabPress} from '@lmco/utils-views/views';
import {useEffect} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs, personalMsgs} from '../messages';
import {sectionTitlesAndIcons} from '../section-looks';
import type {ProfileSectionId} from '../sections';
import type {profileAuthScreenSelector} from '../selectors';
import {t} from '../texts';
import {Menu} from './menu';
import {VersionComponent} from './version';

type Props = {
  readonly state: ReturnType<typeof profileAuthScreenSelector>;
  readonly dispatch: (message: Msg) => void;
};

const benefits = t('auth.firstLineContent') + t('auth.secondLineContent');

/** The profile screen of a guest, with the advantages of signing in. */
export const ProfileAuthScreen = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const openDebugPanel = useDebugPanelOpener();
  const page = useScrollOnTabPress<ScrollView>();
  // Preload the sign-in screens, because most guests come here to sign in.
  useEffect(() => preloadScreens(AUTHORIZATION_SCREENS), []);
  const services: ProfileSectionId[] = [];
  if (state.isPostorderingShowButtonBecomeCourier) services.push('becomeCourier');
  if (state.isPostorderingShowButtonCareService) services.push('care');
  return (
    <View style={styles.screen} role="region" aria-label={t('accessibility.profileScreenName')}>
      <Header
        title={t('title')}
        useTopInset
        onBack={state.isBackButtonVisible ? () => dispatch(msgs.tapGoBack()) : undefined}
        leaveLabel={t('accessibility.backBtn')}
      />
      <ScrollView ref={page} contentContainerStyle={styles.content}>
        <SoftUpdateBanner style={styles.advice} />
        <Menu>
          <View style={styles.invitation}>
            <Illustration source={EIllustrations.IllustrationMPhoneSuccess} width={160} height={160} />
            <Typography.BodyL style={styles.text}>{benefits}</Typography.BodyL>
            <View style={styles.button}>
              <ButtonDefault
                size="xl"
                title={t('auth.buttons.login')}
                onPress={() => dispatch(personalMsgs.tapLogin())}
                prefixTestID="Login"
              />
            </View>
          </View>
        </Menu>
        {state.isShowServicesBlock ? (
          <Menu
            items={services.map(id => ({
              ...sectionTitlesAndIcons[id],
              id,
              testID: id,
              accessibilityLabel: t('accessibility.menuItem', {name: sectionTitlesAndIcons[id].title}),
              onPress: () => dispatch(personalMsgs.tapSection(id)),
            }))}
          />
        ) : null}
        <View style={styles.spring} />
        <VersionComponent
          version={`${t('version')} ${state.version}`}
          onPress={() => dispatch(personalMsgs.tapVersion())}
          onLongPress={openDebugPanel}
          testId="version"
        />
      </ScrollView>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  content: {flexGrow: 1, paddingTop: paddings.x4},
  advice: {marginBottom: paddings.x4},
  invitation: {alignItems: 'center', gap: paddings.x8},
  text: {textAlign: 'center', color: colors.text.textSecondary},
  button: {alignSelf: 'stretch', marginTop: paddings.x4},
  spring: {flexGrow: 1},
}));
