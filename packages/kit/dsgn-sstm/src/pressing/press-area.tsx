import type {ComponentType, ReactNode, Ref} from 'react';
import type {PressableProps, PressableStateCallbackType, Role, View} from 'react-native';
import {useIsFormSaving} from './lock-while-saving';
import {QuickPressable} from './quick-pressable';
import {touchArea} from './reach';
import {getSemanticProps} from './semantics';

/** In points. The minimum size that is easy to press with a finger. */
const MIN_TOUCH_SIZE = 44;

export interface PressAreaProps extends Omit<PressableProps, 'disabled' | 'hitSlop' | 'children'> {
  ref?: Ref<View>;
  children?: ReactNode | ((state: PressableStateCallbackType) => ReactNode);
  isDisabled?: boolean;
  /**
   * Ignores presses and announces the control as busy, so that a second press doesn't place a second order.
   */
  isLoading?: boolean;
  /**
   * The visible height of the control. If it is too low for a finger, the pressable area extends beyond it.
   */
  drawnHeight?: number;
}

/** Creates a press area from a pressable component, for example from an animated one. */
export const makePressArea =
  (Box: ComponentType<PressableProps>) =>
  ({
    isDisabled = false,
    isLoading = false,
    drawnHeight = MIN_TOUCH_SIZE,
    role: givenRole,
    'aria-selected': isSelected,
    children,
    ...props
  }: PressAreaProps) => {
    const isFormSaving = useIsFormSaving();
    const slop = Math.max(0, (MIN_TOUCH_SIZE - drawnHeight) / 2);
    const ignoresPresses = isDisabled || isLoading || props['aria-disabled'] === true;
    const onPress = ignoresPresses || isFormSaving ? undefined : props.onPress;
    const role = givenRole ?? (props.accessibilityRole ? undefined : 'button');
    return (
      <Box
        role={role}
        {...getSemanticProps({
          role: role ?? (props.accessibilityRole as Role | undefined),
          'aria-selected': isSelected,
          onPress,
        })}
        aria-disabled={isDisabled}
        aria-busy={isLoading || isFormSaving}
        {...touchArea.getProps(slop)}
        {...props}
        onPress={onPress}
        disabled={ignoresPresses}
      >
        {slop === 0 ? (
          children
        ) : typeof children === 'function' ? (
          state => (
            <>
              <touchArea.Reach slop={slop} />
              {children(state)}
            </>
          )
        ) : (
          <>
            <touchArea.Reach slop={slop} />
            {children}
          </>
        )}
      </Box>
    );
  };

/** The pressable box that all controls of the kit use. */
export const PressArea = makePressArea(QuickPressable);
