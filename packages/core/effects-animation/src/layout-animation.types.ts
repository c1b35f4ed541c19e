import type {LayoutAnimationConfig} from 'react-native';

/** Has the next change of the layout move. */
export type ConfigureNextLayoutAnimation = (config: LayoutAnimationConfig) => void;
