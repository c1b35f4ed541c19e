import type {ComponentType} from 'react';
import type {ViewProps, ViewStyle} from 'react-native';

export type GlidingField =
  'backgroundColor' | 'borderColor' | 'height' | 'marginBottom' | 'opacity' | 'transform' | 'width';

/** Simple motion, run by the platform. Nothing moves when the person asks for less of it. */
export interface Motion {
  /**
   * Named fields of the component's style glide to a new value; all others jump. Call it outside components, and
   * give the result no style in the form of a function.
   */
  makeGliding: <Props extends {style?: unknown}>(
    Component: ComponentType<Props>,
    fields: readonly GlidingField[],
    milliseconds: number,
  ) => ComponentType<Props>;
  /** Turns its content for as long as it shows; instead of turning it may also fade in and out. */
  TurningView: ComponentType<ViewProps>;
  /** Fades in and out: what it holds is about to change. */
  PulsingView: ComponentType<ViewProps>;
  /** Comes and goes evenly, as a caret does. */
  BlinkingView: ComponentType<ViewProps>;
  /** Leans a little to one side and to the other, without haste. */
  NoddingView: ComponentType<ViewProps>;
  /** Swells for a moment when it appears. */
  PoppingView: ComponentType<ViewProps>;
  /** Makes a view that comes from this look to its own when it appears. Call it outside components. */
  makeAppearing: (
    from: Pick<ViewStyle, 'opacity' | 'transform'>,
    milliseconds: number,
  ) => ComponentType<ViewProps>;
}

/** How long a `BlinkingView` takes to go, and to come back. */
export const BLINK_MS = 600;

/** How long a `PoppingView` swells, in milliseconds. */
export const POP_MS = 280;
