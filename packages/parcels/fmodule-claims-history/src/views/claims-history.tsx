import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  PageBlock,
  Rectangle,
  ScreenWithHeader,
  Skeleton,
  Typography,
  ZeroScreen,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {daas, daasMsgs} from '@lmco/smodule-daas-select-address';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {HistoryClaim} from '@lmco/utils-claims';
import {useFocusedEffect, useReloadOnReturn} from '@lmco/utils-views/views';
import {useCallback, useEffect, useRef, useState} from 'react';
import {FlatList, useWindowDimensions, View} from 'react-native';
import {getFormattedDay, HISTORY_CARD_HEIGHT} from '../claims-list';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {ClaimsHistoryState} from '../state';
import {t} from '../texts';
import {ClaimCard, ClaimSkeleton} from './claim-card';

export {t} from '../texts';

const HEADER_HEIGHT = 56;

/** Fills the window with placeholder cards. */
export const LoadingScreen = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {height} = useWindowDimensions();
  const [count] = useState(() =>
    Math.floor((height - HEADER_HEIGHT - EPaddings.x8) / (HISTORY_CARD_HEIGHT + EPaddings.x2)),
  );
  return (
    <View style={styles.list} testID="ClaimsLoading">
      <View style={styles.firstDay}>
        <Skeleton padding={0}>
          {/* The default grey would be invisible on the grey page. */}
          <Rectangle
            width={88}
            height={20}
            radius={8}
            backgroundColor={theme.colors.surface.surfacePrimary}
          />
        </Skeleton>
      </View>
      {Array.from({length: count}, (_, index) => (
        <ClaimSkeleton key={index} />
      ))}
    </View>
  );
};

const sendParcel = () => daas.dispatch(daasMsgs.show({source: {daasMainPageLoaded: 'claims_history'}}));

export const EmptyScreen = () => (
  <ZeroScreen
    illustration={EIllustrations.IllustrationRedesignZeroScreenNotFound}
    title={t('empty')}
    primaryButton={{title: t('send'), onPress: sendParcel}}
  />
);

const FailedScreen = ({onPress}: {readonly onPress: () => void}) => (
  <ZeroScreen
    illustration={EIllustrations.IllustrationRedesignZeroScreen404}
    title={t('failed')}
    subtitle={t('checkInternet')}
    primaryButton={{title: t('retry'), onPress}}
  />
);

type ListProps = BoundProps<ClaimsHistoryState, Msg> & {readonly source: string};

/** All claims, grouped by day. Shown on the page of claims and in the order history. */
export const ClaimsList = ({state: {claims, load}, dispatch, source}: ListProps) => {
  const {styles} = useStyles(stylesheet);
  const loadMore = useCallback(() => dispatch(msgs.loadMore()), [dispatch]);
  const isFirst = useRef(true);
  useFocusedEffect(() => {
    if (!isFirst.current) dispatch(msgs.refresh());
  }, [dispatch]);
  useEffect(() => {
    isFirst.current = false;
  }, []);
  useReloadOnReturn(() => dispatch(msgs.refresh()));
  if (claims.length === 0) {
    if (load === 'failed') return <FailedScreen onPress={loadMore} />;
    return load === 'loaded' ? <EmptyScreen /> : <LoadingScreen />;
  }
  const renderClaim = ({item, index}: {readonly item: HistoryClaim; readonly index: number}) => {
    const day = getFormattedDay(item.statusChangedAt);
    const before = claims[index - 1];
    const isNewDay = !before || getFormattedDay(before.statusChangedAt) !== day;
    return (
      <>
        {isNewDay ? (
          <Typography.BodyMBold style={styles.day} accessibilityRole="header" aria-level={2}>
            {day}
          </Typography.BodyMBold>
        ) : null}
        <ClaimCard claim={item} source={source} />
      </>
    );
  };
  return (
    <FlatList
      data={claims}
      keyExtractor={({id}) => id}
      renderItem={renderClaim}
      contentContainerStyle={styles.list}
      // After an error, the customer retries with the button below.
      onEndReached={load === 'failed' ? undefined : loadMore}
      ListFooterComponent={
        load === 'failed' ? (
          <PageBlock style={styles.failure}>
            <BlockNotice text={t('failed')} onPress={loadMore} testID="ClaimsFailed" />
          </PageBlock>
        ) : null
      }
    />
  );
};

type Props = Pick<BoundScreenProps<ClaimsHistoryState, Msg>, 'state' | 'dispatch' | 'navigation'>;

export const ClaimsHistory = ({state, dispatch, navigation}: Props) => {
  useScreenNameAnnounce(t('title'));
  return (
    <ScreenWithHeader
      title={t('title')}
      onBack={() => navigation.goBack()}
      prefixTestID="ClaimsHistory"
      testID="ClaimsHistoryScreen"
    >
      <ClaimsList state={state} dispatch={dispatch} source="claims_history" />
    </ScreenWithHeader>
  );
};

export const ClaimsHistoryScreen = connectToRoute(moduleDefinition, ClaimsHistory);

const NewestClaims = ({state: {claims}}: BoundProps<ClaimsHistoryState, Msg>) => {
  const {styles} = useStyles(stylesheet);
  return claims.length === 0 ? null : (
    <View style={styles.widget} testID="ClaimsWidget">
      {claims.map(claim => (
        <ClaimCard key={claim.id} claim={claim} isSmall source="claims_widget" />
      ))}
    </View>
  );
};

const ConnectedList = connect(moduleDefinition, ClaimsList);

const ConnectedClaims = connect(moduleDefinition, NewestClaims);
const flags = {isWidget: true};

type WidgetProps = {
  /** Set if the list fills the page. Without it, the widget shows a few cards among other content. */
  readonly pageSource?: string;
};

/** Shows the newest claims, or nothing if there are none. With `pageSource`, it shows all of them. */
export const ClaimsHistoryWidget = ({pageSource}: WidgetProps) => {
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  return pageSource === undefined ? (
    <ConnectedClaims flags={flags} addOnDisposeCallback={addOnDisposeCallback} />
  ) : (
    <ConnectedList source={pageSource} addOnDisposeCallback={addOnDisposeCallback} />
  );
};

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  list: {gap: paddings.x4, paddingTop: paddings.x2, paddingBottom: paddings.x8 + insets.bottom},
  day: {paddingHorizontal: paddings.x8, paddingTop: paddings.x6, paddingBottom: paddings.x4},
  firstDay: {paddingHorizontal: paddings.x8, paddingTop: paddings.x6},
  failure: {marginTop: paddings.x2},
  widget: {gap: paddings.x2},
}));
