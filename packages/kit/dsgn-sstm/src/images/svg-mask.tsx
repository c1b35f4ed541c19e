import {Animated} from '@lmco/core-animation/views';
import {ESurfaceLightColor} from '@lmco/core-theme';
import {type ComponentProps, useId} from 'react';
import {Defs, G, Mask, Path, Pattern, Rect, Svg} from '../svg/svg';

const AnimatedPath = Animated.createAnimatedComponent(Path);

export interface SvgMaskProps {
  /** Path data of the finished strokes. */
  paths: readonly string[];
  /** The stroke that is being drawn. */
  animatedProps: ComponentProps<typeof AnimatedPath>['animatedProps'];
  strokeWidth: number;
  /** Replaces the patterned layer by a plain one. */
  color?: string;
}

/** The scratch-off layer, which the strokes remove. */
const PatternSvg = ({id, color}: {id: string; color: string | undefined}) => (
  <>
    <Defs>
      <Pattern id={`${id}-tile`} width={48} height={48} patternUnits="userSpaceOnUse">
        <Rect width={48} height={48} fill={ESurfaceLightColor.surfaceAccent} />
        <Path d="M12 6v12M6 12h12M36 30v12M30 36h12" stroke="#24282B" strokeOpacity={0.16} strokeWidth={3} />
        <Path d="M36 8a4 4 0 1 0 0 8 4 4 0 0 0 0-8ZM12 32a4 4 0 1 0 0 8 4 4 0 0 0 0-8Z" fill="#FFFFFF" />
      </Pattern>
    </Defs>
    <G mask={`url(#${id})`}>
      <Rect width="100%" height="100%" fill={color ?? `url(#${id}-tile)`} />
    </G>
  </>
);

/** A box covered by a scratch-off layer. The content below is visible where strokes have been drawn. */
export const SvgMask = ({paths, animatedProps, strokeWidth, color}: SvgMaskProps) => {
  // In browsers, SVG ids are global to the page, so each mask needs its own.
  const id = `mask-${useId().replace(/\W/g, '')}`;
  const stroke = {
    stroke: 'black',
    strokeWidth,
    strokeLinejoin: 'round',
    strokeLinecap: 'round',
    fill: 'none',
  } as const;
  return (
    <Svg width="100%" height="100%">
      <Defs>
        <Mask id={id}>
          <Rect width="100%" height="100%" fill="white" />
          <AnimatedPath {...stroke} animatedProps={animatedProps} />
          {paths.map((path, index) => (
            <Path key={index} {...stroke} d={path} />
          ))}
        </Mask>
      </Defs>
      <PatternSvg id={id} color={color} />
    </Svg>
  );
};
