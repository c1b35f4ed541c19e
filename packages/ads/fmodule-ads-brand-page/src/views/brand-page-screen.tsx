import {Animated} from '@lmco/core-animation/views';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {AdsShelfCarousel, StandaloneAdsModule} from '@lmco/fmodule-ads/views';
import {AdsMarker} from '@lmco/fmodule-ads-banners/views';
import {GoalsBannersCarousel} from '@lmco/fmodule-goals/views';
import {EGoalsSources} from '@lmco/smodule-analytics';
import {isNotFoundError} from '@lmco/smodule-http';
import {storeScreenName} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useSetScreenOptions} from '@lmco/smodule-navigation/views';
import {LinearGradient} from 'expo-linear-gradient';
import {useCallback, useEffect, useState} from 'react';
import {View} from 'react-native';
import {getBackgroundGradient, isDark} from '../background';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {isEmptyComponent, isReady} from '../state';
import {t} from '../texts';
import {BrandPageHeader} from './brand-page-header';
import {CloseButton} from './close-button';
import {PageSkeleton} from './skeleton';
import {StatisticsComponent} from './statistics';
import {TasksComponent} from './tasks';

type Props = Pick<BoundScreenProps<State, Msg>, 'dispatch'> & {
  readonly data: Extract<State, {readonly type: 'READY'}>['data'];
};

const GOALS_FLAGS = {source: EGoalsSources.BrandScreen};

const Content = ({data, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {brandPageData: page, adsBannersFlags, adsShelfFlags} = data;
  const [openedAt] = useState(Date.now);
  const gradient = getBackgroundGradient(page.style);
  useSetScreenOptions({title: page.title}, [page.title]);
  useEffect(() => dispatch(msgs.BRAND_PAGE_VIEWED()), [dispatch]);
  const copy = useCallback(
    (promotion: {readonly promocode: string}) => dispatch(msgs.PROMOTION_PRESSED(promotion)),
    [dispatch],
  );
  return (
    <LinearGradient colors={[...gradient]} style={styles.ground}>
      <Animated.ScrollView scrollEventThrottle={16} contentContainerStyle={styles.content} testID="BrandPage">
        <AdsMarker align="none" style={styles.marker} testID="BrandPageAds" />
        <BrandPageHeader
          title={page.title}
          subtitle={page.subtitle}
          logoUrl={page.style.logoUrl}
          isDarkBackground={isDark(gradient[0])}
          testID="BrandPageHeader"
        />
        <StatisticsComponent statistics={page.statistics} testID="BrandPageStatistics" />
        <TasksComponent tasks={page.tasks} now={openedAt} onPromotionPress={copy} />
        <GoalsBannersCarousel flags={GOALS_FLAGS} theme={styles.goalsRow} containerTheme={styles.goals} />
        {/* Ads load later than the rest. No text is below them that could jump while the customer reads it. */}
        <StandaloneAdsModule flags={adsBannersFlags} testID="BrandPageBanners" />
        <AdsShelfCarousel flags={adsShelfFlags} hasReservedSpace testID="BrandPageShelf" />
        {page.agreementUrl ? (
          <View style={styles.agreement}>
            <ButtonText
              title={t('agreementLink')}
              buttonTextStyle={isDark(gradient[1]) ? 'white' : 'primary'}
              disableAlignSelf
              onPress={() => dispatch(msgs.AGREEMENT_LINK_PRESSED())}
              prefixTestID="BrandPageAgreement"
            />
          </View>
        ) : null}
      </Animated.ScrollView>
    </LinearGradient>
  );
};

/** The page of one advertiser inside the app: what the customer has bought, and tasks with rewards. */
const AdsBrandPage = ({state, dispatch, navigation}: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen} testID="BrandPageScreen">
      {isReady(state) ? (
        <Content data={state.data} dispatch={dispatch} />
      ) : state.type === 'FAILURE' && isNotFoundError(state.data.error) ? (
        <ZeroScreen
          illustration={EIllustrations.IllustrationRedesignZeroScreenNotFound}
          title={t('over.title')}
          subtitle={t('over.description')}
          primaryButton={{
            title: t('over.button'),
            onPress: () => navigation.navigate(storeScreenName),
            prefixTestID: 'BrandPageOver',
          }}
        />
      ) : isEmptyComponent(state) && state.type !== 'REFRESHING' ? (
        <ZeroScreen
          illustration={EIllustrations.IllustrationRedesignZeroScreen404}
          title={t('emptyTitle')}
          subtitle={t('emptyDescription')}
          primaryButton={{
            title: t('reload'),
            onPress: () => dispatch(msgs.REFRESH()),
            prefixTestID: 'BrandPageReload',
          }}
        />
      ) : (
        <PageSkeleton />
      )}
      <CloseButton testID="BrandPageClose" onPress={() => dispatch(msgs.GO_BACK())} />
    </View>
  );
};

export const BrandPageScreen = connectToRoute(moduleDefinition, AdsBrandPage);

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  // Outside the scroll view, so that its content never covers the status bar.
  ground: {flex: 1, paddingTop: insets.top},
  content: {
    flexGrow: 1,
    gap: paddings.x4,
    paddingBottom: insets.bottom + paddings.x8,
  },
  marker: {alignSelf: 'flex-start', marginTop: paddings.x8, marginLeft: paddings.x8},
  goalsRow: {paddingHorizontal: paddings.x8},
  goals: {
    paddingVertical: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  agreement: {alignItems: 'center', paddingVertical: paddings.x8},
}));
