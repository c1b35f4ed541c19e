import type {PressableProps} from 'react-native';

/** What a platform needs to know of a control besides its role. */
export type Semantics = (control: Pick<PressableProps, 'role' | 'aria-selected' | 'onPress'>) => object;
