import type {LayoutAnimationConfig} from 'react-native';

/** Animates the next change of the layout. */
export type ConfigureNextLayoutAnimation = (config: LayoutAnimationConfig) => void;
