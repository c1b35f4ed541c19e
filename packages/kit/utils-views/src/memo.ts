import {type FunctionComponent, memo, useRef} from 'react';

/** Like `memo`, but keeps the type parameters of a generic component. */
export const genericMemo = <View extends FunctionComponent<never>>(view: View) =>
  memo(view as unknown as FunctionComponent) as unknown as View;

const hasSameEntries = (one: object, other: object) => {
  const entries = Object.entries(one);
  return (
    entries.length === Object.keys(other).length &&
    entries.every(([key, value]) => key in other && Object.is(value, other[key as keyof typeof other]))
  );
};

/**
 * Returns the previous object while its entries are the same. For components whose props contain an object
 * that is created on each render.
 */
export const useMemoizedProps = <Props extends object>(props: Props): Props => {
  const kept = useRef(props);
  if (!hasSameEntries(kept.current, props)) kept.current = props;
  return kept.current;
};
