import * as z from '@lmco/core-schema';
import {convertDateByServerOffset, noop} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  ButtonRound,
  LockWhileSaving,
  PageBlock,
  Typography,
  useReserveBottomSpace,
} from '@lmco/dsgn-sstm/views';
import {useAccessibilityFocus} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {dateFormatter} from '@lmco/utils-formatters';
import {useStoredDraft} from '@lmco/utils-views/views';
import {type ComponentProps, type ReactNode, useCallback, useEffect, useRef, useState} from 'react';
import {ScrollView, View} from 'react-native';
import type {RatedShipment} from '../../ids';
import {COMBINED_ORDER_RATE_SCREEN, RATING_DRAFT_KEY} from '../../ids';
import {isFromRestaurant, ZodOrderRateResponse} from '../../server';
import {t as common} from '../../texts';
import {usePreloadedTips} from '../../views/use-preloaded-tips';
import type {CombinedMsg} from '../messages';
import {orderRateScreenMsgs as msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getRateKeys, getShownIssues, isRated, RATE_KEYS, selectCombinedRateState} from '../selectors';
import type {Content, RateKey, RateScreenState} from '../state';
import {getDraft} from '../state';
import {t} from '../texts';
import {CommentBottomSheet} from './comment-bottom-sheet';
import {Failure} from './failure';
import {ProductImageList} from './product-image-list';
import {RateBlock} from './rate-block';
import {ReviewIssues} from './review-issues';

export {t} from '../../texts';

type Dispatch = (message: CombinedMsg) => void;

const COMMENT_LABELS = {assembly: 'assemblyComment', shipping: 'shippingComment'} as const;

const describeShipment = ({reviewable: {retailerName, deliveredAt}}: Content): string => {
  if (!deliveredAt) return retailerName;
  // In the time zone of the delivery address.
  const at = convertDateByServerOffset(deliveredAt);
  const day = dateFormatter.getDateWithTodayReplace(at, true);
  return [retailerName, `${day} в\u00a0${dateFormatter.getTime(at)}`].filter(Boolean).join(', ');
};

type PartProps = {readonly content: Content; readonly partKey: RateKey; readonly dispatch: Dispatch};

const RatingPart = ({content, partKey: key, dispatch}: PartProps) => {
  const {score, comment} = content[key];
  const [commentRef, focusComment] = useAccessibilityFocus();
  // The bottom sheet has taken the screen reader focus away, so it is moved back here.
  const known = useRef(comment);
  useEffect(() => {
    if (known.current !== comment) focusComment();
    known.current = comment;
  }, [comment, focusComment]);
  const change = useCallback(
    (chosen: number) => dispatch(msgs.scoreChanged({key, score: chosen})),
    [dispatch, key],
  );
  const openComment = useCallback(() => dispatch(msgs.commentInputPressed({key})), [dispatch, key]);
  return (
    <RateBlock
      isLoading={false}
      label={t(key === 'assembly' && isFromRestaurant(content.reviewable) ? 'dishes' : key)}
      commentLabel={t(COMMENT_LABELS[key])}
      score={score}
      comment={comment}
      commentRef={commentRef}
      onScoreChange={change}
      onCommentPress={openComment}
      testID={`RateBlock-${key}`}
    />
  );
};

const LoadingParts = () =>
  RATE_KEYS.map(key => (
    <RateBlock key={key} isLoading label="" comment="" onScoreChange={noop} onCommentPress={noop} />
  ));

type Ready = Extract<RateScreenState, {type: 'Ready'}>['data'];
type ContentProps = {readonly content: Ready; readonly dispatch: Dispatch};

const RateSchema = z.object({
  score: z.nullable(z.number()),
  comment: z.string(),
  issues: z.array(z.object({id: z.number(), rate: z.number()})),
});
const DraftSchema = z.object({
  assembly: RateSchema,
  shipping: RateSchema,
  shipmentNumber: z.string(),
  review: ZodOrderRateResponse.shape.reviewable.shape.review,
});

type PartsProps = ContentProps & {
  /** A comment that is still being typed. */
  readonly typedComment: string | undefined;
};

const RatingParts = ({content, dispatch, typedComment}: PartsProps) => {
  const {commentedPart} = content;
  const written =
    typedComment === undefined
      ? content
      : {...content, [commentedPart]: {...content[commentedPart], comment: typedComment}};
  useStoredDraft({
    key: RATING_DRAFT_KEY,
    shape: DraftSchema,
    value: getDraft(written),
    isTyped: true,
    restore: draft => dispatch(msgs.draftFound(draft)),
  });
  const pressIssue = useCallback((id: number) => dispatch(msgs.issuePressed({id})), [dispatch]);
  return (
    <LockWhileSaving isSaving={content.isSaving}>
      {getRateKeys(content).map(key => (
        <RatingPart key={key} partKey={key} content={content} dispatch={dispatch} />
      ))}
      <ReviewIssues {...getShownIssues(content)} onPress={pressIssue} />
    </LockWhileSaving>
  );
};

const Close = ({onPress}: {readonly onPress: () => void}) => (
  <ButtonRound
    icon={IconNames.lineCross24}
    style="secondary"
    accessibilityLabel={common('close')}
    onPress={onPress}
    prefixTestID="CombinedRateClose"
  />
);

