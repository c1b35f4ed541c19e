/*
 * Draws the building blocks of both screens, from the modal frame to the branch card, the operator
 * row and the loading skeleton. The components keep no state and dispatch nothing: taps go out
 * through callbacks, which the screens turn into messages. `BranchTopInfo` serves both the card
 * and the branch's own screen, so a change to it shows in both places.
 */
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  ButtonText,
  PageBlock,
  PressArea,
  Rect,
  Rectangle,
  ScreenWithHeader,
  Skeleton,
  Svg,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {buildStringWithDotSeparator, buildUIAddress} from '@lmco/utils-b2b';
import {combineTestID} from '@lmco/utils-views';
import type {PropsWithChildren} from 'react';
import {memo} from 'react';
import {View} from 'react-native';
import type {Branch, BranchKey, BranchState, Route, RouteState} from '../state';
import {t} from '../texts';

type TestIdProps = {readonly testID: string};

type ModalContainerProps = PropsWithChildren<TestIdProps> & {
  readonly isBack?: boolean;
  readonly onClosePress: () => void;
  /** Closes the whole flow from a screen inside it. */
  readonly onExitFlowPress?: () => void;
};

export const ModalContainer = ({
  children,
  testID,
  isBack,
  onClosePress,
  onExitFlowPress,
}: ModalContainerProps) => {
  // `onClosePress` is called in both cases. `isBack` only decides whether it sits under a back or
  // a close button and which label goes with it.
  const backButton = isBack
    ? {onBack: onClosePress, leaveLabel: t('accessibility.back')}
    : {onClose: onClosePress, leaveLabel: t('accessibility.close')};
  // Stays undefined without `onExitFlowPress`, and the header then gets no right button, so the
  // list doesn't show two ways to close.
  const leave = onExitFlowPress && {
    icon: IconNames.lineCross24,
    style: 'secondary' as const,
    onPress: onExitFlowPress,
    accessibilityLabel: t('accessibility.close'),
  };
  return (
    <ScreenWithHeader
      title={t('title')}
      {...backButton}
      rightButtons={leave ? [leave] : []}
      prefixTestID={testID}
      testID={testID}
    >
      {children}
    </ScreenWithHeader>
  );
};

/**
 * Side of the square view box, in the same units as the shapes below.
 */
const RHOMBUS_SIZE = 15;
/** Squares that are rotated by 45°. `y` is the position of the top corner. */
const SHAPES = {
  fulfilled: {width: 12, rx: 4, y: -1},
  outlined: {width: 10, rx: 3, y: 0.414},
} as const;
/**
 * Horizontal centre of both shapes. Half the diagonal of a square is its width times 0.7071, so
 * the filled one is centred at -1 + 8.485 = 7.485 and the outlined one at 0.414 + 7.071 = 7.485
 * vertically too. A new width needs a new `y` to stay centred.
 */
const X = 7.485;
const RHOMBUS_COLOR = '#BEC9D1';

export const RhombusSvg = ({type}: {readonly type: keyof typeof SHAPES}) => {
  const {width, rx, y} = SHAPES[type];
  // Half of the stroke lies outside the outline, so a width of 10 grows to 12 and a radius of 3 to
  // 4. Both shapes therefore take up the same space, and texts next to them line up.
  const colorProps =
    type === 'fulfilled' ? {fill: RHOMBUS_COLOR} : {fill: 'none', stroke: RHOMBUS_COLOR, strokeWidth: 2};
  return (
    <Svg width={RHOMBUS_SIZE} height={RHOMBUS_SIZE} viewBox={`0 0 ${RHOMBUS_SIZE} ${RHOMBUS_SIZE}`}>
      <Rect
        x={X}
        y={y}
        width={width}
        height={width}
        rx={rx}
        transform={`rotate(45 ${X} ${y})`}
        {...colorProps}
      />
    </Svg>
  );
};

/**
 * Accepts the states of branches and routes alike. Only CONNECTED gets the filled rhombus. The
 * text shrinks within the row, so a long message wraps instead of running past the edge.
 */
export const StatusMessage = ({state, testID}: TestIdProps & {readonly state: BranchState | RouteState}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.status} testID={testID}>
      <RhombusSvg type={state === 'CONNECTED' ? 'fulfilled' : 'outlined'} />
      <Typography.BodyL style={styles.shrinking}>{t(`branch.statuses.${state}.message`)}</Typography.BodyL>
    </View>
  );
};

