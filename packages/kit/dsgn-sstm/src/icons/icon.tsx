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
type FindPath = (name: string) => string | undefined;

const getSize = (size: number | IconSizeClass = DEFAULT_SIZE): number =>
  typeof size === 'number' ? size : iconSizes[size];

/** A function instead of a component, because screens contain hundreds of icons. */
const drawIcon = (
  path: string,
  {name: _name, size, color = ETextLightColor.textPrimary, opacity, style, ...props}: AnyIconProps,
) =>
  drawGlyph({
    // Hidden from screen readers by default, because an icon usually repeats its control's label.
    'aria-hidden': props['aria-label'] === undefined && props.accessibilityLabel === undefined,
    ...props,
    path,
    size: getSize(size),
    color,
    style: opacity === undefined ? style : [{opacity}, style],
  });

/** Reserves the space of an icon whose drawing is still loading. */
const LateIcon = ({find, ...props}: AnyIconProps & {find: FindPath}) => {
  const [isLoaded, setHere] = useState(false);
  useEffect(() => {
    void lateGlyphs.load().then(() => setHere(true));
  }, []);
  const size = getSize(props.size);
  if (!isLoaded) return <View style={[{width: size, height: size}, props.style]} />;
  const path = find(props.name);
  return path ? drawIcon(path, props) : null;
};

/** Creates the component of an icon set from its drawings. */
const createIconSet = (find: FindPath) =>
  memo<AnyIconProps>(props => {
    const path = find(props.name);
    if (path) return drawIcon(path, props);
    // Some names come from the server, which can have icons that this version of the app lacks.
    return lateGlyphs.drawings ? null : <LateIcon {...props} find={find} />;
  });

const findIn = (paths: Readonly<Record<string, string>> | undefined, name: string): string | undefined =>
  paths && Object.hasOwn(paths, name) ? paths[name] : undefined;

export const Icon: React.ComponentType<IconProps> = createIconSet(
  name => findIn(glyphs, name) ?? findIn(lateGlyphs.drawings?.glyphs, name),
);
export const OlderIcon: React.ComponentType<OlderIconProps> = createIconSet(name =>
  findIn(lateGlyphs.drawings?.olderGlyphs, name),
);
