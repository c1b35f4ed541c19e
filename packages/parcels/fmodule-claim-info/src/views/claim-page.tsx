import {Animated, interpolate, useAnimatedStyle} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  AnimatedHeaderContainer,
  BlockNotice,
  ButtonDefault,
  NativeRefreshControl,
  PageBlock,
  Rectangle,
  RedesignCostRow,
  Skeleton,
  useScrollHandler,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import type {ReactNode} from 'react';
import {useState} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {selectCancelState, selectClaimInfoScreenState, selectClaimStatusState} from '../selectors';
import type {AnyState} from '../state';
import {getData} from '../state';
import {tPage} from '../texts';
import {CancelClaimBottomSheet} from './cancel-claim-bottom-sheet';
import {ClaimMap, MapHeartbeat} from './claim-map';
import {ClaimTitle, DeliveryCostRow, PointBlock} from './details';
import {StatusBlock} from './status-block';
import type {ClaimHandlers, PageTexts} from './types';

/** Height of the map in percent of the window. The status fits below it without scrolling. */
const MAP_HALF_EXPANDED_PERCENTAGE = 45;
/** How far the content covers the lower edge of the map. */
const CONTENT_OVERLAP = 24;
const HEADER_HEIGHT = 64;

type Props = {
  readonly instanceId: string;
  readonly state: AnyState;
  readonly texts: PageTexts;
  readonly handlers: ClaimHandlers;
  /** Floats over the map. */
  readonly header: ReactNode;
};

const PageSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {x4, x6} = theme.roundings;
  return (
    <PageBlock testID="ClaimLoading">
      <Skeleton padding={0}>
        <View style={styles.skeleton}>
          <Rectangle width="60%" height={32} borderRadius={x4} />
          <Rectangle width="80%" height={20} borderRadius={x4} />
          <Rectangle width="100%" height={24} borderRadius={x4} />
          <Rectangle width="100%" height={48} borderRadius={x6} />
        </View>
      </Skeleton>
    </PageBlock>
  );
};

/** Content below the map. */
const PageContent = ({state, texts, handlers}: Pick<Props, 'state' | 'texts' | 'handlers'>) => {
  const {styles} = useStyles(stylesheet);
  const info = selectClaimInfoScreenState(state);
  const status = selectClaimStatusState(state);
  if (info.type === 'Loading' || status.type === 'Loading') return <PageSkeleton />;
  if (info.type === 'Error' || status.type === 'Error')
    return (
      <PageBlock>
        <BlockNotice
          text={tPage('failed')}
          onPress={handlers.reload}
          isLoading={info.type === 'Error' && info.data.isReloading}
          testID="ClaimFailed"
        />
      </PageBlock>
    );
  return (
    <>
      <StatusBlock status={status} texts={texts} handlers={handlers} />
      {info.isStale ? (
        <PageBlock>
          <BlockNotice
            text={tPage('stale')}
            onPress={handlers.reload}
            isLoading={info.type === 'Refreshing' || info.type === 'Reloading'}
            testID="ClaimStale"
          />
        </PageBlock>
      ) : null}
      <PointBlock
        title={texts.sender}
        address={info.senderAddressFull}
        door={info.senderDoor}
        name={info.senderName}
        phone={info.senderPhone}
        comment={info.senderComment}
        texts={texts}
        testID="ClaimSender"
      />
      <PointBlock
        title={texts.receiver}
        address={info.receiverAddressFull}
        door={info.receiverDoor}
        name={info.receiverName}
        phone={info.receiverPhone}
        comment={info.receiverComment}
        texts={texts}
        testID="ClaimReceiver"
      />
      <PageBlock style={styles.details} testID="ClaimDetails">
        <ClaimTitle
          title={texts.details}
          claimNumber={info.claimNumber}
          onClaimNumberPress={handlers.copyNumber}
        />
        <DeliveryCostRow isLoading={false} deliveryCost={info.deliveryCost} texts={texts} />
        {info.cancellationFee ? (
          <RedesignCostRow title={tPage('kept')} value={texts.formatPrice(info.cancellationFee)} />
        ) : null}
        {info.cancellationFee !== undefined && info.cancellationFee < info.deliveryCost ? (
          <RedesignCostRow
            title={tPage('returned')}
            value={texts.formatPrice(info.deliveryCost - info.cancellationFee)}
          />
        ) : null}
      </PageBlock>
      {info.showCancelButton ? (
        <PageBlock>
          <ButtonDefault
            size="l"
            buttonStyle="secondary"
            title={texts.cancel}
            isLoading={info.isCancelling}
            onPress={handlers.cancel}
            prefixTestID="ClaimCancel"
          />
        </PageBlock>
      ) : null}
      {info.showCommentButton ? (
        <PageBlock>
          <ButtonDefault
            size="l"
            buttonStyle="secondary"
            title={tPage('comment')}
            onPress={handlers.comment}
            prefixTestID="ClaimComment"
          />
        </PageBlock>
      ) : null}
    </>
  );
};

