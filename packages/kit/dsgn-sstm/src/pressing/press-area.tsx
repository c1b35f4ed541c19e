import type {ComponentType, ReactNode, Ref} from 'react';
import type {PressableProps, PressableStateCallbackType, Role, View} from 'react-native';
import {useIsStill} from './hold-still';
import {QuickPressable} from './quick-pressable';
import {reach} from './reach';
import {semantics} from './semantics';

/** What a finger hits without aiming. */
const TARGET = 44;

export interface PressAreaProps extends Omit<PressableProps, 'disabled' | 'hitSlop' | 'children'> {
  ref?: Ref<View>;
  children?: ReactNode | ((state: PressableStateCallbackType) => ReactNode);
  isDisabled?: boolean;
  /** Takes no press and says that it is busy: a second press would order twice. */
  isLoading?: boolean;
  /** The height of the drawn control, if it is lower than a finger needs: the area then reaches past it. */
  drawnHeight?: number;
}

/** Makes a press area of a pressable view, such as an animated one. */
export const makePressArea =
  (Box: ComponentType<PressableProps>) =>
  ({
    isDisabled = false,
    isLoading = false,
    drawnHeight = TARGET,
    role: givenRole,
    'aria-selected': isSelected,
    children,
    ...props
  }: PressAreaProps) => {
    const isStill = useIsStill();
    const slop = Math.max(0, (TARGET - drawnHeight) / 2);
    const isClosed = isDisabled || isLoading || props['aria-disabled'] === true;
    const onPress = isClosed || isStill ? undefined : props.onPress;
    const role = givenRole ?? (props.accessibilityRole ? undefined : 'button');
    return (
      <Box
        role={role}
        {...semantics({
          role: role ?? (props.accessibilityRole as Role | undefined),
          'aria-selected': isSelected,
          onPress,
        })}
        aria-disabled={isDisabled}
        aria-busy={isLoading || isStill}
        {...reach.propsFor(slop)}
        {...props}
        onPress={onPress}
        disabled={isClosed}
      >
        {slop === 0 ? (
          children
        ) : typeof children === 'function' ? (
          state => (
            <>
              <reach.Reach slop={slop} />
              {children(state)}
            </>
          )
        ) : (
          <>
            <reach.Reach slop={slop} />
            {children}
          </>
        )}
      </Box>
    );
  };

/** The pressable box that all controls of the kit stand on. */
export const PressArea = makePressArea(QuickPressable);
