/** Phones use `pressCover` instead, because a view would also hold off scrolling. */
export const PressShield = () => null;
