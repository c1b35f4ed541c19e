import type {PressableProps} from 'react-native';

/** Returns additional props that a platform needs for a control with this role. */
export type Semantics = (control: Pick<PressableProps, 'role' | 'aria-selected' | 'onPress'>) => object;
