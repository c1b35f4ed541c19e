import type {ReactNode} from 'react';
import {Pressable, type PressableProps, type PressableStateCallbackType} from 'react-native';
import {reach} from './reach';

/** What a finger hits without aiming. */
const TARGET = 44;

export interface PressAreaProps extends Omit<PressableProps, 'disabled' | 'hitSlop' | 'children'> {
  children?: ReactNode | ((state: PressableStateCallbackType) => ReactNode);
  isDisabled?: boolean;
  /** Takes no press and says that it is busy: a second press would order twice. */
  isLoading?: boolean;
  /** The height of the drawn control, if it is lower than a finger needs: the area then reaches past it. */
  drawnHeight?: number;
}

/** The pressable box that all controls of the kit stand on. */
export const PressArea = ({
  isDisabled = false,
  isLoading = false,
  drawnHeight = TARGET,
  children,
  ...props
}: PressAreaProps) => {
  const slop = Math.max(0, (TARGET - drawnHeight) / 2);
  return (
    <Pressable
      role="button"
      aria-disabled={isDisabled}
      aria-busy={isLoading}
      {...reach.propsFor(slop)}
      {...props}
      disabled={isDisabled || isLoading}
    >
      {slop === 0
        ? children
        : state => (
            <>
              <reach.Reach slop={slop} />
              {typeof children === 'function' ? children(state) : children}
            </>
          )}
    </Pressable>
  );
};
