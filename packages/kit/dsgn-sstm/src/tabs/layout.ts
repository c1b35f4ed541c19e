import type {Theme} from '@lmco/core-theme';

export type TabsSize = 's' | 'm' | 'l' | 'xl';

/** Returns the value for a size, or the one for "m" if the size is unknown. */
const getBySize = <Value>(values: Record<TabsSize, Value>, size: string): Value =>
  values[Object.hasOwn(values, size) ? (size as TabsSize) : 'm'];

export const computeContainerHeight = (size: string) => getBySize({s: 32, m: 40, l: 48, xl: 56}, size);

export const computeElementHeight = (size: string) => getBySize({s: 24, m: 32, l: 40, xl: 48}, size);

export const computeTypographyStyle = (
  {deprecatedTypography: {BodySBold, BodyMBold, BodyLBold}}: Pick<Theme, 'deprecatedTypography'>,
  size: string,
) => getBySize({s: BodySBold, m: BodyMBold, l: BodyMBold, xl: BodyLBold}, size);
