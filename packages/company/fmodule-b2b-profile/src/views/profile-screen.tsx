import {connect} from '@lmco/core-runtime/views';
import {isEqual, noop} from '@lmco/core-utils';
import type {IconName} from '@lmco/dsgn-sstm';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {NativeRefreshControl, Typography} from '@lmco/dsgn-sstm/views';
import {
  InlineHeader,
  Menu,
  ProfileHeader,
  ProfileLineControl,
  sectionTitlesAndIcons,
} from '@lmco/fmodule-profile/views';
import {CompanyBalanceWidget} from '@lmco/smodule-b2b-company-balance/views';
import {PMProfileWidget} from '@lmco/smodule-b2b-personal-manager/views';
import {useInstanceOfRoute} from '@lmco/smodule-navigation/views';
import {useFocusedEffect, useScrollOnTabPress} from '@lmco/utils-views/views';
import {useRef} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {B2bProfileProps, Section} from '../state';
import {getB2bProfileStateProps} from '../state';
import {t} from '../texts';
import {OnboardingProvider} from '../tour/provider';
import {B2bProfileOnboarding} from '../tour/step';
import {BannerCarousel} from './banner-carousel';

/** The message that a press on each row sends. */
const SECTION_MESSAGES: Readonly<Record<Section, () => Msg>> = {
  ordersHistory: msgs.tapOrderHistory,
  favorites: msgs.tapFavorites,
  yourAddresses: msgs.tapAddresses,
  bankCards: msgs.tapPaymentTools,
  notificationConsents: msgs.tapNotificationSettings,
  care: msgs.tapCare,
  feedback: msgs.tapRateApp,
  aboutService: msgs.tapAboutService,
  addRestaurant: msgs.tapAddRestaurant,
};

type Props = {
  readonly state: B2bProfileProps;
  readonly dispatch: (message: Msg) => void;
  readonly isBackButtonVisible: boolean;
};

/**
 * The profile of a customer who buys for a company: its balance, its documents, and the rows of every
 * profile.
 */
const Profile = ({state, dispatch, isBackButtonVisible}: Props) => {
  const {styles} = useStyles(stylesheet);
  const scrollView = useScrollOnTabPress<ScrollView>();
  const content = useRef<View>(null);
  const {company, sections} = state;
  useFocusedEffect(() => dispatch(msgs.profileShown()), [dispatch]);
  if (!company) return null;
  const toItem = (id: Section) => ({
    ...sectionTitlesAndIcons[id],
    id,
    onPress: () => dispatch(SECTION_MESSAGES[id]()),
    accessibilityLabel: t('accessibility.menuItem', {name: sectionTitlesAndIcons[id].title}),
    testID: id,
  });
  const renderRow = (id: string, title: string, iconName: IconName, message: Msg, note?: string) => (
    <ProfileLineControl
      title={title}
      iconName={iconName}
      onPress={() => dispatch(message)}
      hasBottomDivider={false}
      testID={id}
      Badge={note ? <Typography.BodyM style={styles.note}>{note}</Typography.BodyM> : undefined}
    />
  );
  return (
    <OnboardingProvider scrollView={scrollView} content={content}>
      <View style={styles.screen} role="region" aria-label={t('accessibility.screenName')}>
        <View style={styles.top}>
          <InlineHeader onBackPress={isBackButtonVisible ? () => dispatch(msgs.tapGoBack()) : undefined}>
            <B2bProfileOnboarding step="INITIAL">
              <B2bProfileOnboarding step="PROFILE_SWITCH">
                <ProfileHeader
                  title={company.shortName || company.name}
                  subtitle={`${t('inn')} ${company.inn}`}
                  onPress={() => dispatch(msgs.tapSwitchScenario())}
                  accessibilityLabel={t('switchScenario')}
                  testID="B2BProfileHeader"
                />
              </B2bProfileOnboarding>
            </B2bProfileOnboarding>
          </InlineHeader>
        </View>
        <ScrollView
          ref={scrollView}
          contentContainerStyle={styles.content}
          refreshControl={
            <NativeRefreshControl
              refreshing={state.isRefreshing}
              onRefresh={() => dispatch(msgs.refreshProfile())}
            />
          }
        >
          <View ref={content} collapsable={false}>
            {state.isCompanyBalanceFeatureEnabled ? (
              <B2bProfileOnboarding step="BALANCE">
                <View style={styles.balance}>
                  <CompanyBalanceWidget />
                </View>
              </B2bProfileOnboarding>
            ) : null}
            <BannerCarousel banners={state.banners} dispatch={dispatch} />
            <Menu items={sections.orders.map(toItem)}>
              <B2bProfileOnboarding step="DOCUMENTS">
                {renderRow('documents', t('documents'), IconNames.documentsDocument24, msgs.tapDocuments())}
              </B2bProfileOnboarding>
              {renderRow(
                'exchange',
                t('exchange'),
                IconNames.documentsFile24,
                msgs.tapEdmStatuses(),
                state.isEdmConnected ? t('connected') : undefined,
              )}
            </Menu>
            {state.isPersonalManagerExist ? (
              <B2bProfileOnboarding step="PERSONAL_MANAGER">
                <Menu>
                  <PMProfileWidget />
                </Menu>
              </B2bProfileOnboarding>
            ) : null}
            <Menu>
              {renderRow(
                'switchScenario',
                t('switchScenario'),
                IconNames.profilePerson24,
                msgs.tapSwitchScenario(),
              )}
              {renderRow('addCompany', t('addCompany'), IconNames.linePlus24, msgs.tapAddCompany())}
              {renderRow(
                'exitFromCompany',
                t('exitFromCompany'),
                IconNames.lineMinus24,
                msgs.tapExitFromCompany(),
              )}
            </Menu>
            {sections.own.length > 0 ? <Menu items={sections.own.map(toItem)} /> : null}
            {sections.service.length > 0 ? <Menu items={sections.service.map(toItem)} /> : null}
            <Menu>
              <ProfileLineControl
                title={t('logout')}
                iconName={IconNames.profileSignOut24}
                accessibilityLabel={t('accessibility.logout')}
                onPress={() => dispatch(msgs.tapLogout())}
                hasBottomDivider={false}
                isGrey
                testID="logout"
              />
            </Menu>
          </View>
        </ScrollView>
      </View>
    </OnboardingProvider>
  );
};

const Connected = connect(moduleDefinition, Profile, getB2bProfileStateProps, isEqual);

export const B2bProfile = ({isBackButtonVisible}: Pick<Props, 'isBackButtonVisible'>) => {
  const id = useInstanceOfRoute(moduleDefinition, undefined);
  return <Connected instanceID={id} addOnDisposeCallback={noop} isBackButtonVisible={isBackButtonVisible} />;
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  top: {
    paddingTop: insets.top + paddings.x2,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x4,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  content: {paddingTop: paddings.x4, paddingBottom: paddings.x4},
  balance: {marginBottom: paddings.x4},
  note: {color: colors.text.textTertiary},
}));
