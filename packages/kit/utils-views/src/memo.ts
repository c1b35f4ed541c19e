import {type FunctionComponent, memo, useRef} from 'react';

/** `memo` loses the type parameters of a generic view; this keeps them. */
export const genericMemo = <View extends FunctionComponent<never>>(view: View) =>
  memo(view as unknown as FunctionComponent) as unknown as View;

const hasSameEntries = (one: object, other: object) => {
  const entries = Object.entries(one);
  return (
    entries.length === Object.keys(other).length &&
    entries.every(([key, value]) => key in other && Object.is(value, other[key as keyof typeof other]))
  );
};

/** The same record as long as its entries are the same, for views that are configured by freshly built records. */
export const useMemoizedProps = <Props extends object>(props: Props): Props => {
  const kept = useRef(props);
  if (!hasSameEntries(kept.current, props)) kept.current = props;
  return kept.current;
};