type TopProps = {
  readonly content?: Ready | undefined;
  readonly close: ReactNode;
  readonly onGoodsPress: () => void;
};

const RatingHeader = ({content, close, onGoodsPress}: TopProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock isTop>
      {close}
      <View style={styles.about}>
        <ProductImageList
          products={content?.goods?.products}
          isLoading={!content || content.isOrderLoading}
          onPress={onGoodsPress}
        />
        <Typography.H2Bold accessibilityRole="header" style={styles.title}>
          {t('title')}
        </Typography.H2Bold>
        <Typography.BodyM style={styles.line}>{content ? describeShipment(content) : ' '}</Typography.BodyM>
      </View>
    </PageBlock>
  );
};

type Props = BoundScreenProps<ReturnType<typeof selectCombinedRateState>, CombinedMsg>;

const CombinedOrderRateView = ({state, dispatch, instanceID, navigation}: Props) => {
  const {styles} = useStyles(stylesheet);
  usePreloadedTips();
  // Snackbars stay above the button, so that a customer who reads that the rating wasn't sent can retry at
  // once.
  useReserveBottomSpace(styles.button.bottom + BUTTON_HEIGHT);
  // Keep the content while the screen slides away.
  const last = useRef(state.screen);
  if (state.screen) last.current = state.screen;
  const screen = last.current;
  // The "forward" button of the browser can reopen a screen that was left long ago.
  const isScreenClosed = screen === null;
  useEffect(() => {
    if (isScreenClosed && navigation.canGoBack()) navigation.goBack();
  }, [isScreenClosed, navigation]);
  useEffect(
    () => navigation.addListener('beforeRemove', () => dispatch(msgs.screenLeft())),
    [navigation, dispatch],
  );
  const pressGoods = useCallback(() => dispatch(msgs.productPressed()), [dispatch]);
  const [typed, setTyped] = useState<{readonly text: string; readonly of: string | undefined}>();
  const shipmentNumber = screen?.data.flags.shipmentNumber;
  const type = useCallback((text: string) => setTyped({text, of: shipmentNumber}), [shipmentNumber]);
  const saveComment = useCallback(
    (comment: string) => {
      setTyped(undefined);
      dispatch(msgs.saveCommentPressed({comment}));
    },
    [dispatch],
  );
  if (!screen) return null;

  const content = screen.type === 'Ready' ? screen.data : undefined;
  const close = <Close onPress={() => dispatch(msgs.closePressed())} />;
  if (screen.type === 'Error')
    return (
      <View style={styles.failure} testID={COMBINED_ORDER_RATE_SCREEN}>
        <View style={styles.failureHeader}>{close}</View>
        <Failure screen={screen} dispatch={dispatch} />
      </View>
    );
  const commented = content?.commentedPart ?? 'assembly';
  return (
    <View style={styles.screen} testID={COMBINED_ORDER_RATE_SCREEN}>
      <ScrollView contentContainerStyle={styles.column}>
        <RatingHeader content={content} close={close} onGoodsPress={pressGoods} />
        {content ? (
          <RatingParts
            content={content}
            dispatch={dispatch}
            typedComment={typed?.of === shipmentNumber ? typed?.text : undefined}
          />
        ) : (
          <LoadingParts />
        )}
      </ScrollView>
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          title={{text: common('send'), style: 'semibold'}}
          isDisabled={!content || !getRateKeys(content).some(key => isRated(content[key]))}
          isLoading={content?.isSaving ?? false}
          onPress={() => dispatch(msgs.ratePressed())}
          prefixTestID="CombinedRateSend"
        />
      </View>
      {/* A link may open another order while this screen is open. */}
      <CommentBottomSheet
        key={shipmentNumber}
        instanceId={instanceID}
        title={t(COMMENT_LABELS[commented])}
        comment={content?.[commented].comment ?? ''}
        onTextChange={type}
        onSave={saveComment}
      />
    </View>
  );
};

const Connected = connectToRoute(moduleDefinition, CombinedOrderRateView, selectCombinedRateState);

const LinkLoadingScreen = ({navigation}: Pick<ScreenProps<RatedShipment>, 'navigation'>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.screen, styles.column]}>
      <RatingHeader close={<Close onPress={() => navigation.goBack()} />} onGoodsPress={noop} />
      <LoadingParts />
    </View>
  );
};

export const CombinedOrderRateScreen = (props: ScreenProps<RatedShipment>) =>
  props.route.params.isAwaited ? (
    <LinkLoadingScreen navigation={props.navigation} />
  ) : (
    <Connected {...(props as ComponentProps<typeof Connected>)} />
  );

const BUTTON_HEIGHT = 56;

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => {
  const bottom = Math.max(insets.bottom + paddings.x2, paddings.x8);
  return {
    screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
    column: {gap: paddings.x4, paddingBottom: bottom + BUTTON_HEIGHT + paddings.x12},
    about: {alignItems: 'center', marginTop: paddings.x6},
    title: {marginTop: paddings.x10, textAlign: 'center'},
    line: {marginTop: paddings.x2, textAlign: 'center', color: colors.text.textSecondary},
    button: {position: 'absolute', left: paddings.x8, right: paddings.x8, bottom},
    failure: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
    failureHeader: {paddingTop: insets.top + paddings.x4, paddingHorizontal: paddings.x8},
  };
});