type BranchInfo = Pick<Branch, 'name' | 'address' | 'kpp' | 'state'>;

/**
 * An empty KPP is falsy, so the whole line is left out for sole proprietors instead of showing a
 * label with no number.
 */
export const BranchTopInfo = ({name, address, kpp, state, testID}: BranchInfo & TestIdProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.texts}>
      <Typography.H5Bold>{name}</Typography.H5Bold>
      <Typography.BodyM style={styles.quiet}>{buildUIAddress(address)}</Typography.BodyM>
      {kpp ? (
        <Typography.BodyM style={styles.quiet}>
          {buildStringWithDotSeparator({prefix: t('kpp'), str: kpp})}
        </Typography.BodyM>
      ) : null}
      <StatusMessage state={state} testID={combineTestID(testID, 'Status')} />
    </View>
  );
};

type BranchItemProps = BranchInfo & TestIdProps & {readonly onMoreInfoPress: (branch: BranchKey) => void};

export const BranchItem = memo(({onMoreInfoPress, testID, ...branch}: BranchItemProps) => {
  const {styles} = useStyles(stylesheet);
  // Passes on only the key, so the branch's screen reads current values from the state. The text
  // area and the button share this handler.
  const showMore = () => onMoreInfoPress({kpp: branch.kpp, address: branch.address});
  return (
    <PageBlock style={styles.card} testID={testID}>
      <PressArea onPress={showMore} style={({pressed}) => pressed && styles.pressed}>
        <BranchTopInfo {...branch} testID={testID} />
      </PressArea>
      <ButtonDefault
        size="l"
        buttonStyle="secondary"
        title={{text: t('branch.more'), style: 'semibold'}}
        onPress={showMore}
        prefixTestID={combineTestID(testID, 'More')}
      />
    </PageBlock>
  );
});

type BranchRouteProps = TestIdProps & {
  readonly route: Route;
  readonly onAccountPress: (account: {readonly link: string}) => void;
};

/**
 * The account button is left out if the link is null, missing or empty. `link` is a constant, so
 * TypeScript still knows inside the press handler that it is a string.
 */
export const BranchRoute = ({route: {operator, state}, onAccountPress, testID}: BranchRouteProps) => {
  const {styles} = useStyles(stylesheet);
  const {name, accountLink: link} = operator;
  return (
    <View style={styles.texts} testID={testID}>
      <Typography.BodyLBold>{name}</Typography.BodyLBold>
      <StatusMessage state={state} testID={combineTestID(testID, 'Status')} />
      {link ? (
        <View style={styles.link}>
          <ButtonText
            title={t('branch.account')}
            enableLeftPadding={false}
            onPress={() => onAccountPress({link})}
          />
        </View>
      ) : null}
    </View>
  );
};

/**
 * The numbers serve only as React keys, and the length sets how many placeholder cards are drawn.
 */
const SKELETON_CARDS = [0, 1, 2];

/**
 * Each card imitates a loaded one: a short line, a block of text and a button. The last bar's
 * radius of 24 is half its height of 48, which rounds its ends fully.
 */
export const LoadingBranches = ({testID}: TestIdProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.list} testID={testID}>
      {SKELETON_CARDS.map(card => (
        <PageBlock key={card}>
          <Skeleton padding={0}>
            <View style={styles.card}>
              <Rectangle width={79} height={24} borderRadius={8} />
              <Rectangle width="100%" height={72} borderRadius={12} />
              <Rectangle width="100%" height={48} borderRadius={24} />
            </View>
          </Skeleton>
        </PageBlock>
      ))}
    </View>
  );
};

/**
 * `rowAI` is spread first so that the gap and margin after it take precedence. `alignSelf` keeps
 * the account button as wide as its content instead of stretching it across the column.
 */
const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  card: {gap: paddings.x8},
  pressed: {opacity: 0.6},
  texts: {gap: paddings.x2},
  quiet: {color: colors.text.textSecondary},
  status: {...components.rowAI, gap: paddings.x4, marginTop: paddings.x2},
  shrinking: {flexShrink: 1},
  link: {alignSelf: 'flex-start'},
  list: {gap: paddings.x4, paddingTop: paddings.x4},
}));
