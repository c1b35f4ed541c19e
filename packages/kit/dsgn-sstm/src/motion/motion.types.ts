import type {ComponentType} from 'react';
import type {ViewProps, ViewStyle} from 'react-native';

export type TransitionField =
  'backgroundColor' | 'borderColor' | 'height' | 'marginBottom' | 'opacity' | 'transform' | 'width';

/**
 * Simple animations that run natively or in CSS. If the customer has turned on reduced motion, nothing moves,
 * but some views still fade.
 */
export interface Motion {
  /**
   * Animates changes of the named style fields, while all others change at once. Call it outside components,
   * and don't pass a function as the result's `style`.
   */
  withStyleTransition: <Props extends {style?: unknown}>(
    Component: ComponentType<Props>,
    fields: readonly TransitionField[],
    milliseconds: number,
  ) => ComponentType<Props>;
  /** Rotates its content continuously, or fades it in and out if reduced motion is turned on. */
  TurningView: ComponentType<ViewProps>;
  /** Fades its content in and out, to show that it is about to change. */
  PulsingView: ComponentType<ViewProps>;
  /** Blinks like a text cursor. */
  BlinkingView: ComponentType<ViewProps>;
  /** Tilts its content slowly from side to side. */
  NoddingView: ComponentType<ViewProps>;
  /** Enlarges its content for a moment after mounting. */
  PoppingView: ComponentType<ViewProps>;
  /**
   * Creates a view that animates from the given style to its own after mounting. Call it outside components.
   */
  makeAppearingView: (
    from: Pick<ViewStyle, 'opacity' | 'transform'>,
    milliseconds: number,
  ) => ComponentType<ViewProps>;
}

/** How long a `BlinkingView` takes to fade out, and to fade in again, in milliseconds. */
export const BLINK_MS = 600;

/** The duration of a `PoppingView`'s animation, in milliseconds. */
export const POP_MS = 280;
