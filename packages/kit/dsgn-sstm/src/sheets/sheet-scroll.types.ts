import type {ComponentType} from 'react';
import type {ScrollViewProps} from 'react-native';

/** For the `renderScrollComponent` property of a list. */
export type RenderScroll = ComponentType<ScrollViewProps> | undefined;
