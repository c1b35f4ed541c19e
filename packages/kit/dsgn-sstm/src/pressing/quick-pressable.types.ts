import type {ComponentType, Ref} from 'react';
import type {PressableProps, View} from 'react-native';

/** A `Pressable` that costs less to draw where nothing of it follows the finger: screens hold dozens of them. */
export type QuickPressable = ComponentType<PressableProps & {readonly ref?: Ref<View>}>;
