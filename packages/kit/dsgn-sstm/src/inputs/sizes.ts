import type {Theme} from '@lmco/core-theme';

export type InputSize = 's' | 'm' | 'l';
export type InputType = 'outline' | 'underline';

type Sizes<Value> = Record<InputSize, Value>;
type WithPaddings = Pick<Theme, 'paddings'>;

/** Throws for an unknown size, because that is a mistake in the code. */
const getBySize = <Value>(values: Sizes<Value>, size: InputSize): Value => {
  if (!Object.hasOwn(values, size)) throw new Error(`Size ${size} doesnt support`);
  return values[size];
};

export const getContainerMinHeight = (size: InputSize) => getBySize({l: 56, m: 48, s: 40}, size);

export const getPrimaryInputPadding = ({paddings}: WithPaddings, size: InputSize) =>
  getBySize({l: paddings.x8, m: paddings.x6, s: paddings.x4}, size);

// iOS draws the text of an input higher in its line than Android and browsers do.
const isIOS = process.env.EXPO_OS === 'ios';

/** A label above the text needs more space at the top. The smallest input has no such label. */
export const getInputTopPadding = ({paddings}: WithPaddings, size: InputSize, hasPlaceholder: boolean) => {
  const padding = hasPlaceholder
    ? getBySize({l: paddings.x12, m: paddings.x10, s: paddings.x4}, size)
    : getBySize({l: paddings.x8, m: paddings.x6, s: paddings.x4}, size);
  return isIOS ? padding + paddings.x2 + 1 : padding;
};

export const getInputBottomPadding = ({paddings}: WithPaddings, size: InputSize, hasPlaceholder: boolean) => {
  const padding = hasPlaceholder
    ? getBySize({l: paddings.x4, m: paddings.x2, s: paddings.x4}, size)
    : getBySize({l: paddings.x8, m: paddings.x6, s: paddings.x4}, size);
  return isIOS ? padding - 1 : padding;
};

export const getInputBackgroundColor = (
  type: InputType,
  editable: boolean,
  {colors: {surface}}: Pick<Theme, 'colors'>,
) => {
  if (type === 'underline') return undefined;
  return editable ? surface.surfacePrimary : surface.surfaceSolidSecondary;
};
