import {
  Animated,
  scheduleOnRN,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from '@lmco/core-animation/views';
import {constants, createStyleSheet, useStyles} from '@lmco/core-theme';
import {useAppState, useIsScreenFocused} from '@lmco/utils-views/views';
import {
  type PropsWithChildren,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
} from 'react';
import type {AccessibilityProps} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import {Icon, OlderIcon} from '../icons/icon';
import {type IconName, OlderIconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {getReaderProps} from '../pressing/reader-props';
import {Colors} from '../tokens/older-kit';
import {swallowClick} from './after-drag';
import {
  ACTIVE_OFFSET_X,
  DEFAULT_BUTTON_WIDTH,
  getRestPosition,
  limitSwipe,
  SWIPE_BACK_AREA,
} from './swipe-rules';

const SPRING_CONFIG = {damping: 1000};
const DELETE_TIMING_CONFIG = {duration: 200};
const COLLAPSE_MS = 160;

/** Not 0, because screen readers skip views that are completely transparent. */
const NEARLY_TRANSPARENT = 0.02;

export type DeletionType = 'swipe' | 'button';

export interface SwipeToDeleteHandle {
  /** Shows the row again if its item couldn't be deleted. */
  reset: () => void;
}

export interface SwipeToDeleteProps extends PropsWithChildren, Omit<AccessibilityProps, 'role'> {
  /** The id of the item. Long lists reuse rows, and the next item's row must not be swiped or hidden. */
  itemKey: string;
  ref?: Ref<SwipeToDeleteHandle>;
  onDelete: (type: DeletionType) => void;
  button?: {backgroundColor: string; iconColor: string; iconName: IconName};
  /** Whether a long swipe deletes the item. Otherwise the customer must press the button behind the row. */
  canBeDeletedBySwipe?: boolean;
  /** Hides the row with an animation before `onDelete` is called. */
  deleteWithAnimation?: boolean;
  enabled?: boolean;
  /** For the delete button, like the accessibility props. */
  testID?: string;
}

/** A row of a list that can be swiped to the left to show a delete button. */
export const SwipeToDelete = ({
  itemKey,
  ref,
  onDelete,
  button,
  canBeDeletedBySwipe = false,
  deleteWithAnimation = false,
  enabled = true,
  testID,
  children,
  ...readerProps
}: SwipeToDeleteProps) => {
  const {styles} = useStyles(stylesheet);
  const translateX = useSharedValue(0);
  const startX = useSharedValue(0);
  const naturalHeight = useSharedValue(0);
  /** Negative while the row has its natural height. */
  const height = useSharedValue(-1);
  const isLeaving = useSharedValue(false);

  const latest = useRef({itemKey, onDelete});
  latest.current = {itemKey, onDelete};
  // The row may have been reused for another item before this call from the UI thread arrived.
  const report = useCallback((type: DeletionType, key: string) => {
    if (latest.current.itemKey === key) latest.current.onDelete(type);
  }, []);

  const moveRow = useCallback(
    (x: number) => {
      'worklet';
      translateX.value = withSpring(x, SPRING_CONFIG);
    },
    [translateX],
  );

  const remove = useCallback(
    (type: DeletionType) => {
      'worklet';
      if (isLeaving.value) return;
      if (!deleteWithAnimation) {
        moveRow(0);
        scheduleOnRN(report, type, itemKey);
        return;
      }
      isLeaving.value = true;
      translateX.value = withTiming(-constants.windowWidth, DELETE_TIMING_CONFIG, hasMovedOut => {
        if (!hasMovedOut) return;
        height.value = naturalHeight.value;
        height.value = withTiming(0, {duration: COLLAPSE_MS}, isClosed => {
          if (isClosed) scheduleOnRN(report, type, itemKey);
        });
      });
    },
    [itemKey, deleteWithAnimation, isLeaving, translateX, height, naturalHeight, moveRow, report],
  );

  useImperativeHandle(
    ref,
    () => ({
      reset: () => {
        isLeaving.set(false);
        height.set(-1);
        moveRow(0);
      },
    }),
    [isLeaving, height, moveRow],
  );

  const drawnKey = useRef(itemKey);
  useLayoutEffect(() => {
    if (drawnKey.current === itemKey) return;
    drawnKey.current = itemKey;
    isLeaving.set(false);
    height.set(-1);
    translateX.set(0);
  }, [itemKey, isLeaving, height, translateX]);

  // Close the row when its screen loses the focus or the app goes to the background, so that the customer
  // doesn't press the delete button by accident afterwards.
  const isInUse = [useIsScreenFocused(), useAppState() === 'active', enabled].every(Boolean);
  useEffect(() => {
    if (!isInUse && !isLeaving.get()) moveRow(0);
  }, [isInUse, isLeaving, moveRow]);

  const gesture = useMemo(
    () =>
      Gesture.Pan()
        .enabled(enabled)
        .activeOffsetX(ACTIVE_OFFSET_X)
        .hitSlop(SWIPE_BACK_AREA)
        .onStart(() => {
          startX.value = translateX.value;
        })
        .onUpdate(({translationX}) => {
          if (!isLeaving.value) {
            translateX.value = limitSwipe(startX.value + translationX, canBeDeletedBySwipe);
          }
        })
        .onEnd(() => {
          scheduleOnRN(swallowClick);
          if (isLeaving.value) return;
          const rest = getRestPosition(translateX.value, canBeDeletedBySwipe);
          if (rest === 'deleted') remove('swipe');
          else moveRow(rest);
        }),
    [enabled, canBeDeletedBySwipe, startX, translateX, isLeaving, remove, moveRow],
  );

  const rowStyle = useAnimatedStyle(() => ({transform: [{translateX: translateX.value}]}));
  const frameStyle = useAnimatedStyle(() => ({height: height.value < 0 ? 'auto' : height.value}));
  const buttonStyle = useAnimatedStyle(() => ({
    opacity: translateX.value < 0 ? 1 : NEARLY_TRANSPARENT,
    width: Math.max(-translateX.value, DEFAULT_BUTTON_WIDTH),
  }));

  return (
    <Animated.View style={[styles.frame, frameStyle]}>
      <GestureDetector gesture={gesture} touchAction="pan-y">
        <Animated.View
          style={[styles.row, rowStyle]}
          onLayout={({nativeEvent: {layout}}) => naturalHeight.set(layout.height)}
        >
          {children}
        </Animated.View>
      </GestureDetector>
      {/* Rendered after the row, so that the keyboard and screen readers reach the row before the delete button. */}
      {enabled && (
        <Animated.View
          style={[
            styles.background,
            {backgroundColor: button?.backgroundColor ?? Colors.notificationError},
            buttonStyle,
          ]}
        >
          <PressArea
            {...getReaderProps(readerProps)}
            testID={testID}
            onPress={() => remove('button')}
            // The keyboard can focus the button while the row still covers it, so the row moves aside.
            onFocus={() => moveRow(-DEFAULT_BUTTON_WIDTH)}
            onBlur={() => moveRow(0)}
            style={({pressed}) => [styles.button, pressed && styles.pressed]}
          >
            {button ? (
              <Icon name={button.iconName} size={16} color={button.iconColor} />
            ) : (
              <OlderIcon name={OlderIconNames.heartBreak} color={Colors.white} />
            )}
          </PressArea>
        </Animated.View>
      )}
    </Animated.View>
  );
};

const stylesheet = createStyleSheet(({components}) => ({
  frame: components.hidden,
  row: {zIndex: 1},
  background: {position: 'absolute', top: 0, bottom: 0, right: 0, alignItems: 'flex-end'},
  button: {width: DEFAULT_BUTTON_WIDTH, flex: 1, alignItems: 'center', justifyContent: 'center'},
  pressed: {opacity: 0.6},
}));
