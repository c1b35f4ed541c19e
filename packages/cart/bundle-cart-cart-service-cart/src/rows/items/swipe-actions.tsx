import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {createStyleSheet, type IconName, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {
  type ComponentProps,
  type PropsWithChildren,
  useCallback,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {itemSwipe} from './measures';
import {PullArea} from './pull-area';
import {REST_ANIMATION} from './pull-area.types';

const {BUTTON_WIDTH, GAP_BETWEEN_BUTTONS, OFFSET_BETWEEN_CONTENT_AND_ACTIONS} = itemSwipe;
const {UNCOLLAPSED_ACTIONS_CONTAINER_WIDTH} = itemSwipe;
const REMOVE_ONLY_WIDTH = BUTTON_WIDTH + OFFSET_BETWEEN_CONTENT_AND_ACTIONS;

type AnimatedStyle = ComponentProps<typeof Animated.View>['style'];
type Action = {readonly label: string; readonly onPress: () => void};

export type SwipeActionsProps = PropsWithChildren<{
  /** The item's id. The list reuses a row for another item, which must not appear swiped aside. */
  readonly itemKey: string;
  readonly remove: Action;
  readonly like?: (Action & {readonly isLiked: boolean}) | undefined;
  readonly isPickupItem: boolean;
  /** Whether the item has been removed, unless the cart refuses that. */
  readonly isLeft: boolean;
  /** The style of the row. */
  readonly style?: AnimatedStyle;
  /** A narrower button doesn't show its icon yet. */
  readonly iconDisplayLimit?: number;
  readonly maxButtonWidth?: number;
}>;

type ActionsProps = Pick<SwipeActionsProps, 'remove' | 'like' | 'isPickupItem' | 'maxButtonWidth'> & {
  readonly style: AnimatedStyle;
  readonly close: () => void;
};

const Actions = ({remove, like, isPickupItem, maxButtonWidth, style, close}: ActionsProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {textPrimary, textNegative} = theme.colors.text;
  const maxWidth =
    maxButtonWidth ??
    (isPickupItem
      ? itemSwipe.REMOVE_PICKUP_PRODUCT_BUTTON_MAX_WIDTH
      : itemSwipe.REMOVE_PRODUCT_BUTTON_MAX_WIDTH);
  const renderButton = (
    {label, onPress}: Action,
    icon: IconName,
    color: string,
    look: StyleProp<ViewStyle>,
  ) => (
    <PressArea
      aria-label={label}
      onPress={() => {
        close();
        onPress();
      }}
      style={[styles.button, look]}
    >
      <Icon name={icon} size={24} color={color} />
    </PressArea>
  );
  const heart = like?.isLiked ? IconNames.productCardHeartFilled24 : IconNames.productCardHeartEmpty24;
  return (
    <Animated.View style={[styles.actions, style]}>
      {like ? renderButton(like, heart, textPrimary, styles.like) : null}
      {renderButton(remove, IconNames.cartDelete16, textNegative, [styles.remove, {maxWidth}])}
    </Animated.View>
  );
};

/** An item's row that can be swiped aside to show its buttons. A swipe all the way removes the item. */
export const SwipeActions = (props: SwipeActionsProps) => {
  const {itemKey, remove, like, isPickupItem, isLeft, style, maxButtonWidth, children} = props;
  const {iconDisplayLimit = itemSwipe.ICON_DISPLAY_LIMIT} = props;
  const distance = useSharedValue(0);
  // The buttons are rendered only after the row is first touched.
  const [isTouched, setTouched] = useState(false);

  const latest = useRef(props);
  latest.current = props;
  const close = useCallback(() => distance.set(withTiming(0, REST_ANIMATION)), [distance]);

  const previousItem = useRef({itemKey, isLeft});
  useLayoutEffect(() => {
    const before = previousItem.current;
    previousItem.current = {itemKey, isLeft};
    if (before.itemKey !== itemKey) {
      distance.set(0);
      setTouched(false);
    } else if (before.isLeft && !isLeft) close();
  }, [itemKey, isLeft, distance, close]);

  const swipedItemKey = useRef<string>(undefined);
  const startSwipe = useCallback(() => {
    swipedItemKey.current = latest.current.itemKey;
    setTouched(true);
  }, []);
  const removeSwipedItem = useCallback(() => {
    // The row may show another item by now.
    const isSameItem = () => latest.current.itemKey === swipedItemKey.current;
    if (!isSameItem()) return;
    latest.current.remove.onPress();
    setTimeout(() => {
      if (isSameItem() && !latest.current.isLeft) close();
    }, REST_ANIMATION.duration);
  }, [close]);

  const rowStyle = useAnimatedStyle(() => ({transform: [{translateX: -distance.value}]}));
  const actionsStyle = useAnimatedStyle(() => ({
    width: Math.max(0, distance.value - OFFSET_BETWEEN_CONTENT_AND_ACTIONS),
    opacity: Math.min(1, distance.value / iconDisplayLimit),
  }));
  return (
    <PullArea
      distance={distance}
      openDistance={like ? UNCOLLAPSED_ACTIONS_CONTAINER_WIDTH : REMOVE_ONLY_WIDTH}
      onBegin={startSwipe}
      onRemoved={removeSwipedItem}
    >
      <Animated.View style={[style, rowStyle]}>{children}</Animated.View>
      {isTouched ? (
        <Actions
          remove={remove}
          like={like}
          isPickupItem={isPickupItem}
          maxButtonWidth={maxButtonWidth}
          style={actionsStyle}
          close={close}
        />
      ) : null}
    </PullArea>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, banner}}) => ({
  actions: {
    ...components.row,
    ...components.hidden,
    position: 'absolute',
    top: 0,
    bottom: paddings.x8,
    right: itemSwipe.HORIZONTAL_OFFSET,
    gap: GAP_BETWEEN_BUTTONS,
  },
  button: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: roundings.x6,
  },
  like: {maxWidth: BUTTON_WIDTH, backgroundColor: surface.surfaceSolidSecondary},
  remove: {backgroundColor: banner.bannersDefaultBannerRed},
}));