/** The claim page of both flows. */
export const ClaimPage = ({instanceId, state, texts, handlers, header}: Props) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(tPage('title'));
  useFocusedEffect(() => {
    handlers.cover(false);
    return () => handlers.cover(true);
  }, [handlers]);
  const {height} = useWindowDimensions();
  const mapHeight = Math.round((height * MAP_HALF_EXPANDED_PERCENTAGE) / 100);
  const {scrollY, handleScroll} = useScrollHandler();
  const [isTall, setTall] = useState(false);
  const data = getData(state);
  const isSearching = data !== undefined && data.timer.status !== 'off';
  const end = mapHeight - styles.top.height;
  // The map gets darker while the content scrolls over it.
  const dimming = useAnimatedStyle(
    () => ({opacity: isTall ? interpolate(scrollY.value, [0, end], [0, 1], 'clamp') : 0}),
    [isTall, end],
  );
  return (
    <View style={styles.screen} testID="ClaimInfoScreen">
      <Animated.ScrollView
        style={styles.page}
        onScroll={handleScroll}
        scrollEventThrottle={16}
        refreshControl={
          <NativeRefreshControl
            refreshing={state.type === 'Refreshing' || state.type === 'Reloading'}
            onRefresh={handlers.reload}
          />
        }
      >
        <View style={[styles.map, {height: mapHeight}]}>
          <ClaimMap
            id={instanceId}
            claim={data?.claim}
            sender={data?.routePoints.senderPoint}
            receiver={data?.routePoints.recepientPoint}
            isSearching={isSearching}
            paddings={styles.mapPaddings}
          />
          {isSearching ? (
            <View style={styles.heartbeat}>
              <MapHeartbeat />
            </View>
          ) : null}
          <Animated.View style={[styles.dimming, dimming]} />
        </View>
        <View
          style={styles.blocks}
          onLayout={({nativeEvent}) => setTall(nativeEvent.layout.height >= height)}
        >
          <PageContent state={state} texts={texts} handlers={handlers} />
        </View>
      </Animated.ScrollView>
      {/* Without this background, the header would cover texts of the content that scrolls under it. */}
      <AnimatedHeaderContainer scrollY={scrollY} toggleAt={end - CONTENT_OVERLAP - HEADER_HEIGHT} />
      {header}
      <CancelClaimBottomSheet instanceId={instanceId} cancel={selectCancelState(state)} handlers={handlers} />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  page: {flex: 1},
  top: {height: insets.top},
  map: {backgroundColor: colors.surface.surfaceSolidSecondary},
  mapPaddings: {top: insets.top + 28, bottom: CONTENT_OVERLAP},
  heartbeat: {
    position: 'absolute',
    top: insets.top + 28,
    left: 0,
    right: 0,
    bottom: CONTENT_OVERLAP,
    pointerEvents: 'none',
  },
  dimming: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: 0,
    pointerEvents: 'none',
    backgroundColor: colors.background.backgroundOverlay,
  },
  blocks: {gap: paddings.x4, marginTop: -CONTENT_OVERLAP, paddingBottom: paddings.x8 + insets.bottom},
  details: {gap: paddings.x6},
  skeleton: {gap: paddings.x4},
}));
