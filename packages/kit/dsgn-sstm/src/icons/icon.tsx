import {ETextLightColor} from '@lmco/core-theme';
import {memo, useEffect, useState} from 'react';
import {View} from 'react-native';
import {glyphs} from './first-glyphs.generated';
import {drawGlyph} from './glyph';
import type {GlyphViewProps} from './glyph.types';
import {lateGlyphs} from './late-glyphs';
import type {IconName, OlderIconName} from './names';
import {type IconSizeClass, iconSizes} from './size';

interface CommonProps extends GlyphViewProps {
  color?: string;
  /** In points, or a size class. */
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

type AnyIconProps = CommonProps & {name: string; opacity?: number};
type Find = (name: string) => string | undefined;

const sizeOf = (size: number | IconSizeClass = DEFAULT_SIZE): number =>
  typeof size === 'number' ? size : iconSizes[size];

/** A function instead of a component, because screens contain hundreds of icons. */
const draw = (
  path: string,
  {name: _name, size, color = ETextLightColor.textPrimary, opacity, style, ...props}: AnyIconProps,
) =>
  drawGlyph({
    // Hidden from screen readers by default, because an icon usually repeats its control's label.
    'aria-hidden': props['aria-label'] === undefined && props.accessibilityLabel === undefined,
    ...props,
    path,
    size: sizeOf(size),
    color,
    style: opacity === undefined ? style : [{opacity}, style],
  });

/** Reserves the space of an icon whose drawing is still loading. */
const AwaitedIcon = ({find, ...props}: AnyIconProps & {find: Find}) => {
  const [isHere, setHere] = useState(false);
  useEffect(() => {
    void lateGlyphs.bring().then(() => setHere(true));
  }, []);
  const size = sizeOf(props.size);
  if (!isHere) return <View style={[{width: size, height: size}, props.style]} />;
  const path = find(props.name);
  return path ? draw(path, props) : null;
};

/** Creates the component of an icon set from its drawings. */
const createIconSet = (find: Find) =>
  memo<AnyIconProps>(props => {
    const path = find(props.name);
    if (path) return draw(path, props);
    // Some names come from the server, which can have icons that this version of the app lacks.
    return lateGlyphs.drawings ? null : <AwaitedIcon {...props} find={find} />;
  });

const findIn = (paths: Readonly<Record<string, string>> | undefined, name: string): string | undefined =>
  paths && Object.hasOwn(paths, name) ? paths[name] : undefined;

export const Icon: React.ComponentType<IconProps> = createIconSet(
  name => findIn(glyphs, name) ?? findIn(lateGlyphs.drawings?.glyphs, name),
);
export const OlderIcon: React.ComponentType<OlderIconProps> = createIconSet(name =>
  findIn(lateGlyphs.drawings?.olderGlyphs, name),
);
