/** Size classes in points. An icon's name ends in the number of its size. */
export const iconSizes = {xxxl: 48, xxl: 40, xl: 32, l: 24, m: 16, s: 12};

export type IconSizeClass = keyof typeof iconSizes;

const endsIn = (size: IconSizeClass) => (name: string) => name.endsWith(String(iconSizes[size]));

export const isIconXXXLarge = endsIn('xxxl');
export const isIconXXLarge = endsIn('xxl');
export const isIconXLarge = endsIn('xl');
export const isIconLarge = endsIn('l');
export const isIconMedium = endsIn('m');
export const isIconSmall = endsIn('s');

/** Returns the size that an icon was designed for, or "s" if its name has none. */
export const getIconSize = (name: string): IconSizeClass =>
  (Object.keys(iconSizes) as IconSizeClass[]).find(size => endsIn(size)(name)) ?? 's';
