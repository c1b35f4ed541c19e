import type {ReactNode} from 'react';
import type {ViewProps} from 'react-native';

export type GlyphViewProps = Pick<
  ViewProps,
  'style' | 'testID' | 'role' | 'accessible' | 'accessibilityLabel' | 'aria-label' | 'aria-hidden'
>;

export interface GlyphProps extends GlyphViewProps {
  /** Path data on a grid of 256 by 256. */
  path: string;
  size: number;
  color?: string;
}

export type DrawGlyph = (props: GlyphProps) => ReactNode;
