import type {ComponentType, Ref} from 'react';
import type {PressableProps, View} from 'react-native';

/**
 * A `Pressable` that renders faster if it has no touch, hover or key handlers. Screens contain dozens of
 * them.
 */
export type QuickPressable = ComponentType<PressableProps & {readonly ref?: Ref<View>}>;
