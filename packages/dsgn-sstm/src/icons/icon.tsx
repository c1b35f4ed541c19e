import {ETextLightColor} from '@lmco/core-theme';
import {memo} from 'react';
import {Glyph} from './glyph';
import type {GlyphViewProps} from './glyph.types';
import {glyphs, olderGlyphs} from './glyphs.generated';
import type {IconName, OlderIconName} from './names';
import {type IconSizeClass, iconSizes} from './size';

interface CommonProps extends GlyphViewProps {
  color?: string;
  /** Points, or the size class of a name. */
  size?: number | IconSizeClass;
}

export interface IconProps extends CommonProps {
  name: IconName;
}

export interface OlderIconProps extends CommonProps {
  name: OlderIconName;
  opacity?: number;
}

const DEFAULT_SIZE = 24;

/** Makes the view of an icon set from its drawings. */
export const createIconSet = (paths: Record<string, string>) =>
  memo<CommonProps & {name: string; opacity?: number}>(
    ({name, size = DEFAULT_SIZE, color = ETextLightColor.textPrimary, opacity, style, ...props}) => {
      // Names also come from the service, which may know an icon that this version lacks.
      const path = Object.hasOwn(paths, name) ? paths[name] : undefined;
      if (!path) return null;
      return (
        <Glyph
          // An icon only repeats what its control says.
          aria-hidden={props['aria-label'] === undefined && props.accessibilityLabel === undefined}
          {...props}
          path={path}
          size={typeof size === 'number' ? size : iconSizes[size]}
          color={color}
          style={opacity === undefined ? style : [{opacity}, style]}
        />
      );
    },
  );

export const Icon: React.ComponentType<IconProps> = createIconSet(glyphs);
export const OlderIcon: React.ComponentType<OlderIconProps> = createIconSet(olderGlyphs);
